import {
  BottomTabView,
  type BottomTabNavigationEventMap,
  type BottomTabNavigationOptions,
  type BottomTabNavigatorProps,
  type BottomTabTypeBag,
} from '@react-navigation/bottom-tabs';
import {
  CommonActions,
  createNavigatorFactory,
  useNavigationBuilder,
  type ParamListBase,
  type TabActionHelpers,
  type TabNavigationState,
  type TabRouterOptions,
  type TypedNavigator,
} from '@react-navigation/native';
import type { ComponentType } from 'react';
import type { ViewStyle } from 'react-native';

import { isIOS, isWeb, theme } from '../../core/layout';
import { Icon } from '../../zokit/basic/icon';
import { useBottomSpace } from '../../zokit/page/safe-area';
import { TabRouter } from './tab-router';
import { useTabSet, type TabItem, type TabScreen } from './tab-set';

const Tabs = (props: BottomTabNavigatorProps) => {
  const { state, descriptors, navigation, render } = useNavigationBuilder<
    TabNavigationState<ParamListBase>,
    TabRouterOptions,
    TabActionHelpers<ParamListBase>,
    BottomTabNavigationOptions,
    BottomTabNavigationEventMap
  >(TabRouter, props);
  return render(<BottomTabView state={state} descriptors={descriptors} navigation={navigation} />);
};

const createCustomBottomNavigator: () => TypedNavigator<BottomTabTypeBag> = createNavigatorFactory(Tabs);
const Tab = createCustomBottomNavigator();

/** Without the space that phones keep free at the bottom. */
const BAR = 56;

const common: BottomTabNavigationOptions = {
  headerShown: false,
  tabBarActiveTintColor: theme.color.info,
  tabBarInactiveTintColor: '#2c2c2c',
  tabBarLabelPosition: 'below-icon',
  // The bar doesn't grow.
  tabBarAllowFontScaling: false,
  tabBarLabelStyle: { fontSize: isIOS ? 14 : 10, marginBottom: 4 },
};

const optionsOf = ({ label, icon, focusedIcon }: TabItem): BottomTabNavigationOptions => ({
  tabBarLabel: label,
  tabBarAccessibilityLabel: label,
  tabBarIcon: ({ focused, color, size }) => <Icon name={focused ? focusedIcon : icon} size={size} color={color} />,
});

/** Also while another page covers the tab page. */
const isChosen = ({ routes, index }: { routes: readonly { key: string }[]; index: number }, { key }: { key: string }) => routes[index]?.key === key;

/** Known to browsers only. */
const hidden = { visibility: 'hidden' } as ViewStyle;

interface Props {
  screens: Readonly<Record<TabScreen, ComponentType<object>>>;
}

/** The tab page: four pages over a tab bar. */
export const TabRouters = ({ screens }: Props) => {
  const tabs = useTabSet();
  const bottomSpace = useBottomSpace();
  return (
    <Tab.Navigator
      initialRouteName={tabs[0]!.key}
      backBehavior="none"
      screenOptions={({ navigation, route }) => ({
        ...common,
        tabBarStyle: { height: BAR + bottomSpace },
        // Out of the keyboard's way; without any size its lists would lose their place.
        sceneStyle: isWeb && !isChosen(navigation.getState(), route) ? hidden : undefined,
      })}
      screenListeners={({ route, navigation }) => ({
        tabPress: (event) => {
          // The library would send the tab's old parameters again, and nothing at all for the tab shown.
          event.preventDefault();
          navigation.dispatch(CommonActions.navigate(route.name));
        },
      })}
    >
      {tabs.map((tab) => (
        <Tab.Screen key={tab.key} name={tab.key} component={screens[tab.screen]} options={optionsOf(tab)} />
      ))}
    </Tab.Navigator>
  );
};
