import { BottomTabBarHeightContext } from '@react-navigation/bottom-tabs';
import { createContext, useCallback, useContext, useLayoutEffect, useState, type PropsWithChildren } from 'react';
import { Platform, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

type Count = (change: 1 | -1) => void;

const ofNobody: Count = () => {};
const Bars = createContext(ofNobody);

/** For a bar at the foot of a page that keeps clear of the phone's own buttons by itself. */
export function useFootBar(): void {
  const count = useContext(Bars);
  useLayoutEffect(() => {
    count(1);
    return () => count(-1);
  }, [count]);
}

/** Bars in a layer are none of the page that has opened it. */
export const LayerFoot = ({ children }: PropsWithChildren) => <Bars.Provider value={ofNobody}>{children}</Bars.Provider>;

/**
 * The content of a page with its bars. Android's own buttons lie over the client and take all presses there: a page
 * without a bar ends above them. One inside another leaves that to the outer page.
 */
export function PageFoot({ children }: PropsWithChildren) {
  const [bars, setBars] = useState(0);
  const count: Count = useCallback((change) => setBars((known) => known + change), []);
  const bottom = useContext(SafeAreaInsetsContext)?.bottom ?? 0;
  const hasTabs = useContext(BottomTabBarHeightContext) !== undefined;
  const isInner = useContext(Bars) !== ofNobody;
  const isOverButtons = Platform.OS === 'android' && !hasTabs && !bars;
  if (isInner) return children;
  return (
    <Bars.Provider value={count}>
      <View style={{ flex: 1, paddingBottom: isOverButtons ? bottom : 0 }}>{children}</View>
    </Bars.Provider>
  );
}
