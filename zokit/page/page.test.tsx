import { BottomTabBarHeightContext } from '@react-navigation/bottom-tabs';
import { render, screen } from '@testing-library/react-native';
import { Platform, StyleSheet, Text, type ViewStyle } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { TopLayer } from '../../platform/top-layer';
import { BottomBar } from './bottom-bar';
import { Page } from './page';

afterEach(() => jest.restoreAllMocks());

const bar = <BottomBar buttons={[]} />;
const Nothing = () => null;

test.each([
  ['android', 'whose footer draws nothing', <Nothing key="" />, undefined, 48],
  ['android', 'with a bar', bar, undefined, 0],
  ['android', 'with a bar in a layer', <TopLayer key="">{bar}</TopLayer>, undefined, 48],
  ['android', 'on a tab', null, 104, 0],
  // Its line at the foot takes no presses.
  ['ios', 'without a bar', null, undefined, 0],
])('on %s, a page %s ends above the phone’s own buttons by itself', (system, _, footer, tabBar, space) => {
  jest.replaceProperty(Platform, 'OS', system as 'ios');
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 48, left: 0 }}>
      <BottomTabBarHeightContext value={tabBar}>
        <Page footer={footer}>
          <Text>content</Text>
        </Page>
      </BottomTabBarHeightContext>
    </SafeAreaInsetsContext>,
  );
  let frame = screen.getByText('content').parent;
  while (frame && !('paddingBottom' in (StyleSheet.flatten(frame.props.style as ViewStyle) ?? {}))) frame = frame.parent;
  expect(StyleSheet.flatten(frame!.props.style as ViewStyle).paddingBottom).toBe(space);
});
