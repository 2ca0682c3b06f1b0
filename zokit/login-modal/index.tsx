/*
 * Waits for an event to open the login dialog and draws whichever page and panels the store asks
 * for. Opening sets off the store's `init` and hands it the callback of whoever asked; a token
 * that turns up from elsewhere closes the dialog again. While closed nothing is drawn, so the
 * pages lose their local state, whereas the store lives on with the component around them.
 */
import { useEffect, useState, type ReactNode } from 'react';
import { Animated, Easing, StyleSheet } from 'react-native';

import { globals } from '../../core/globals';
import { isWeb, screenHeight } from '../../core/layout';
import { tipped, useClosedWithPage, useMsg } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { Layer } from '../overlay/layer';
import { AgreementView, PrivacyView } from './agreements';
import { EnterpriseAgreementView } from './enterprise-agreement';
import { ModalEnterprisePage } from './enterprise-page';
import { ModalLoginPage } from './login-page';
import { ModalRegisterPage } from './register-page';
import { LoginModalStore } from './store';

const dialog = relaxed<LoginModalStore>()({
  showLogin: 'showLogin',
  showEnterprise: 'showEnterprise',
  showAgreement: 'showAgreement',
  privacy: 'privacy',
  showEnterpriseAgreement: 'showEnterpriseAgreement',
});

/**
 * Login goes before company, and registration is what remains when both flags are off. The panels
 * come after the page so that they lie over it, and opening one leaves the page mounted with its
 * input.
 */
const Dialog = Relax(
  ({ relaxProps: { showLogin, showEnterprise, showAgreement, privacy, showEnterpriseAgreement } }: Relaxed<typeof dialog>) => (
    <>
      {showLogin ? <ModalLoginPage /> : showEnterprise ? <ModalEnterprisePage /> : <ModalRegisterPage />}
      {showAgreement ? <AgreementView /> : null}
      {privacy ? <PrivacyView /> : null}
      {showEnterpriseAgreement ? <EnterpriseAgreementView /> : null}
    </>
  ),
  dialog,
);

/** Comes up from below. */
function Rising({ children }: { children: ReactNode }) {
  // Made once by the initializer: a new value on each render would restart the movement from
  // below.
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => {
    // The native driver can move a transform without the JavaScript thread, but it does not exist
    // on the web.
    const rise = Animated.timing(progress, { toValue: 1, duration: 220, easing: Easing.out(Easing.cubic), useNativeDriver: !isWeb });
    rise.start();
    // The dialog may close within the 220 ms.
    return () => rise.stop();
  }, [progress]);
  // Starts half a screen down: at a height of 800 the offset runs from 400 to 0.
  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [screenHeight / 2, 0] });
  return <Animated.View style={[styles.content, { transform: [{ translateY }] }]}>{children}</Animated.View>;
}

interface Props {
  store: LoginModalStore;
}

const visible = relaxed<LoginModalStore>()({ modalVisible: 'modalVisible', goBack: noop, toggleVisible: noop });

const Shown = Relax(({ relaxProps: { modalVisible, goBack, toggleVisible } }: Relaxed<typeof visible>) => {
  useClosedWithPage(modalVisible, () => toggleVisible({ visible: false }));
  return modalVisible ? (
    <Layer label="登录" onClose={goBack}>
      <Rising>
        <Dialog />
      </Rising>
    </Layer>
  ) : null;
}, visible);

/** The client's one login, with registration in it. Opened by event over any page. */
export const ZOLoginModal = StoreProvider(LoginModalStore)(({ store }: Props) => {
  useMsg('loginModal:toggleVisible', (payload) => {
    // What the open one is there for stays.
    if (store.state().modalVisible && !payload?.callBack) return;
    // Not awaited, so the dialog shows at once and a failed `init` does not keep it shut.
    store.init().catch(tipped);
    // Reached by an open dialog too if the event brings a callback, which is then handed to the
    // store. An event without one returns above, as it would pass on undefined.
    store.toggleVisible({ visible: true, callBack: payload?.callBack });
  });
  // Somebody has logged in, be it in another window of the browser.
  useMsg('customer:changed', () => {
    // The event alone does not prove a login, hence the look at the token. A closed dialog is left
    // alone.
    if (globals.token && store.state().modalVisible) store.toggleVisible({ visible: false });
  });
  return <Shown />;
});

const styles = StyleSheet.create({ content: { flex: 1, overflow: 'hidden' } });
