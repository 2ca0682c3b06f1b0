import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { screenHeight, screenWidth, theme } from '../../../core/layout';
import { Icon } from '../../../zokit/basic/icon';
import { Touch } from '../../../zokit/basic/touch';
import { ZOImage } from '../../../zokit/media/image';
import { Overlay } from '../../../zokit/overlay/overlay';

/** What an offer is about, and whom to ask. */
export interface Consultation {
  title: string;
  content: readonly { title?: string; text?: string }[];
  /** The insurer's specialist, and a picture that leads to him. */
  name: string;
  url: string;
}

interface Props {
  visible: boolean;
  card: Partial<Consultation>;
  onClose: () => void;
}

export const ConsultationCard = ({ visible, card: { title, content, name, url }, onClose }: Props) => (
  <Overlay visible={visible} place="center" label={title} maskCloses={false} onClose={onClose}>
    <View style={styles.box}>
      <View style={styles.head}>
        <Text role="heading" aria-level={2} style={styles.title}>
          {title}
        </Text>
        <Touch aria-label="关闭" reach={12} onPress={onClose} style={styles.close}>
          <Icon name="close" size={18} color={theme.color.textSecond} />
        </Touch>
      </View>
      <ScrollView style={styles.blocks}>
        {(Array.isArray(content) ? content : []).map((block, place) => (
          <View key={place} style={styles.block}>
            <Text style={styles.blockTitle}>{block?.title}</Text>
            <Text style={styles.text}>{block?.text}</Text>
          </View>
        ))}
      </ScrollView>
      <View style={styles.rule} />
      <View style={styles.contact}>
        <View style={styles.lines}>
          <Icon name="logo-wechat" size={22} color={theme.color.success} />
          <Text style={styles.text}>如需进一步办理</Text>
          <Text style={styles.text}>咨询人保专员</Text>
          <Text style={styles.name}>{name}</Text>
        </View>
        <ZOImage src={url} width={100} height={100} alt="专员二维码" />
      </View>
    </View>
  </Overlay>
);

const styles = StyleSheet.create({
  box: { alignSelf: 'center', width: Math.floor(screenWidth * 0.78), borderRadius: theme.radius.lg, backgroundColor: theme.color.card },
  head: { flexDirection: 'row', alignItems: 'center', padding: theme.space.lg },
  // As far from the left edge as the cross takes at the right, to stand in the middle.
  title: { flex: 1, marginLeft: 18, fontSize: theme.font.title, fontWeight: '600', textAlign: 'center', color: theme.color.text },
  close: { width: 18, height: 18 },
  blocks: { flexGrow: 0, maxHeight: screenHeight * 0.5, paddingHorizontal: theme.space.lg },
  block: { gap: theme.space.xs, marginBottom: theme.space.md },
  blockTitle: { fontSize: theme.font.md, lineHeight: 20, fontWeight: '600', color: theme.color.text },
  text: { fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textSecond },
  rule: { marginTop: 60 - theme.space.md, marginHorizontal: theme.space.lg, borderTopWidth: 1, borderStyle: 'dashed', borderColor: theme.color.line },
  contact: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', height: 120, paddingHorizontal: theme.space.lg },
  lines: { flexShrink: 1, gap: 2 },
  name: { fontSize: theme.font.xl, lineHeight: 26, fontWeight: '600', color: theme.color.text },
});
