/*
 * Fetches the code and the logo for a goods' poster, shows it in a full-screen modal and turns it
 * into a picture for sending or saving. `useOpening` runs the requests off the props of the first
 * render; until `fetchCode` yields an address, the modal shows a spinner, or a retry once it has
 * failed. The logo and the adding to the distributor's shop run beside that and hold nothing up.
 * Each button of the bar draws the mounted poster afresh through `withPicture` before the picture
 * is handed on.
 */
import { useEffect, useRef, useState } from 'react';
import { Modal, ScrollView, StyleSheet, Text, View } from 'react-native';

import type { Goods, GoodsInfo } from '../../api/goods/records';
import { pictureUrls } from '../../api/json-text';
import type { BaseConfigRopResponse } from '../../api/system/records';
import { cache } from '../../core/cache';
import { config } from '../../core/config';
import { segment } from '../../core/fetch';
import { isWeb, screenWidth, theme } from '../../core/layout';
import type { LoginRecord } from '../../core/login-state';
import { msg } from '../../core/msg';
import { get, post } from '../../core/request';
import { storage } from '../../core/storage';
import { addZero } from '../../core/util';
import { useAction } from '../basic/button';
import { captureView, savePicture } from '../media/capture';
import { Alert } from '../overlay/dialog';
import { Icon, type IconName } from '../basic/icon';
import { ZOImage } from '../media/image';
import { LoadFailed } from '../page/load-failed';
import { Loading } from '../page/loading';
import { useBottomSpace, useTopSpace } from '../page/safe-area';
import { TipLayer } from '../overlay/tip';
import { Touch } from '../basic/touch';
import { share } from './share';

/** What a poster advertises. */
export const shareType = { ownShop: 1, mall: 2, group: 3 } as const;

/**
 * Serves both as the passing tip and as the text that stays with the retry.
 */
const FAILED = '生成码异常，稍后重试';

export interface ShareModalProps {
  goodsInfo: Partial<GoodsInfo>;
  /** Empty on pages that know the SKU only. */
  goods?: Partial<Goods>;
  /**
   * The values of the `shareType` constant; they choose the request for the code and, for 3, the
   * group's price.
   */
  shareType: 1 | 2 | 3;
  /** The group that a `shareType` 3 invites to. */
  grouponNo?: string;
  /** Opening it also puts the goods into the distributor's own shop. */
  addSelfShop?: boolean;
  /**
   * Holds back the poster, not the modal: while it is unset, the spinner stays even if the code
   * has come.
   */
  shareModalVisible?: boolean;
  /**
   * Called by the cross and by the system's way back. The modal is open for as long as this
   * component is mounted, so the page closes it by no longer rendering it.
   */
  closeVisible?: () => void;
  /** Makes no difference. */
  logo?: unknown;
}

/** The address of the code's picture; nothing when there is none to be had. */
async function fetchCode({ shareType: type, goodsInfo, grouponNo }: ShareModalProps): Promise<string | undefined> {
  // Without a login record this is undefined, and the code is asked for all the same.
  const inviteeId = (await storage.getJson<LoginRecord>(cache.LOGIN_DATA))?.customerId;
  const { goodsInfoId: skuId, goodsId: spuId } = goodsInfo;
  // The code for the distributor's own shop names the goods by `spuId` beside the `skuId`; the
  // mall's does with the `skuId`. A group's request uses none of this, only the group's number.
  const target = type === shareType.ownShop ? { channel: 'shop', spuId } : { channel: 'mall' };
  try {
    const { code, context } =
      type === shareType.group
        ? await get<string>(`/groupon/invite/add/group/${segment(grouponNo ?? '')}`)
        : await post<string>('/distribution/miniProgram-code/distributionMiniProgramQrCode', { skuId, inviteeId, ...target });
    // An empty address in a successful answer isn't undefined, so it doesn't count as a failure:
    // the poster opens, just without the block for the code.
    return code === config.SUCCESS_CODE ? context : undefined;
  } catch {
    // A request that throws ends like one that is refused, so `useOpening` has a single case of
    // failure to look at.
    return undefined;
  }
}

async function fetchLogo(): Promise<string> {
  const { code, context } = await get<BaseConfigRopResponse | null>('/system/baseConfig');
  // Empty for a refused request, a missing record or no picture in `pcLogo`; the poster then
  // leaves the logo out.
  return (code === config.SUCCESS_CODE && pictureUrls(context?.pcLogo)[0]) || '';
}

