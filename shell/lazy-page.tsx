import { Component, Suspense, lazy, memo, useState, type ComponentType, type ReactNode } from 'react';

import { pageNeeds } from '../zokit/page-needs';
import { Loading } from './loading';
import { Notice, goBack } from './notice';

export type Load = () => Promise<{ default: ComponentType<never> }>;

/** Keeps a page that fails from taking the whole client down with it. */
class Guard extends Component<{ onRetry: () => void; children: ReactNode }, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override render() {
    if (!this.state.hasFailed) return this.props.children;
    return (
      <Notice
        icon="cloud-offline-outline"
        title="页面没有打开"
        text="请检查网络后重试"
        actions={[{ label: '重试', onPress: this.props.onRetry }, goBack]}
      />
    );
  }
}

/** A page whose code is fetched when it is first opened. */
export function lazyPage(load: Load): ComponentType<object> {
  const begin = () =>
    lazy(async () => {
      const page = (await load()) as { default: ComponentType<object> };
      await pageNeeds();
      return page;
    });
  let Page = begin();

  const LazyPage = (props: object) => {
    const [attempt, setAttempt] = useState(0);
    const retry = () => {
      // A failed load is remembered for good, so another try takes another component.
      Page = begin();
      setAttempt(attempt + 1);
    };
    return (
      <Guard key={attempt} onRetry={retry}>
        <Suspense fallback={<Loading />}>
          <Page {...props} />
        </Suspense>
      </Guard>
    );
  };
  return memo(LazyPage);
}
