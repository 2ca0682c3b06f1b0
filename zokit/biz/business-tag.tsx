import type { Id } from '../../api/client';
import { theme } from '../../core/layout';
import { Tag } from '../basic/tag';

const lines: Readonly<Record<string, readonly [text: string, color: string, textColor?: string] | undefined>> = {
  1: ['商砼', '#0D81F0'],
  2: ['建材', '#6174F4'],
  3: ['检测', '#21D9AD', theme.color.text],
  4: ['租赁', '#24E1E3', theme.color.text],
  5: ['汽配', '#6174F4'],
  6: ['能源', '#00db86', theme.color.text],
};

/** Names the business line of an order or a sheet by its `supplierType`; other types have no tag. */
export const BusinessTag = ({ type }: { type?: Id | null }) => {
  const line = lines[String(type)];
  return line ? <Tag text={line[0]} color={line[1]} textColor={line[2]} /> : null;
};