async function addToShop({ goodsInfoId, goodsId, storeId }: Partial<GoodsInfo>): Promise<void> {
  const { code, message } = await post('/distributor-goods/add', { goodsInfoId, goodsId, storeId });
  // Covers an answer that says no; a request that throws is left to the caller.
  if (code !== config.SUCCESS_CODE) Alert({ text: message });
}

/** Loads what the poster needs beside its goods. */
function useOpening(props: ShareModalProps) {
  // The props of the first render, kept for the life of the mount. The effects depend on this and
  // not on `props`, so a page that renders again neither fetches again nor adds the goods to the
  // shop once more.
  const [opening] = useState(props);
  const [logo, setLogo] = useState('');
  const [qrCode, setQrCode] = useState<string>();
  const [attempt, setAttempt] = useState(1);
  // Number of the last attempt that failed, 0 for none. When attempt 1 fails, this becomes 1 and
  // equals `attempt`, so the retry shows. Pressing it makes `attempt` 2, which brings the spinner
  // back without any reset and runs the effect again.
  const [failed, setFailed] = useState(0);

  useEffect(() => {
    // Neither matters to the poster; `Fetch` has shown the tip.
    fetchLogo().then(setLogo, () => undefined);
    if (opening.addSelfShop) addToShop(opening.goodsInfo).catch(() => undefined);
  }, [opening]);

  useEffect(() => {
    // Belongs to one run of the effect. It is set once the modal is gone or another attempt has
    // begun, so that a late answer neither changes the state nor shows a tip.
    let left = false;
    void fetchCode(opening).then((address) => {
      if (left) return;
      setQrCode(address);
      if (address !== undefined) return;
      setFailed(attempt);
      msg.emit('app:tip', FAILED);
    });
    return () => {
      left = true;
    };
  }, [opening, attempt]);

  return { logo, qrCode, hasFailed: failed === attempt, retry: () => setAttempt(attempt + 1) };
}

/** A goods' poster over the whole screen, to be sent or saved as a picture. Its page mounts it anew for each opening. */
export const ShareModal = (props: ShareModalProps) => {
  const { goodsInfo, goods = {}, shareType: type, shareModalVisible, closeVisible } = props;
  const { logo, qrCode, hasFailed, retry } = useOpening(props);
  const top = useTopSpace();
  const bottom = useBottomSpace();
  const poster = useRef<View>(null);

  /** Draws the poster for one of the buttons. What can't be drawn or saved ends there, before anything tells of success. */
  const withPicture = (use: (picture: string) => unknown) => () =>
    captureView(poster)
      .then(use)
      .catch(() => undefined);
  const save = async (picture: string) => {
    await savePicture(picture);
    msg.emit('app:tip', '保存成功');
  };

  const isGroup = type === shareType.group;
  // Points go with the ordinary price only. With `buyPoint` 50 the line begins with "50积分+" before
  // the market price; with 0 or none the prefix is dropped, and a group shows its own price alone.
  const points = isGroup ? 0 : (goodsInfo.buyPoint ?? 0);
  // The cross stands outside the branch, so it works during loading and after a failure too.
  // `TipLayer` is in here because a native modal covers the app's own layers, and tips sent
  // meanwhile would be hidden below it. `collapsable` is off so that Android keeps a native view
  // for the poster, which capturing needs. The `share` functions are passed on unbound and must
  // not depend on `this`.
  return (
    <Modal visible transparent animationType="fade" statusBarTranslucent navigationBarTranslucent aria-label="分享海报" onRequestClose={closeVisible}>
      <View style={[styles.layer, { paddingTop: top }]}>
        {shareModalVisible && qrCode !== undefined ? (
          <>
            <ScrollView contentContainerStyle={styles.middle}>
              <View ref={poster} collapsable={false} style={styles.poster}>
                {logo ? <ZOImage src={logo} width={120} height={40} /> : null}
                <ZOImage src={goodsInfo.goodsInfoImg || goods.goodsImg} width={PICTURE} height={PICTURE} />
                <View style={styles.info}>
                  <View style={{ flex: 1, gap: theme.space.xs }}>
                    <Text numberOfLines={1} style={styles.name}>
                      {goodsInfo.goodsInfoName}
                    </Text>
                    {goodsInfo.specText ? (
                      <Text numberOfLines={1} style={styles.note}>
                        {goodsInfo.specText}
                      </Text>
                    ) : null}
                    <Text style={styles.price}>
                      {points > 0 ? `${points}积分+` : ''}¥{addZero(isGroup ? goodsInfo.grouponPrice : goodsInfo.marketPrice)}
                    </Text>
                  </View>
                  <View style={styles.aside}>
                    {isGroup ? <Text style={styles.tag}>拼团价</Text> : null}
                    {goods.linePrice ? <Text style={styles.linePrice}>¥{addZero(goods.linePrice)}</Text> : null}
                  </View>
                </View>
                {qrCode ? (
                  <View style={{ alignItems: 'center', gap: theme.space.xs }}>
                    <ZOImage src={qrCode} width={80} height={80} alt="商品码" />
                    <Text style={styles.note}>长按立即购买</Text>
                  </View>
                ) : null}
              </View>
            </ScrollView>
            <View style={[styles.bar, { paddingBottom: bottom }]}>
              <BarButton icon="logo-wechat" label="微信好友" onPress={withPicture(share.shareImageToFriends)} />
              <BarButton icon="aperture" label="朋友圈" onPress={withPicture(share.shareImageToMoments)} />
              <BarButton icon="download" label="保存到相册" onPress={withPicture(save)} />
            </View>
          </>
        ) : (
          <View style={[styles.middle, { alignItems: 'stretch' }]}>
            {hasFailed ? <LoadFailed text={FAILED} onRetry={retry} /> : <Loading />}
          </View>
        )}
        <Touch aria-label="关闭" onPress={closeVisible} style={[styles.close, { top }]}>
          <Icon name="close" size={26} color={theme.color.textSecond} />
        </Touch>
      </View>
      <TipLayer />
    </Modal>
  );
};

