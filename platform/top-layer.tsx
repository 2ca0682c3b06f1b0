import { Fragment, type ComponentType, type Context, type PropsWithChildren } from 'react';
import { Modal, Platform, ScrollView, StyleSheet, View } from 'react-native';
import { FullWindowOverlay } from 'react-native-screens';

import { LayerFoot } from './page-foot';
import { useSystemWindow } from './system-window';

export interface TopLayerProps extends PropsWithChildren {
  /** Its name for screen readers. */
  label?: string;
  /** The back button, the Escape key or a screen reader's gesture wants it closed. */
  onBack?: () => void;
}

const { Context: ListApart = Fragment } = Modal as { Context?: ComponentType<PropsWithChildren> };
const { Context: Scrolling } = ScrollView as { Context?: Context<unknown> };

/** Lists in a layer are no part of the list or scroll view that its owner stands in. */
const Apart = ({ children }: PropsWithChildren) => (
  <ListApart>{Scrolling ? <Scrolling.Provider value={null}>{children}</Scrolling.Provider> : children}</ListApart>
);

/**
 * Draws its content over the whole client, and over every layer that is there already. An iPhone opens its modals one at
 * a time and loses those that come meanwhile, so there a plain view lies on the window.
 */
export const TopLayer = ({ label, onBack, children }: TopLayerProps) => {
  const isHidden = useSystemWindow();
  return Platform.OS === 'ios' ? (
    <FullWindowOverlay unstable_accessibilityContainerViewIsModal={!isHidden}>
      <View aria-label={label} onAccessibilityEscape={onBack} style={[StyleSheet.absoluteFill, isHidden && styles.hidden]}>
        <Apart>{children}</Apart>
      </View>
    </FullWindowOverlay>
  ) : (
    <Modal transparent visible animationType="none" statusBarTranslucent navigationBarTranslucent aria-label={label} onRequestClose={onBack}>
      <LayerFoot>{children}</LayerFoot>
    </Modal>
  );
};

const styles = StyleSheet.create({ hidden: { display: 'none' } });
