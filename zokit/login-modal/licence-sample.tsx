import { Image, Modal, Pressable } from 'react-native';

import { screenWidth } from '../../core/layout';

const WIDTH = 750;
const HEIGHT = 530;

/** Shows what a business licence looks like, until it is pressed. */
export const LicenceSample = ({ onClose }: { onClose: () => void }) => (
  <Modal transparent visible statusBarTranslucent navigationBarTranslucent aria-label="营业执照示例" onRequestClose={onClose}>
    <Pressable
      role="button"
      aria-label="关闭示例"
      onPress={onClose}
      style={{ flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.8)' }}
    >
      <Image source={require('./img/licence-sample.png')} style={{ width: screenWidth, height: (screenWidth * HEIGHT) / WIDTH }} />
    </Pressable>
  </Modal>
);
