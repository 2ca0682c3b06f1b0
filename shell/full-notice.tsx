import { NavigationContext } from '@react-navigation/native';
import { useContext, type ComponentProps } from 'react';
import { View } from 'react-native';

import { theme } from '../core/layout';
import { goBack } from '../core/pages';
import { Notice, type Choice } from '../zokit/page/notice';

/** The way back, if there is one: not from a tab, nor from the page that the client began with. */
export const useWayBack = (): readonly Choice[] =>
  useContext(NavigationContext)?.canGoBack() ? [{ label: '返回', onPress: goBack }] : [];

/** Fills a page that can't show what it should. */
export const FullNotice = (props: ComponentProps<typeof Notice>) => (
  <View style={{ flex: 1, backgroundColor: theme.color.page }}>
    <Notice {...props} />
  </View>
);
