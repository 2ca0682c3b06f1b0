import { Component, memo, useEffect, useState, type ComponentType, type ReactNode } from 'react';

import { useNewCustomer } from '../core/page';
import { loadLate } from '../platform/late-scripts';
import { pageNeeds } from '../zokit/page/page-needs';
import { Loading } from './loading';
import { FullNotice, useWayBack } from './full-notice';

export type Load = () => Promise<{ default: ComponentType<never> }>;

const Failed = ({ onRetry }: { onRetry: () => void }) => (
  <FullNotice
    icon="cloud-offline-outline"
    title="页面没有打开"
    text="请检查网络后重试"
    actions={[{ label: '重试', onPress: onRetry }, ...useWayBack()]}
  />
);

/** Keeps a page that fails from taking the whole client down with it. */
class Guard extends Component<{ onRetry: () => void; children: ReactNode }, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override render() {
    return this.state.hasFailed ? <Failed onRetry={this.props.onRetry} /> : this.props.children;
  }
}

/**
 * A page whose code is fetched when it is first opened. React's own `lazy` would hold a page back for 300 ms after
 * its code is there, and draw it over and over meanwhile.
 */
export function lazyPage(load: Load) {
  let loaded: ComponentType<object> | undefined;

  /** Fetches the page's code, if need be before anything draws the page. */
  const fetchPage = async (): Promise<void> => {
    if (loaded) return;
    const page = await load();
    await pageNeeds();
    loaded = page.default as ComponentType<object>;
  };

  const LazyPage = (props: object) => {
    const [attempt, setAttempt] = useState(0);
    const [Page, setPage] = useState(() => loaded);
    const [hasFailed, setHasFailed] = useState(false);
    // What one customer has typed or seen is not the next one's.
    const [customer, setCustomer] = useState(0);
    useNewCustomer((hadNone) => hadNone || setCustomer(customer + 1));
    useEffect(() => {
      loadLate(fetchPage)
        // The code may also have come since this was drawn.
        .then(() => setPage(() => loaded))
        .catch((reason: unknown) => {
          // Looks like a lost connection to whoever sees it, also when the code itself is at fault.
          // eslint-disable-next-line no-console
          if (__DEV__) console.error(reason);
          setHasFailed(true);
        });
    }, [attempt]);

    const retry = () => {
      setHasFailed(false);
      setAttempt(attempt + 1);
    };
    if (hasFailed) return <Failed onRetry={retry} />;
    return (
      <Guard key={`${attempt}/${customer}`} onRetry={retry}>
        {Page ? <Page {...props} /> : <Loading />}
      </Guard>
    );
  };
  // Drawn within the memo: React never renews `useEffectEvent` in a component that is one.
  return Object.assign(memo((props: object) => <LazyPage {...props} />), { fetchPage });
}
