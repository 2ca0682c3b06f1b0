import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';

import { theme } from '../../core/layout';
import type { Opening } from '../../core/page';
import { HtmlView } from '../web/html-view';
import { Page } from './page';

interface Props {
  title: string;
  opening: Opening;
  /** Text of the shop's operators. */
  html: string;
  footer?: ReactNode;
}

/** Operators set their distances themselves, by empty lines. */
export const rulesCss = `
  p, li, ul, ol { margin: 0; padding: 0 3px; }
  ul, ol { padding-left: 24px; }
  p.title { font-size: ${theme.font.title}px; }
  img { padding: 0; margin: 0; border: 0; }
`;

/** A page that is all rules, as a shop's operators tell them. Over the page that they are for, they go into a `RulesDialog`. */
export const RulesPage = ({ title, opening, html, footer }: Props) => (
  <Page title={title} opening={opening} style={{ backgroundColor: theme.color.card }} footer={footer}>
    <ScrollView contentContainerStyle={{ padding: theme.space.md }}>
      <HtmlView html={html} css={rulesCss} />
    </ScrollView>
  </Page>
);
