import { StyleSheet, Text, View } from 'react-native';

import { isForbidden } from '../../../../api/distribution/rules';
import { theme } from '../../../../core/layout';
import { goTo } from '../../../../core/pages';
import { Gradient } from '../../../../zokit/basic/gradient';
import { Icon, type IconName } from '../../../../zokit/basic/icon';
import { Touch } from '../../../../zokit/basic/touch';
import { useActions, usePage } from '../actions';

interface EntryProps {
  label: string;
  icon: IconName;
  colors: readonly string[];
  onPress: () => void;
}

const Entry = ({ label, icon, colors, onPress }: EntryProps) => (
  <Touch onPress={onPress} style={styles.entry}>
    <Gradient colors={colors} style={styles.ground}>
      <Icon name={icon} size={26} color={theme.color.onMain} />
      <Text allowFontScaling={false} style={styles.label}>
        {label}
      </Text>
    </Gradient>
  </Touch>
);

/** What a distributor works with: the own shop, goods to sell, and pictures and texts to share. */
export const EntryGrid = () => {
  const shopOpenFlag = usePage(({ main }) => main.settingAndInvitor?.distributionSettingSimVO?.shopOpenFlag);
  const isClosed = usePage(({ main }) => isForbidden(main.distributor));
  const { shopClosedTip } = useActions();
  return (
    <View style={styles.row}>
      {/* Keeps the place of the shop until it is known whether there is one. */}
      {shopOpenFlag === undefined ? <View style={styles.entry} /> : null}
      {shopOpenFlag === 1 ? (
        <Entry
          label="我的店铺"
          icon="storefront"
          colors={isClosed ? ['#b4bac4', '#8f959e'] : theme.gradientHead}
          onPress={() => (isClosed ? shopClosedTip() : goTo('DistributionShopIndex'))}
        />
      ) : null}
      <Entry label="推广商品" icon="pricetags" colors={['#5aa9ff', theme.color.info]} onPress={() => goTo('DistributionGoodsList')} />
      <Entry label="发圈素材" icon="images" colors={['#3fc98a', theme.color.success]} onPress={() => goTo('MaterialCircle')} />
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: theme.space.md, marginTop: theme.space.md, marginHorizontal: theme.space.md },
  entry: { flex: 1 },
  ground: { height: 72, alignItems: 'center', justifyContent: 'center', gap: theme.space.xs, borderRadius: theme.radius.lg },
  label: { fontSize: theme.font.md, fontWeight: '600', color: theme.color.onMain },
});
