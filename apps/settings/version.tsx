import { useEffect, useState } from 'react';
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';

import { config, year } from '../../core/config';
import { isAndroid, theme } from '../../core/layout';
import { useParams } from '../../core/page';
import { openLink } from '../../platform/open-link';
import { LongButton } from '../../zokit/basic/button';
import { OwnerLine } from '../../zokit/biz/owner-line';
import { Page } from '../../zokit/page/page';
import { useFootSpace } from '../../zokit/page/safe-area';

/** Nothing until the shop's clock has told. */
function useYear(): number | undefined {
  const [known, setKnown] = useState<number>();
  useEffect(() => void year().then(setKnown), []);
  return known;
}

const Filing = () => (
  <Text style={[styles.filing, { paddingBottom: useFootSpace(theme.space.lg) }]}>{isAndroid ? config.FILING_ANDROID : config.FILING_IOS}</Text>
);

/** The client's version, and the way to another one that is out. */
export default function Version() {
  const { upgradeInfo } = useParams<'Version'>();
  const lastYear = useYear();
  // A link can lead here without telling of any version.
  const { oldVersion = config.CURRENT_VERSION, latestVersion, dotShow, androidAddress, appAddress } = upgradeInfo ?? {};
  const address = isAndroid ? androidAddress : appAddress;
  return (
    <Page title="版本号">
      <ScrollView contentContainerStyle={styles.page}>
        <View style={styles.current}>
          <Image source={require('../../assets/icon.png')} alt="Kestrova" style={styles.mark} />
          <Text style={styles.version}>{oldVersion}</Text>
          <Text style={styles.caption}>当前版本号</Text>
        </View>
        {dotShow ? (
          <View style={styles.latest}>
            {address ? (
              <LongButton text="立即更新" onClick={() => openLink(address)} boxStyle={styles.button} />
            ) : null}
            <Text style={styles.caption}>最新版本号{latestVersion}</Text>
          </View>
        ) : null}
        {lastYear ? <OwnerLine lastYear={lastYear} /> : null}
        <Filing />
      </ScrollView>
    </Page>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, gap: theme.space.sm, backgroundColor: theme.color.card },
  current: { flex: 1, minHeight: 320, alignItems: 'center', justifyContent: 'center', gap: theme.space.sm },
  mark: { width: 96, height: 96, marginBottom: theme.space.lg, borderRadius: 24 },
  version: { fontSize: 32, fontWeight: '700', color: theme.color.text },
  caption: { fontSize: theme.font.md, color: theme.color.textThird },
  latest: { alignItems: 'center', paddingBottom: theme.space.xl },
  button: { alignSelf: 'center', width: '60%' },
  filing: { fontSize: theme.font.xs, textAlign: 'center', color: theme.color.textThird },
});
