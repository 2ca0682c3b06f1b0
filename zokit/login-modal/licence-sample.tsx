/*
 * Lays a bundled picture over the page at full screen width, on a dark ground that closes with a
 * press.
 */
import { Image } from 'react-native';

import { screenWidth } from '../../core/layout';
import { Touch } from '../basic/touch';
import { Layer } from '../overlay/layer';

/**
 * Only the ratio to `HEIGHT` counts: a screen 375 wide gives a picture 375 * 530 / 750 = 265 high.
 */
const WIDTH = 750;
const HEIGHT = 530;

/** Shows what a business licence looks like, until it is pressed. */
export const LicenceSample = ({ onClose }: { onClose: () => void }) => (
  <Layer fadesIn label="营业执照示例" onClose={onClose}>
    <Touch
      activeOpacity={1}
      aria-label="关闭示例"
      onPress={onClose}
      style={{ flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.8)' }}
    >
      <Image source={require('./img/licence-sample.png')} style={{ width: screenWidth, height: (screenWidth * HEIGHT) / WIDTH }} />
    </Touch>
  </Layer>
);
