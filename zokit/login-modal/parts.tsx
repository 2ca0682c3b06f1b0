import { useState, type ReactNode } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';

import { theme } from '../../core/layout';
import { Picture } from '../../platform/picture';
import { LongButton, type ButtonProps } from '../basic/button';
import { CheckMark } from '../form/check';
import { BottomBar } from '../page/bottom-bar';
import { Header } from '../page/header';
import { Icon } from '../basic/icon';
import { resizeUrl } from '../media/image-url';
import { useBottomSpace } from '../page/safe-area';
import { FormScroll } from '../page/scroll';
import { Touch } from '../basic/touch';

interface AccountPageProps {
  /** A cross closes the dialog, an arrow goes back in it. Without either only the phone's own back leads out. */
  leave?: 'close' | 'back';
  onLeave?: () => void;
  children: ReactNode;
  /** At the bottom of the page, or below the form where that is longer. */
  footer?: ReactNode;
}

/** The white page of an account form. A press beside the form puts the keyboard away, one between its fields doesn't. */
export const AccountPage = ({ leave, onLeave, children, footer }: AccountPageProps) => {
  const paddingBottom = useBottomSpace(theme.space.lg);
  const cross = () => (
    <Touch aria-label="关闭" onPress={onLeave} style={styles.leave}>
      <Icon name="close" size={26} />
    </Touch>
  );
  return (
    <View style={styles.page}>
      <Header renderTitle={() => null} renderLeft={leave === 'back' ? undefined : leave ? cross : () => null} onLeftMenuPress={onLeave} />
      <FormScroll contentContainerStyle={[styles.scrolled, { paddingBottom }]}>
        <View onStartShouldSetResponder={() => true} style={styles.form}>
          {children}
        </View>
        {footer}
      </FormScroll>
    </View>
  );
};

const OwnLogo = () => (
  <View role="img" aria-label="Kestrova" style={[StyleSheet.absoluteFill, styles.ownLogo]}>
    <Image source={require('../../assets/icon.png')} style={styles.mark} />
    <Text allowFontScaling={false} style={styles.name}>
      Kestrova
    </Text>
  </View>
);

/** The shop's logo. Until that can be seen the client's own stands there, unless the shop's was known from the start. */
export const Logo = ({ src }: { src: string }) => {
  const [outcome, setOutcome] = useState({ src, isSeen: true });
  const isSeen = outcome.src === src && outcome.isSeen;
  const isBroken = outcome.src === src && !outcome.isSeen;
  return (
    <View style={styles.logo}>
      {src && isSeen ? null : <OwnLogo />}
      {src && !isBroken ? (
        <Picture
          uri={resizeUrl({ src, width: LOGO.width, devicePixelRatio: 2 })}
          fit="contain"
          alt="商城标志"
          onLoad={() => setOutcome({ src, isSeen: true })}
          onError={() => setOutcome({ src, isSeen: false })}
        />
      ) : null}
    </View>
  );
};

/** Form rows on an account page, as wide as their lines are elsewhere; their labels line up with its other texts. */
export const Rows = ({ children }: { children: ReactNode }) => <View style={{ marginHorizontal: -theme.space.lg }}>{children}</View>;

interface MainButtonProps extends Pick<ButtonProps, 'disabled' | 'onClick'> {
  text: string;
  /** What it has started still runs, be it from here or from the keyboard. */
  busy: boolean;
}

/** The one strong button of an account form. */
export const MainButton = ({ text, busy, disabled, onClick }: MainButtonProps) => (
  <LongButton
    text={busy ? `${text}中…` : text}
    disabled={busy || disabled}
    onClick={onClick}
    boxStyle={styles.button}
  />
);

/** The button at the foot of a form that fills its page. */
export const SubmitBar = ({ busy, onClick }: Pick<MainButtonProps, 'busy' | 'onClick'>) => (
  <BottomBar buttons={[{ text: busy ? '提交中…' : '提交', disabled: busy, onClick }]} />
);

export const Heading = ({ title, text }: { title: string; text?: string }) => (
  <View style={styles.heading}>
    <Text role="heading" aria-level={2} allowFontScaling={false} style={styles.title}>
      {title}
    </Text>
    {text ? <Text style={styles.subtitle}>{text}</Text> : null}
  </View>
);

/** Why the shop has refused somebody, and what to do, as the text of a notice. */
export const Reason = ({ intro, text, advice }: { intro: string; text: string; advice: string }) => (
  <>
    {intro}
    <Text style={{ color: theme.color.danger }}>{text}</Text>
    {`\n${advice}`}
  </>
);

interface AgreementLineProps {
  text: string;
  /** Titles of the texts, with what opens them. */
  links: readonly (readonly [title: string, open: () => void])[];
  /** Without these the button below stands for the consent. */
  checked?: boolean;
  onCheck?: (checked: boolean) => void;
}

const SmallText = ({ text, color = theme.color.textThird }: { text: string; color?: string }) => (
  <Text allowFontScaling={false} style={{ fontSize: theme.font.sm, lineHeight: 20, color }}>
    {text}
  </Text>
);

export const AgreementLine = ({ text, links, checked = false, onCheck }: AgreementLineProps) => (
  <View style={styles.agreement}>
    {onCheck ? (
      <Touch
        role="checkbox"
        aria-label="同意条款"
        aria-checked={checked}
        reach={12}
        onPress={() => onCheck(!checked)}
        style={styles.consent}
      >
        <CheckMark checked={checked} size={18} />
        <SmallText text={text} />
      </Touch>
    ) : (
      <SmallText text={text} />
    )}
    {links.map(([title, open]) => (
      <Touch key={title} reach={12} onPress={open}>
        <SmallText text={title} color={theme.color.main} />
      </Touch>
    ))}
  </View>
);

export const TextLink = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Touch reach={12} onPress={onPress}>
    <Text allowFontScaling={false} style={styles.link}>
      {text}
    </Text>
  </Touch>
);

const LOGO = { width: 150, height: 50 };

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: theme.color.card },
  leave: { width: theme.touch, height: theme.touch, alignItems: 'center', justifyContent: 'center' },
  scrolled: { flexGrow: 1 },
  form: { flexGrow: 1, paddingHorizontal: theme.space.xxl, paddingBottom: theme.space.xl },
  logo: { alignSelf: 'center', ...LOGO },
  ownLogo: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: theme.space.sm },
  mark: { width: 36, height: 36, borderRadius: theme.radius.md },
  name: { fontSize: theme.font.xxl, fontWeight: '700', color: theme.color.text },
  heading: { gap: theme.space.xs, marginTop: theme.space.md, marginBottom: theme.space.xl },
  title: { fontSize: theme.font.xxl, fontWeight: '600', color: theme.color.text },
  subtitle: { fontSize: theme.font.md, lineHeight: 20, color: theme.color.textSecond },
  button: { marginHorizontal: 0, marginVertical: theme.space.xl },
  agreement: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  // The circle doesn't fill its icon.
  consent: { flexDirection: 'row', alignItems: 'center', gap: theme.space.xs, marginLeft: -2 },
  link: { fontSize: theme.font.md, lineHeight: 20, color: theme.color.textSecond },
});
