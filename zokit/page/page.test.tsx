/*
 * Draws pages in several nestings and adds up the bottom padding around their content, to check
 * that room for the phone's own buttons is kept once, or left to what stands at the foot. The
 * inset is 48 throughout; system and tab bar height come from the case.
 */
import { BottomTabBarHeightContext } from '@react-navigation/bottom-tabs';
import { render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Platform, StyleSheet, Text, type ViewStyle } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { TopLayer } from '../../platform/top-layer';
import { BottomBar } from './bottom-bar';
import { Page } from './page';

// Gives Platform.OS its real value back, which each case replaces.
afterEach(() => jest.restoreAllMocks());

const bar = <BottomBar buttons={[]} />;
const Nothing = () => null;
const page = (footer?: ReactNode) => (
  <Page key="" footer={footer}>
    <Text>content</Text>
  </Page>
);

// A page within a page must come to 48 and not 96. A bar takes over the space only where it stands
// in the page itself, not in a TopLayer.
test.each([
  ['android', 'whose footer draws nothing', page(<Nothing />), undefined, 48],
  ['android', 'with a bar', page(bar), undefined, 0],
  ['android', 'with a bar in a layer', page(<TopLayer>{bar}</TopLayer>), undefined, 48],
  ['android', 'around another', <Page key="">{page()}</Page>, undefined, 48],
  ['android', 'around another with a bar', <Page key="">{page(bar)}</Page>, undefined, 0],
  ['android', 'on a tab', page(), 104, 0],
  // Its line at the foot takes no presses.
  ['ios', 'without a bar', page(), undefined, 0],
])('on %s, a page %s ends above the phone’s own buttons by itself', (system, _, shown, tabBar, space) => {
  jest.replaceProperty(Platform, 'OS', system as 'ios');
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 48, left: 0 }}>
      <BottomTabBarHeightContext value={tabBar}>{shown}</BottomTabBarHeightContext>
    </SafeAreaInsetsContext>,
  );
  let kept = 0;
  // Only host elements, whose type is a string, are counted: a component that hands its style down
  // to one would add the same padding twice.
  for (let frame = screen.getByText('content').parent; frame; frame = frame.parent) {
    if (typeof frame.type === 'string') kept += Number(StyleSheet.flatten(frame.props.style as ViewStyle)?.paddingBottom ?? 0);
  }
  expect(kept).toBe(space);
});
