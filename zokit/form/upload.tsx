import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, Text } from 'react-native';

import { isIOS, isWeb, theme } from '../../core/layout';
import { tip } from '../../core/msg';
import { pickPicture, type PickedFile } from '../../platform/file-picker';
import { Icon } from '../basic/icon';
import { mayUse } from '../media/may-use';
import { ChoiceSheet } from '../overlay/choice-sheet';
import { Touch } from '../basic/touch';
import { storePicture } from './store-picture';

interface Callbacks {
  /** Gets the address of the stored picture. */
  onChange?: (address: string) => void;
  /** Awaited before a picture is sent, on phones already before it is picked; forms block their submit button in it. */
  beforeUpload?: () => unknown;
  /** Called whenever nothing came of what `beforeUpload` announced, so that forms can go on. */
  onFail?: () => void;
}

interface Props extends Callbacks {
  /** For a form with one picture: of several choices the last one counts, and the end of that one alone is told. */
  isSingle?: boolean;
  /** A line of text with a small icon in place of the grey square. */
  customStyle?: boolean;
}

const EXTENSIONS = ['.jpg', '.png', '.jpeg', '.gif', '.heic'];
/** The name a picked file is sent under, or what is wrong with the file. */
function checkPicture({ notImage, uri, fileName }: PickedFile): { name: string } | { problem: string } {
  if (notImage) return { problem: '图片格式有误,请重新选择!' };
  if (!uri) return { problem: '您已取消上传图片' };
  const given = fileName || uri.slice(uri.lastIndexOf('/') + 1);
  const dot = given.lastIndexOf('.');
  const extension = given.slice(dot).toLowerCase();
  if (dot < 0 || !EXTENSIONS.includes(extension)) return { problem: '图片格式不正确' };
  return { name: given.slice(0, dot) + extension };
}

/**
 * Checks a picked file and uploads it. `owner` is asked as late as possible, as forms redraw meanwhile; it answers
 * nothing when nobody waits for the picture any more. Answers false if there is no picture to send.
 */
export async function uploadPicture(file: PickedFile, owner: () => Callbacks | undefined): Promise<boolean> {
  const checked = checkPicture(file);
  if ('problem' in checked) {
    tip(checked.problem);
    return false;
  }
  await owner()?.beforeUpload?.();
  tip('正在上传请稍后...');
  const { address, problem } = await storePicture({ file, name: checked.name });
  const waiting = owner();
  if (!waiting) return true;
  if (address) {
    tip('上传成功!');
    waiting.onChange?.(address);
  } else {
    if (problem) tip(problem);
    waiting.onFail?.();
  }
  return true;
}

/** An iPhone closes the camera again when it opens while a sheet is still going away. */
const sheetGone = (): Promise<void> => new Promise((resolve) => setTimeout(resolve, 300));

/** Takes or picks a picture and uploads it. Each press is an upload of its own. */
export function ZoUpload({ customStyle = false, isSingle = false, ...callbacks }: Props) {
  const [choosing, setChoosing] = useState(false);
  const [uploads, setUploads] = useState(0);
  const latest = useRef<Callbacks>(callbacks);
  const choices = useRef(0);
  useEffect(() => {
    latest.current = callbacks;
  });
  useEffect(
    () => () => {
      // Its owner hides the control when it has a picture.
      choices.current += 1;
    },
    [],
  );

  const choose = async (from: 'camera' | 'album') => {
    if (isIOS) await sheetGone();
    const begin = () => setUploads((running) => running + 1);
    // Nothing may be awaited before the picker in a browser: it opens files only while a press is being handled.
    if (!isWeb) {
      if (from === 'camera' && !(await mayUse('camera', 'storage'))) return;
      // An iPhone closes its album first, and then fetches the photo.
      begin();
      await latest.current.beforeUpload?.();
    }
    const file = await pickPicture(from).catch((): PickedFile => ({}));
    let choice: number | undefined;
    const owner = () => {
      // Asked for the first time: the picture is good, and the last choice from now on.
      choice ??= choices.current += 1;
      if (isSingle && choice !== choices.current) return undefined;
      return isWeb ? latest.current : { ...latest.current, beforeUpload: undefined };
    };
    if (isWeb) begin();
    const isSent = await uploadPicture(file, owner).finally(() => setUploads((running) => running - 1));
    if (!isSent && !isWeb) latest.current.onFail?.();
  };
  return (
    <>
      <Touch onPress={() => setChoosing(true)} style={customStyle ? styles.line : styles.square} aria-label="上传图片" aria-busy={uploads > 0}>
        {customStyle ? <Text style={styles.lineText}>上传图片</Text> : null}
        {uploads ? (
          <ActivityIndicator color={theme.color.main} />
        ) : (
          <Icon name={customStyle ? 'camera-outline' : 'add'} size={customStyle ? 16 : 32} color={theme.color.textThird} />
        )}
      </Touch>
      <ChoiceSheet
        visible={choosing}
        label="上传图片"
        choices={[
          { text: '拍照', onPress: () => void choose('camera') },
          { text: '我的相册', onPress: () => void choose('album') },
        ]}
        onClose={() => setChoosing(false)}
      />
    </>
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
});
