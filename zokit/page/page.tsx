import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { theme } from '../../core/layout';
import type { Opening } from '../../core/page';
import { PageFoot } from '../../platform/page-foot';
import { Header, type HeaderProps } from './header';
import { Late } from './late';
import { LoadFailed } from './load-failed';
import { Loading } from './loading';

interface PageProps extends Omit<HeaderProps, 'style'> {
  /** What `useInit` answers: the page shows a wheel, or a retry, until what it can't do without is there. */
  opening?: Opening;
  /** In place of the title bar. */
  header?: ReactNode;
  /** Lies behind the title bar and the content, as a `Gradient`. `isOnDark` turns the title white on it. */
  ground?: ReactNode;
  /** Stays in sight below the content, as a `BottomBar`. */
  footer?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** Fills the page: a `ZoListView`, a `ScrollView`, a `FormScroll` with fields. */
  children?: ReactNode;
}

/** The frame of a page: title bar, content in its three forms, footer. */
export const Page = ({ opening, header, ground, footer, style, children, ...titleBar }: PageProps) => {
  const { phase, retry } = opening ?? { phase: 'ready' };
  return (
    <View style={[styles.page, style]}>
      {ground ? <View style={styles.ground}>{ground}</View> : null}
      {header ?? <Header {...titleBar} style={ground ? styles.clear : null} />}
      {phase === 'failed' ? <LoadFailed onRetry={retry!} /> : null}
      {phase === 'loading' ? (
        <Late>
          <Loading />
        </Late>
      ) : null}
      {phase === 'ready' ? (
        <PageFoot>
          <View style={{ flex: 1 }}>{children}</View>
          {footer}
        </PageFoot>
      ) : null}
    </View>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: theme.color.page },
  ground: { position: 'absolute', top: 0, right: 0, left: 0 },
  clear: { backgroundColor: 'transparent' },
});