/**
 * `onPress` has to return its promise, as those made by `withPicture` do, because `useAction` is
 * given the whole action; its `busy` dims the button and is announced through `aria-busy`.
 */
const BarButton = ({ icon, label, onPress }: { icon: IconName; label: string; onPress: () => Promise<unknown> }) => {
  const { busy, run } = useAction(onPress);
  return (
    <Touch aria-busy={busy} onPress={() => void run()} style={[styles.button, busy && { opacity: 0.5 }]}>
      <Icon name={icon} size={26} color={theme.color.onMain} />
      <Text allowFontScaling={false} style={{ fontSize: theme.font.sm, color: theme.color.onMain }}>
        {label}
      </Text>
    </Touch>
  );
};

/**
 * Width of the picture and of the row of texts below it, so that their edges line up: 300 on a
 * screen 375 wide.
 */
const PICTURE = screenWidth * 0.8;

/**
 * `poster` has a background of its own, the same as that of `layer`, because only the poster's
 * view is captured. `close` gets the top inset where it is used, since the padding of `layer`
 * doesn't move a child with an absolute position.
 */
const styles = StyleSheet.create({
  layer: {
    flex: 1,
    alignSelf: 'center',
    width: '100%',
    maxWidth: isWeb ? screenWidth : undefined,
    backgroundColor: theme.color.card,
  },
  middle: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  poster: { alignItems: 'center', gap: theme.space.md, padding: theme.space.md, backgroundColor: theme.color.card },
  info: { flexDirection: 'row', gap: theme.space.md, width: PICTURE },
  name: { fontSize: theme.font.lg, lineHeight: 26, fontWeight: '600', color: theme.color.text },
  note: { fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textThird },
  price: { fontSize: theme.font.xl, lineHeight: 24, fontWeight: '700', color: theme.color.price },
  aside: { alignItems: 'flex-end', justifyContent: 'flex-end', gap: theme.space.xs },
  tag: {
    overflow: 'hidden',
    paddingHorizontal: theme.space.xs,
    borderRadius: 2,
    fontSize: theme.font.xs,
    lineHeight: 16,
    color: theme.color.onMain,
    backgroundColor: theme.color.danger,
  },
  linePrice: { fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textThird, textDecorationLine: 'line-through' },
  bar: { flexDirection: 'row', backgroundColor: theme.color.mask },
  button: { flex: 1, alignItems: 'center', gap: theme.space.xs, paddingVertical: theme.space.md },
  close: { position: 'absolute', right: 0, width: theme.touch, height: theme.touch, alignItems: 'center', justifyContent: 'center' },
});
