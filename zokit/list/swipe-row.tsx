import { useEffect, useRef, useState, type ReactNode } from 'react';
import { ScrollView, Text, View } from 'react-native';

import { isWeb, screenWidth, theme } from '../../core/layout';
import { useMouseSwipe } from '../../platform/mouse-swipe';
import { Touch } from '../basic/touch';

export interface SwipeAction {
  text: string;
  color?: string;
  onPress: () => void;
}

export interface SwipeRowProps {
  actions: readonly SwipeAction[];
  /** Width of each action. */
  actionWidth?: number;
  children: ReactNode;
}

/** Closes the row that shows its actions: there is one at a time. */
let closeOpen: (() => void) | undefined;

/** List row that reveals buttons when swiped to the left. */
export const SwipeRow = ({ actions, actionWidth = 80, children }: SwipeRowProps) => {
  const [width, setWidth] = useState(screenWidth);
  const row = useRef<ScrollView>(null);
  const [close] = useState(() => () => row.current?.scrollTo({ x: 0 }));
  const hidden = actions.length * actionWidth;
  useMouseSwipe(row);
  useEffect(
    () => () => {
      if (closeOpen === close) closeOpen = undefined;
    },
    [close],
  );

  return (
    <View onLayout={(event) => setWidth(event.nativeEvent.layout.width)}>
      <ScrollView
        ref={row}
        horizontal
        bounces={false}
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        // In a browser "paging" means resting at a child's edge.
        pagingEnabled={isWeb}
        snapToOffsets={isWeb ? undefined : [0, hidden]}
        decelerationRate="fast"
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => {
          if (nativeEvent.contentOffset.x < hidden / 2 || closeOpen === close) return;
          closeOpen?.();
          closeOpen = close;
        }}
      >
        <View style={{ width }}>{children}</View>
        <View style={{ flexDirection: 'row', height: isWeb ? '100%' : undefined }}>
          {actions.map(({ text, color = theme.color.main, onPress }) => (
            <Touch
              key={text}
              onPress={() => {
                close();
                onPress();
              }}
              style={{ width: actionWidth, alignItems: 'center', justifyContent: 'center', backgroundColor: color }}
            >
              <Text numberOfLines={1} style={{ fontSize: theme.font.md, color: theme.color.onMain }}>
                {text}
              </Text>
            </Touch>
          ))}
        </View>
      </ScrollView>
    </View>
  );
};
