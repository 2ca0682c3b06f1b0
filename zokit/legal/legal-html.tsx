import { theme } from '../../core/layout';
import { HtmlView } from '../web/html-view';

/** Agreements come from word processors, whose paragraphs bring margins of their own. */
const RULES = `
  img { width: 100%; margin: 0; padding: 0; border: 0; }
  p, ul, ol, li { margin: 0; padding: 0 3px; }
  ul, ol { list-style-position: inside; }
`;

/** An agreement, the shop's own or a built-in one, as high as its text. Goes into a scroll view. */
export const LegalHtml = ({ html }: { html: string }) => (
  <HtmlView html={html} css={RULES} style={{ padding: theme.space.md, paddingBottom: theme.space.xl }} />
);
