import { useRef, useState } from 'react';

import { useBackPress } from '../../core/page';
import { goBack } from '../../core/pages';
import { Page } from '../page/page';
import { WebView, type WebViewHandle } from './web-view';

interface Props {
  title: string;
  /** Address of its first page. */
  source: string;
}

/** A page that shows web pages. The way back goes through these first, as far as the platform tells of them. */
export const SitePage = ({ title, source }: Props) => {
  const site = useRef<WebViewHandle>(null);
  const [canGoBack, setCanGoBack] = useState(false);
  const goBackInSite = () => {
    if (canGoBack) site.current?.goBack();
    return canGoBack;
  };
  useBackPress(goBackInSite);
  return (
    <Page title={title} onLeftMenuPress={() => goBackInSite() || goBack()}>
      <WebView ref={site} source={source} title={title} onCanGoBack={setCanGoBack} />
    </Page>
  );
};
