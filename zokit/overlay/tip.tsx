import { useEffect, useRef, useState } from 'react';
import { Text, View, type ImageSourcePropType, type StyleProp, type ViewStyle } from 'react-native';

import { theme } from '../../core/layout';
import { msg } from '../../core/msg';
import { announce } from '../../platform/announce';
import { Mark } from '../basic/mark';
import { useHeaderHeight } from '../page/header';

export type TipIcon = 'success' | 'warning' | ImageSourcePropType;

export interface TipProps {
  /** Asks for a show; what ends one is its time. */
  visible?: boolean;
  text?: string;
  icon?: TipIcon | '';
  /** Milliseconds that one show lasts. */
  time?: number;
  /** Dims the whole screen instead of drawing a dark box. */
  modal?: boolean;
  style?: StyleProp<ViewStyle>;
  onTipDisappear?: () => void;
}

const TIME = 2000;

const marks = { success: 'checkmark-circle', warning: 'alert-circle' } as const;

/** A short text that goes away by itself. It stands right below the title bar, clear of the way back. */
export const Tip = (props: TipProps) => {
  const { visible = false, text = '', icon, modal = false, style } = props;
  const [shown, setShown] = useState(visible);
  const [seen, setSeen] = useState(props);
  const top = useHeaderHeight() + theme.space.md;
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  // A new props object means that the owner has redrawn, which is a new request to show.
  if (seen !== props) {
    setSeen(props);
    if (visible) setShown(true);
  }
  useEffect(() => {
    if (!props.visible) return;
    // A text that replaces another has a time of its own.
    clearTimeout(timer.current);
    timer.current = setTimeout(() => {
      setShown(false);
      props.onTipDisappear?.();
    }, props.time ?? TIME);
  }, [props]);
  useEffect(() => () => clearTimeout(timer.current), []);

  if (!shown) return null;
  return (
    <View
      style={[
        { position: 'absolute', left: 0, right: 0, alignItems: 'center', pointerEvents: 'none', zIndex: 1 },
        modal
          ? { top: 0, bottom: 0, justifyContent: 'center', backgroundColor: theme.color.mask }
          : { top },
        modal && style,
      ]}
    >
      <View
        accessible
        role="alert"
        aria-live="polite"
        style={[
          { flexDirection: 'row', alignItems: 'center', gap: 5, maxWidth: '80%' },
          !modal && { paddingHorizontal: theme.space.lg, paddingVertical: theme.space.md, borderRadius: theme.radius.md, backgroundColor: 'rgba(0,0,0,0.85)' },
        ]}
      >
        {icon ? (
          <Mark source={typeof icon === 'string' ? marks[icon] : icon} size={25} color={theme.color.onMain} />
        ) : null}
        <Text
          allowFontScaling={false}
          numberOfLines={3}
          style={{ flexShrink: 1, fontSize: theme.font.md, lineHeight: 20, color: theme.color.onMain }}
        >
          {text}
        </Text>
      </View>
    </View>
  );
};

interface Shown {
  text: string;
  icon?: TipIcon;
  /** When its time is over. */
  end: number;
}

/** What can show a tip, topmost last: a dialog covers everything beneath it, tips included. */
const layers: ((tip: Shown | undefined) => void)[] = [];
let current: Shown | undefined;

const show = (tip: Shown | undefined) => {
  current = tip;
  layers.at(-1)?.(tip);
};

/**
 * Shows the tips that the client emits. The root has one, and so has every overlay; only the topmost one draws, and a
 * tip goes on in the layer that comes on top while it shows.
 */
export const TipLayer = () => {
  const [tip, setTip] = useState<Shown>();
  useEffect(() => {
    const onTip = (text: string, icon?: TipIcon) => {
      // Some refusals come without a message; an empty box tells nobody anything.
      if (!text || layers.at(-1) !== setTip) return;
      show({ text, icon, end: Date.now() + TIME });
      announce(text);
    };
    layers.at(-1)?.(undefined);
    layers.push(setTip);
    setTip(current);
    msg.on('app:tip', onTip);
    return () => {
      msg.off('app:tip', onTip);
      layers.splice(layers.indexOf(setTip), 1);
      layers.at(-1)?.(current);
    };
  }, []);
  if (!tip) return null;
  return (
    <Tip visible text={tip.text} icon={tip.icon} time={tip.end - Date.now()} onTipDisappear={() => current === tip && show(undefined)} />
  );
};
