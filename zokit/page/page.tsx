import type { ReactNode } from 'react';
import { View } from 'react-native';

import { theme } from '../../core/layout';
import type { Opening } from '../../core/page';
import { Header, type HeaderProps } from './header';
import { Late } from './late';
import { LoadFailed } from './load-failed';
import { Loading } from './loading';

interface PageProps extends Omit<HeaderProps, 'style'> {
  /** What `useInit` answers: the page shows a wheel, or a retry, until what it can't do without is there. */
  opening?: Opening;
  /** In place of the title bar. */
  header?: ReactNode;
  /** Stays in sight below the content, as a `BottomBar`. */
  footer?: ReactNode;
  children?: ReactNode;
}

/** The frame of a page: title bar, content in its three forms, footer. */
export const Page = ({ opening, header, footer, children, ...titleBar }: PageProps) => {
  const { phase, retry } = opening ?? { phase: 'ready' };
  return (
    <View style={{ flex: 1, backgroundColor: theme.color.page }}>
      {header ?? <Header {...titleBar} />}
      {phase === 'failed' ? <LoadFailed onRetry={retry!} /> : null}
      {phase === 'loading' ? (
        <Late>
          <Loading />
        </Late>
      ) : null}
      {phase === 'ready' ? (
        <>
          <View style={{ flex: 1 }}>{children}</View>
          {footer}
        </>
      ) : null}
    </View>
  );
};
