import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

import { config } from '../../core/config';
import { Fetch, TIMED_OUT, type ResponseEnvelope } from '../../core/fetch';
import { isAndroid, isIOS, theme } from '../../core/layout';
import { msg } from '../../core/msg';
import { formPart, pickPicture, type PickedFile } from '../../platform/file-picker';
import { firstRefused, openSettings, type Permission } from '../../platform/permissions';
import { Confirm } from '../overlay/dialog';
import { Icon } from '../basic/icon';
import { Overlay } from '../overlay/overlay';
import { useBottomSpace } from '../page/safe-area';
import { Touch } from '../basic/touch';

interface Callbacks {
  /** Gets the address of the stored picture. */
  onChange?: (address: string) => void;
  /** Awaited before the upload; forms block their submit button in it. */
  beforeUpload?: () => unknown;
  /** Called whenever nothing came of an upload that `beforeUpload` announced, so that forms can go on. */
  onFail?: () => void;
}

interface Props extends Callbacks {
  /** A line of text with a small icon in place of the grey square. */
  customStyle?: boolean;
}

const EXTENSIONS = ['.jpg', '.png', '.jpeg', '.gif', '.heic'];
const MEGABYTES = 5;

const tip = (text: string): void => msg.emit('app:tip', text);

/** The name a picked file is sent under, or what is wrong with the file. */
function checkPicture({ notImage, uri, fileName, fileSize = 0 }: PickedFile): { name: string } | { problem: string } {
  if (notImage) return { problem: '图片格式有误,请重新选择!' };
  if (!uri) return { problem: '您已取消上传图片' };
  const given = fileName || uri.slice(uri.lastIndexOf('/') + 1);
  const dot = given.lastIndexOf('.');
  const extension = given.slice(dot).toLowerCase();
  if (dot < 0 || !EXTENSIONS.includes(extension)) return { problem: '图片格式不正确' };
  if (fileSize >= MEGABYTES * 1024 * 1024) return { problem: `图片尺寸过大，请重新上传，不能超过${MEGABYTES}M` };
  return { name: given.slice(0, dot) + extension };
}

/** Stores a picture and answers its address; otherwise the customer has been told why not. */
async function send(file: PickedFile, name: string): Promise<string | undefined> {
  tip('正在上传请稍后...');
  const body = new FormData();
  body.append('uploadFile', formPart(file, name, 'image/jpeg'));
  try {
    const { code, context } = await Fetch<string[]>('/common/uploadResource?resourceType=IMAGE', { method: 'POST', body });
    const address = code === config.SUCCESS_CODE ? context?.[0] : undefined;
    if (address) tip('上传成功!');
    else tip(code === TIMED_OUT ? '网络超时' : '上传失败');
    return address;
  } catch (refusal) {
    const { message } = refusal as ResponseEnvelope;
    if (message && message !== 'cancel') tip(message);
    return undefined;
  }
}

/** Checks a picked file and uploads it. `callbacks` are asked for as late as possible: forms redraw meanwhile. */
export async function uploadPicture(file: PickedFile, callbacks: () => Callbacks): Promise<void> {
  const checked = checkPicture(file);
  if ('problem' in checked) return tip(checked.problem);
  let address: string | undefined;
  try {
    await callbacks().beforeUpload?.();
    address = await send(file, checked.name);
  } finally {
    if (!address) callbacks().onFail?.();
  }
  if (address) callbacks().onChange?.(address);
}

const permissionNames: Record<Permission, string> = { camera: '相机', storage: '存储', album: '相册' };

const explain = (refused: Permission): void =>
  Confirm({
    title: '提示',
    text: `暂时无法获取到${permissionNames[refused]}授权`,
    cancelText: '取消',
    okText: '打开设置',
    okFn: () => void openSettings(),
  });

/** Asks for permissions; a refusal is explained, a request that fails is not. */
async function mayUse(...wanted: Permission[]): Promise<boolean> {
  try {
    const refused = await firstRefused(...wanted);
    if (refused) explain(refused);
    return !refused;
  } catch {
    return false;
  }
}

/** An iPhone closes the camera again when it opens while a sheet is still going away. */
const sheetGone = (): Promise<void> => new Promise((resolve) => setTimeout(resolve, 300));

/** Takes or picks a picture and uploads it. Each press is an upload of its own. */
export function ZoUpload({ customStyle = false, ...callbacks }: Props) {
  const [choosing, setChoosing] = useState(false);
  const [uploads, setUploads] = useState(0);
  const latest = useRef<Callbacks>(callbacks);
  useEffect(() => {
    latest.current = callbacks;
  });

  const press = async () => {
    if (!isAndroid || (await mayUse('camera', 'storage'))) setChoosing(true);
  };
  const choose = async (from: 'camera' | 'album') => {
    setChoosing(false);
    if (isIOS) {
      await sheetGone();
      if (!(await mayUse(from))) return;
    }
    // Nothing may be awaited before this in a browser: it opens files only while a press is being handled.
    const file = await pickPicture(from).catch((): PickedFile => ({}));
    setUploads((running) => running + 1);
    await uploadPicture(file, () => latest.current).finally(() => setUploads((running) => running - 1));
  };
  return (
    <>
      <Touch onPress={press} style={customStyle ? styles.line : styles.square} aria-label="上传图片" aria-busy={uploads > 0}>
        {customStyle ? <Text style={styles.lineText}>上传图片</Text> : null}
        {uploads ? (
          <ActivityIndicator color={theme.color.main} />
        ) : (
          <Icon name={customStyle ? 'camera-outline' : 'add'} size={customStyle ? 16 : 32} color={theme.color.textThird} />
        )}
      </Touch>
      <Overlay visible={choosing} label="上传图片" onClose={() => setChoosing(false)}>
        <Sources onChoose={choose} onCancel={() => setChoosing(false)} />
      </Overlay>
    </>
  );
}

function Sources({ onChoose, onCancel }: { onChoose: (from: 'camera' | 'album') => void; onCancel: () => void }) {
  const bottom = useBottomSpace();
  const choices = [
    ['拍照', () => onChoose('camera')],
    ['我的相册', () => onChoose('album')],
    ['取消', onCancel],
  ] as const;
  return (
    <View style={[styles.sheet, { paddingBottom: bottom }]}>
      {choices.map(([text, onPress]) => (
        <Touch key={text} onPress={onPress} style={[styles.choice, onPress === onCancel && styles.cancel]}>
          <Text style={styles.choiceText}>{text}</Text>
        </Touch>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  square: {
    width: 82,
    height: 82,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: theme.radius.sm,
    backgroundColor: theme.color.fill,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: theme.space.xs, minHeight: theme.touch },
  lineText: { fontSize: theme.font.md, color: theme.color.textThird },
  sheet: {
    overflow: 'hidden',
    backgroundColor: theme.color.card,
    borderTopLeftRadius: theme.radius.lg,
    borderTopRightRadius: theme.radius.lg,
  },
  choice: {
    height: 52,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: theme.color.line,
  },
  cancel: { borderTopWidth: theme.space.sm, borderTopColor: theme.color.page },
  choiceText: { fontSize: theme.font.lg, color: theme.color.text },
});
