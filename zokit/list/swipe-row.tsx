import { useEffect, useRef, useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { isWeb, screenWidth, theme } from '../../core/layout';
import { useMouseSwipe } from '../../platform/mouse-swipe';
import { useAction } from '../basic/action';
import { Touch } from '../basic/touch';
import { closed, opened, touchedRow } from './open-row';

export interface SwipeAction {
  text: string;
  /** That of deletions unless given. */
  color?: string;
  /** While a promise it returns is pending, further presses do nothing. */
  onPress: () => unknown;
}

export interface SwipeRowProps {
  actions: readonly SwipeAction[];
  /** Width of each action. */
  actionWidth?: number;
  children: ReactNode;
}

/** List row that reveals buttons when swiped to the left, until anything else is touched. */
export const SwipeRow = ({ actions, actionWidth = 80, children }: SwipeRowProps) => {
  const [width, setWidth] = useState(screenWidth);
  const [isOpen, setOpen] = useState(false);
  const row = useRef<ScrollView>(null);
  const [close] = useState(() => () => row.current?.scrollTo({ x: 0 }));
  const hidden = actions.length * actionWidth;
  useMouseSwipe(row);
  useEffect(() => {
    if (!isOpen) return;
    opened(close);
    return () => closed(close);
  }, [isOpen, close]);

  return (
    <View
      // Behind another page it has no width, and with one of 0 its text would stand letter under letter at the return.
      onLayout={({ nativeEvent }) => nativeEvent.layout.width && setWidth(nativeEvent.layout.width)}
      onStartShouldSetResponderCapture={touchedRow}
    >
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
        onScroll={({ nativeEvent }) => setOpen(nativeEvent.contentOffset.x >= hidden / 2)}
      >
        <View style={{ width }}>
          {children}
          {isOpen ? <Touch aria-label="收起" style={StyleSheet.absoluteFill} onPress={close} /> : null}
        </View>
        <View style={{ flexDirection: 'row', height: isWeb ? '100%' : undefined }}>
          {actions.map((action) => (
            <Action key={action.text} {...action} width={actionWidth} close={close} />
          ))}
        </View>
      </ScrollView>
    </View>
  );
};

interface ActionProps extends SwipeAction {
  width: number;
  close: () => void;
}

const Action = ({ text, color = theme.color.danger, onPress, width, close }: ActionProps) => {
  const { run } = useAction(onPress);
  const press = () => {
    close();
    void run();
  };
  return (
    <Touch onPress={press} style={{ width, alignItems: 'center', justifyContent: 'center', backgroundColor: color }}>
      <Text numberOfLines={1} style={{ fontSize: theme.font.md, color: theme.color.onMain }}>
        {text}
      </Text>
    </Touch>
  );
};
