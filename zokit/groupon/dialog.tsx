import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { screenWidth, theme } from '../../core/layout';
import { Gradient } from '../basic/gradient';
import { DialogClose } from '../biz/dialog-close';
import { Overlay } from '../overlay/overlay';

interface Props {
  visible: boolean;
  title: string;
  onClose: () => void;
  children: ReactNode;
}

/** A box of group buying over the middle of its page. What it holds is asked for anew each time it opens. */
export const GroupDialog = ({ visible, title, onClose, children }: Props) => (
  <Overlay visible={visible} place="center" label={title} onClose={onClose}>
    <View style={styles.box}>
      <Gradient colors={groupColors} style={styles.band}>
        <Text role="heading" aria-level={2} allowFontScaling={false} style={styles.title}>
          {title}
        </Text>
      </Gradient>
      {children}
    </View>
    <DialogClose size={36} style={styles.close} onPress={onClose} />
  </Overlay>
);

/** Ground of whatever stands for group buying. */
export const groupColors = theme.gradient;

const styles = StyleSheet.create({
  box: { alignSelf: 'center', width: screenWidth * 0.9, overflow: 'hidden', borderRadius: theme.radius.lg, backgroundColor: theme.color.card },
  band: { height: 52, alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: theme.font.title, fontWeight: '600', color: theme.color.onMain },
  close: { alignSelf: 'center', marginTop: theme.space.lg },
});
