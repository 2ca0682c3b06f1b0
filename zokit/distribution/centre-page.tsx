import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { theme } from '../../core/layout';
import { isDistributor } from '../../core/login-state';
import { useShownAgain, type Opening } from '../../core/page';
import { Gradient } from '../basic/gradient';
import { MessageIcon } from '../biz/message-icon';
import { useHeaderHeight } from '../page/header';
import { Page } from '../page/page';

interface Props {
  title: string;
  opening: Opening;
  children: ReactNode;
}

/** The frame of both centres: cards that scroll under a coloured title bar. */
export const CentrePage = ({ title, opening, children }: Props) => {
  const height = useHeaderHeight();
  // Whoever comes back may have become a distributor meanwhile, or have ceased to be one.
  useShownAgain(() => void isDistributor());
  return (
    <Page
      title={title}
      isOnDark
      opening={opening}
      ground={<View style={{ height, backgroundColor: TOP }} />}
      renderRight={() => <MessageIcon color={theme.color.onMain} />}
    >
      <ScrollView contentContainerStyle={styles.content}>
        <Gradient colors={[TOP, theme.color.page]} direction="down" style={styles.ground} />
        {children}
      </ScrollView>
    </Page>
  );
};

const TOP = theme.color.main;

const styles = StyleSheet.create({
  ground: { position: 'absolute', top: 0, right: 0, left: 0, height: 160 },
  content: { paddingBottom: theme.space.xl },
});
