import { config } from '../../core/config';
import { isWeb } from '../../core/layout';

type Size = number | string | null;

interface Request {
  src?: string | null;
  /** As the style holds them: points, or a text such as "50%". */
  width?: Size;
  height?: Size;
  devicePixelRatio?: number;
  imageServer?: string;
}

/** Apps from the stores load nothing by "http:"; browsers raise it by themselves. */
export const isHttpBarred = (): boolean => !isWeb && config.BFF_HOST.startsWith('https:');

/** The address under which a picture can be had. */
export const loadable = (src?: string | null): string => (isHttpBarred() ? src?.replace(/^http:/, 'https:') : src) ?? '';

/** Such an address goes by the page that it stands in, and a phone has none. */
const SCHEME = isWeb ? '' : 'https:';

/** The address under which the picture storage hands out a copy of the wanted width, sharpened; none for none. */
export function resizeUrl({ src: given, width, height, devicePixelRatio = 1, imageServer = config.IMAGE_SERVER }: Request): string {
  const src = loadable(given);
  if (!src || src.startsWith('data') || src.indexOf('?', 1) > 0) return src;
  const whole = src.startsWith('//') ? SCHEME + src : src.includes('http') ? src : imageServer + src;
  const suffix = whole.lastIndexOf('@');
  const address = suffix < 0 ? whole : whole.slice(0, suffix);
  const points = parseInt(String(width), 10);
  let wanted = '';
  if (points) wanted = `,w_${Math.round(points * devicePixelRatio)}`;
  else if (!width && !height) wanted = ',w_960';
  return `${address}?x-oss-process=image/resize${wanted}/sharpen,100`;
}
