/*
 * Covers a page with a notice that its store can't be visited. The event's boolean goes straight
 * into the state, and there are two ways on: the button calls `leave`, the overlay's own closing
 * goes back a page.
 */
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';

import { theme } from '../../core/layout';
import { msg } from '../../core/msg';
import { useClosedWithPage, useMsg } from '../../core/page';
import { goBack, goTo } from '../../core/pages';
import { Overlay } from '../overlay/overlay';
import { Touch } from '../basic/touch';
import { StoreNotice } from './store-notice';

const leave = () => {
  // Hides the notice before the home page opens, through the event that also showed it.
  msg.emit('store-close:visible', false);
  goTo('Main');
};

/** Stands before a page whose store is gone or closed; on leads the home page, back the one before. Opened by event. */
export const StoreClose = () => {
  const [visible, setVisible] = useState(false);
  useMsg('store-close:visible', setVisible);
  // `goBack` doesn't touch `visible`; clearing it when the page is left is up to this callback.
  useClosedWithPage(visible, () => setVisible(false));
  return (
    <Overlay visible={visible} place="center" label="店铺异常" maskCloses={false} onClose={goBack}>
      <StoreNotice icon="alert-circle" title="店铺异常" text="该店铺不存在或已关闭！">
        <Touch onPress={leave} style={styles.button}>
          <Text style={styles.label}>去商城首页</Text>
        </Touch>
      </StoreNotice>
    </Overlay>
  );
};

const styles = StyleSheet.create({
  button: {
    alignSelf: 'stretch',
    height: 50,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: theme.color.line,
  },
  label: { fontSize: theme.font.lg, color: theme.color.main },
});
