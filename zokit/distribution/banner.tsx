import { StyleSheet, View } from 'react-native';

import type { DistributionSettingSimVO, DistributionSimSettingResponse } from '../../api/distribution/records';
import { screenWidth, theme } from '../../core/layout';
import { dealNotLogin } from '../../core/login-state';
import { useNextLogin } from '../../core/page';
import { Touch } from '../basic/touch';
import { ZOImage } from '../media/image';
import { LoadFailed } from '../page/load-failed';

interface Banner {
  picture?: string;
  opens: 'InvitHome' | 'StoreBags';
}

interface Props {
  programme?: DistributionSimSettingResponse | null;
  onRetry: () => unknown;
  label: string;
  /** Null while the programme offers nothing of the kind. */
  bannerOf: (setting: DistributionSettingSimVO) => Banner | null;
}

/** Leads from the centres to what the programme offers; without its setting, to another try. */
export const ProgrammeBanner = ({ programme, onRetry, label, bannerOf }: Props) => {
  useNextLogin(() => programme === null && onRetry());
  if (programme === null) return <LoadFailed isLine onRetry={onRetry} />;
  // What lies below must not jump as it arrives.
  if (!programme) return <View style={styles.room} />;
  const setting = programme.distributionSettingSimVO;
  const banner = setting && bannerOf(setting);
  if (!banner) return null;
  return (
    <Touch aria-label={label} onPress={() => dealNotLogin(banner.opens)} style={styles.banner}>
      <ZOImage src={banner.picture} width={WIDTH} height={HEIGHT} resizeMode="cover" style={styles.picture} />
    </Touch>
  );
};

const WIDTH = screenWidth - 2 * theme.space.md;
const HEIGHT = screenWidth * 0.213;

const styles = StyleSheet.create({
  room: { height: HEIGHT + theme.space.md },
  banner: { alignSelf: 'center', marginTop: theme.space.md },
  picture: { borderRadius: theme.radius.lg },
});
