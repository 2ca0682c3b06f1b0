/*
 * Presents an insurance offer with a banner, a line of news and pictures, and ends in a form where
 * the visitor leaves name, phone number and captcha. News and form each take their part of the
 * store's state, while the pictures are fixed here. The form hands every input back to the store,
 * which also fetches the captcha and takes the submission.
 */
import { Image, StyleSheet, Text, View, type ImageSourcePropType } from 'react-native';

import { screenWidth, theme } from '../../core/layout';
import { useInit } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { Button } from '../../zokit/basic/button';
import { Icon } from '../../zokit/basic/icon';
import { Touch } from '../../zokit/basic/touch';
import { cleanCode } from '../../zokit/form/clean';
import { useFieldFlow } from '../../zokit/form/field-flow';
import { FormInput } from '../../zokit/form/form';
import { Carousel } from '../../zokit/media/carousel';
import { Page } from '../../zokit/page/page';
import { FormScroll } from '../../zokit/page/scroll';
import { IntentionFormStore } from './store';

const LONGEST = 18;
/**
 * Text of 18 characters stays whole; one of 19 is cut to its first 18 with three dots added, 21 in
 * all.
 */
const shortened = (text: string): string => (text.length > LONGEST ? `${text.slice(0, LONGEST)}...` : text);

/**
 * Runs the messages through one line, upwards or downwards, without end. The texts keep their font
 * size whatever the phone's setting, because the line has a fixed height.
 */
const News = Relax(
  ({ relaxProps: { newMessageList } }) => (
    <View style={styles.news}>
      <Icon name="megaphone-outline" size={18} color={theme.color.main} />
      <Text allowFontScaling={false} style={styles.newsLabel}>
        最新动态：
      </Text>
      <Carousel
        vertical
        loop
        autoplay
        fades
        data={newMessageList}
        renderItem={(text) => (
          <Text allowFontScaling={false} numberOfLines={1} style={styles.newsText}>
            {shortened(text)}
          </Text>
        )}
        style={styles.newsLine}
      />
    </View>
  ),
  relaxed<IntentionFormStore>()({ newMessageList: 'newMessageList' }),
);

/**
 * One picture that spans the screen, with its content in words.
 */
interface Information {
  source: ImageSourcePropType;
  /** Height by width. */
  ratio: number;
  /**
   * Read out in place of the picture, which holds its content as an image. It is also the React
   * key, so no two entries may share a text.
   */
  text: string;
}

/**
 * Shown in this order. The ratio must fit the image file, as the height is reckoned from it: a
 * screen 375 wide makes the first picture 375 × 1.094 = 410.25 high.
 */
const information: readonly Information[] = [
  { source: require('./img/cover.png') as ImageSourcePropType, ratio: 1.094, text: '保障范围：特种车辆和私家车' },
  { source: require('./img/steps.png') as ImageSourcePropType, ratio: 1.07, text: '办理流程：登记信息、专员联系、核保报价、出单生效' },
  { source: require('./img/papers.png') as ImageSourcePropType, ratio: 1.3, text: '投保所需资料和常见问题' },
];

/**
 * The box of the captcha has its size even without a picture, so the link beside it doesn't move
 * when the picture arrives. That link asks the store for another captcha; the promise is dropped,
 * as a touch has no use for it.
 */
const Fields = Relax(
  ({ relaxProps }) => {
    const { contacts, number, verificationCode, baseKaptcha, setContacts, setNumber, setVerificationCode, initBaseKaptcha, add } = relaxProps;
    // Gives the inputs their place from top to bottom, 0 to 2, with true for the last. A field
    // added between them shifts the numbers after it.
    const flow = useFieldFlow();
    return (
      <View style={styles.form}>
        <Text role="heading" aria-level={2} style={styles.heading}>
          车辆保险信息登记表
        </Text>
        <FormInput {...flow(0)} icon="person-outline" placeholder="请输入联系人" maxLength={11} defaultValue={contacts} onChange={setContacts} />
        <FormInput {...flow(1)} icon="call-outline" placeholder="请输入手机号" type="mobile" defaultValue={number} onChange={setNumber} />
        <FormInput
          {...flow(2, true)}
          icon="shield-checkmark-outline"
          placeholder="请输入验证码"
          maxLength={4}
          clean={cleanCode}
          defaultValue={verificationCode}
          onChange={setVerificationCode}
        >
          <View style={styles.captcha}>
            {baseKaptcha ? <Image accessibilityLabel="验证码图片" source={{ uri: baseKaptcha }} resizeMode="contain" style={styles.captcha} /> : null}
          </View>
          <Touch reach={12} onPress={() => void initBaseKaptcha()}>
            <Text allowFontScaling={false} style={styles.another}>
              换一张
            </Text>
          </Touch>
        </FormInput>
        <Button text="提交" colors={theme.gradient} onClick={add} />
      </View>
    );
  },
  relaxed<IntentionFormStore>()({
    contacts: 'contacts',
    number: 'number',
    verificationCode: 'verificationCode',
    baseKaptcha: 'baseKaptcha',
    setContacts: noop,
    setNumber: noop,
    setVerificationCode: noop,
    initBaseKaptcha: noop,
    add: noop,
  }),
);

/** Whoever wants a special vehicle or a private car insured leaves a number. */
export default StoreProvider(IntentionFormStore)(({ store }: { store: IntentionFormStore }) => {
  // The result isn't handed to Page, so the pictures and the form don't wait for what init loads.
  useInit(() => store.init());
  return (
    <Page title="特种车辆和私家车保险">
      <FormScroll>
        <View style={styles.panel}>
          <Image accessibilityLabel="特种车辆和私家车保险" source={require('./img/banner.png') as ImageSourcePropType} style={styles.banner} />
          <News />
          {information.map(({ source, ratio, text }) => (
            <Image key={text} accessibilityLabel={text} source={source} style={{ width: screenWidth, height: screenWidth * ratio }} />
          ))}
          <Fields />
        </View>
      </FormScroll>
    </Page>
  );
});

/**
 * Leaves 15 on either side, as the panel centres its children. On a screen 375 wide the banner is
 * 345 wide and 345 × 0.4 = 138 high.
 */
const WIDTH = screenWidth - 30;

/**
 * Three heights of 42 belong together: the news row, the carousel in it and the line height of its
 * text. Changed singly, a message would be cut or sit off the middle. The form stretches itself
 * because the panel centres its children, which would otherwise shrink it to its content.
 */
const styles = StyleSheet.create({
  panel: { width: screenWidth, alignItems: 'center', paddingTop: theme.space.md, backgroundColor: theme.color.card },
  banner: { width: WIDTH, height: WIDTH * 0.4, borderRadius: theme.radius.lg },
  news: { flexDirection: 'row', alignItems: 'center', width: WIDTH, height: 42 },
  newsLabel: { marginLeft: theme.space.xs, fontSize: theme.font.md, fontWeight: '600', color: theme.color.text },
  newsLine: { flex: 1, height: 42 },
  newsText: { fontSize: theme.font.md, lineHeight: 42, color: theme.color.textSecond },
  form: { alignSelf: 'stretch', paddingBottom: theme.space.xl },
  heading: { paddingVertical: theme.space.lg, fontSize: theme.font.title, fontWeight: '600', textAlign: 'center', color: theme.color.text },
  captcha: { width: 80, height: 30 },
  another: { fontSize: theme.font.md, color: theme.color.main },
});
