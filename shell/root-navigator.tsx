import {
  createNavigatorFactory,
  useNavigationBuilder,
  type ParamListBase,
  type StackActionHelpers,
  type StackNavigationState,
  type StackRouterOptions,
  type TypedNavigator,
} from '@react-navigation/native';
import {
  StackView,
  type StackNavigationEventMap,
  type StackNavigationOptions,
  type StackNavigatorProps,
  type StackTypeBag,
} from '@react-navigation/stack';
import { memo } from 'react';

import { TabRouters } from '../apps/navigation';
import { globals } from '../core/globals';
import { RootRouter } from './root-router';
import { routersConfig, tabScreens } from './routes';

const RootStack = (props: StackNavigatorProps) => {
  const { state, describe, descriptors, navigation, render } = useNavigationBuilder<
    StackNavigationState<ParamListBase>,
    StackRouterOptions,
    StackActionHelpers<ParamListBase>,
    StackNavigationOptions,
    StackNavigationEventMap
  >(RootRouter, props);
  return render(
    <StackView direction="ltr" state={state} describe={describe} descriptors={descriptors} navigation={navigation} />,
  );
};

const createCustomNavigator: () => TypedNavigator<StackTypeBag> = createNavigatorFactory(RootStack);
const Stack = createCustomNavigator();

const TabPage = memo(() => <TabRouters screens={tabScreens} />);
TabPage.displayName = 'TabPage';

const screenOptions: StackNavigationOptions = {
  // Each page draws its own title bar.
  headerShown: false,
  animationTypeForReplace: 'pop',
  // In a browser a page would otherwise grow with its content, past the window and beyond scrolling.
  cardStyle: { flex: 1 },
};

/** Every page of the client, the tab page at the bottom. Mounted once the visit rule and the login are known. */
export const RootNavigator = () => (
  <Stack.Navigator
    initialRouteName={!globals.token && globals.needLogin ? 'Login' : 'Main'}
    screenOptions={screenOptions}
  >
    <Stack.Screen name="Main" component={TabPage} />
    {routersConfig.map(({ name, component }) => (
      <Stack.Screen key={name} name={name} component={component} />
    ))}
  </Stack.Navigator>
);
