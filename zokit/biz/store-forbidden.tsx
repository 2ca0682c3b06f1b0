/*
 * Shows the reason that came with the event in a `StoreNotice`. The payload is the state as it is,
 * so showing and hiding are both just a new payload, and closing sends one too.
 */
import { useState } from 'react';
import { Text } from 'react-native';

import { theme } from '../../core/layout';
import { msg, type MsgEvents } from '../../core/msg';
import { useMsg } from '../../core/page';
import { Overlay } from '../overlay/overlay';
import { DialogClose } from './dialog-close';
import { StoreNotice } from './store-notice';

/**
 * The state before the first event; `reason` is read on each render, so it needs a value from the
 * start.
 */
const hidden: MsgEvents['store-forbid:visible'][0] = { visible: false, reason: '' };

interface Props {
  /** For a page that is nothing without the shop. */
  onClose?: () => void;
}

/** Tells distributors why their shop is disabled. Opened by event. */
export const StoreForbid = ({ onClose }: Props) => {
  const [{ visible, reason }, setNotice] = useState(hidden);
  useMsg('store-forbid:visible', setNotice);
  const close = () => {
    // The reason is sent along again because the payload replaces the whole state; without it the
    // text would change while the dialog goes. The page's own `onClose` comes after.
    msg.emit('store-forbid:visible', { visible: false, reason });
    onClose?.();
  };
  return (
    <Overlay visible={visible} place="center" label="您的店铺已被禁用" maskCloses={false} onClose={close}>
      <StoreNotice icon="ban" title="您的店铺已被禁用" text="禁用状态无法享受分销权益，不可推广商品赚返利，且不可管理店铺；">
        <Text
          style={{
            paddingHorizontal: theme.space.xl,
            paddingBottom: theme.space.xl,
            fontSize: theme.font.md,
            lineHeight: 21,
            textAlign: 'center',
            color: theme.color.main,
          }}
        >
          禁用原因：{reason}
        </Text>
      </StoreNotice>
      <DialogClose size={29} style={{ alignSelf: 'center', marginTop: theme.space.xl }} onPress={close} />
    </Overlay>
  );
};
