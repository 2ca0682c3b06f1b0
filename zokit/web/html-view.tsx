import { useMemo, useState } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';

import { theme } from '../../core/layout';
import { HtmlFrame } from '../../platform/html-frame';
import { isHttpBarred } from '../media/image-url';

interface Props {
  /** HTML text from the back-end; its scripts don't run and its links lead nowhere. */
  html: string;
  /** Rules of the page's own. */
  css?: string;
  style?: StyleProp<ViewStyle>;
}

/** Forms and the base of addresses have to be named: the default leaves them out. */
const POLICY = "default-src 'none'; form-action 'none'; base-uri 'none'; img-src * data:; media-src *; font-src * data:; style-src * 'unsafe-inline'";

const RULES = `
  html, body { margin: 0; padding: 0; height: auto; }
  body {
    overflow: hidden;
    font: ${theme.font.md}px/1.6 -apple-system, system-ui, sans-serif;
    color: ${theme.color.text};
    overflow-wrap: anywhere;
    -webkit-text-size-adjust: 100%;
  }
  a, area { pointer-events: none; }
  img, video, table { max-width: 100%; }
  img { height: auto; vertical-align: top; }
`;

/** A `meta` of the text itself could open another page in place of it, which no policy forbids. */
const documentOf = (html: string, css: string): string => `<!doctype html>
<html lang="zh-CN">
<head>
<meta charset="utf-8">
<meta http-equiv="Content-Security-Policy" content="${POLICY}${isHttpBarred() ? '; upgrade-insecure-requests' : ''}">
<meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1, user-scalable=no">
<meta name="format-detection" content="telephone=no">
<meta name="referrer" content="no-referrer">
<style>${RULES}${css}</style>
</head>
<body>${html.replace(/<meta\b/gi, '<x-meta')}</body>
</html>`;

/** HTML text, as high as its content. */
export function HtmlView({ html, css = '', style }: Props) {
  /** Some, until the content tells its own. */
  const [height, setHeight] = useState(30);
  const document = useMemo(() => documentOf(html, css), [html, css]);
  const grow = (told: number) => {
    if (told > 0) setHeight(Math.ceil(told));
  };
  return (
    <View style={style}>
      <HtmlFrame document={document} height={height} onHeight={grow} />
    </View>
  );
}
