import { memo, useImperativeHandle, useRef, useState, type ComponentProps, type ReactNode, type Ref } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import type { DistributionGoodsMatterVO } from '../../api/distribution/performance';
import type { MatterPicture } from '../../api/distribution/rules';
import { screenWidth, theme } from '../../core/layout';
import { formatDay } from '../../core/util';
import { downloadToAlbum, saveToAlbum } from '../../platform/album';
import { useAction } from '../basic/action';
import { Icon, type IconName } from '../basic/icon';
import { Touch } from '../basic/touch';
import { WECHAT } from '../share/targets';
import { ZOImage } from '../media/image';
import { Overlaid, sizeOf } from './overlaid';
import { picturesOf, type MaterialSharing } from './sharing';

interface Props {
  material: DistributionGoodsMatterVO;
  isUnfolded: boolean;
  sharing: MaterialSharing;
  /** One of the rows of a white page, not a card of its own. */
  isFlat?: boolean;
  /** Between the pictures and what can be done with them. */
  children?: ReactNode;
}

interface Saver {
  save: () => Promise<void>;
}

interface TileProps {
  ref: Ref<Saver>;
  picture: MatterPicture;
  label: string;
  onPress: () => void;
}

/** One picture; with a small one over its corner both are saved as one. */
const Tile = ({ ref, picture, label, onPress }: TileProps) => {
  const { imgSrc, linkSrc } = picture;
  const [drawing, setDrawing] = useState<Pick<ComponentProps<typeof Overlaid>, 'width' | 'height' | 'onDrawn' | 'onFailed'>>();
  useImperativeHandle(ref, () => ({
    async save() {
      if (!linkSrc) return downloadToAlbum(imgSrc);
      const size = await sizeOf(imgSrc);
      try {
        await saveToAlbum(await new Promise<string>((onDrawn, onFailed) => setDrawing({ ...size, onDrawn, onFailed })), 'matter.jpg');
      } finally {
        setDrawing(undefined);
      }
    },
  }));
  return (
    <Touch aria-label={label} onPress={onPress} style={styles.tile}>
      <ZOImage src={imgSrc} width={TILE} height={TILE} />
      {linkSrc ? <ZOImage src={linkSrc} width={SMALL} height={SMALL} style={styles.small} /> : null}
      {drawing ? <Overlaid picture={picture} smallShare={SMALL / TILE} {...drawing} /> : null}
    </Touch>
  );
};

/** The text, at first its beginning only if it is a long one. */
const Recommendation = ({ text, isUnfolded, onChange }: { text: string; isUnfolded: boolean; onChange: (isUnfolded: boolean) => void }) => {
  const [height, setHeight] = useState(0);
  const isLong = height > HIGHEST;
  return (
    <View>
      <Text selectable numberOfLines={isUnfolded ? undefined : 5} style={styles.text}>
        {text}
      </Text>
      {height ? null : (
        <Text aria-hidden onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)} style={[styles.text, styles.measured]}>
          {text}
        </Text>
      )}
      {isLong ? (
        <Touch reach={8} onPress={() => onChange(!isUnfolded)} style={styles.more}>
          <Text style={styles.moreText}>{isUnfolded ? '收起' : '全文'}</Text>
          <Icon name={isUnfolded ? 'chevron-up' : 'chevron-down'} size={14} color={theme.color.main} />
        </Touch>
      ) : null}
    </View>
  );
};

interface DiscProps {
  icon: IconName;
  label: string;
  onPress: () => unknown;
}

const Disc = ({ icon, label, onPress }: DiscProps) => {
  const { busy, run } = useAction(onPress);
  return (
    <Touch aria-label={label} aria-busy={busy} reach={6} onPress={() => void run()} style={styles.disc}>
      <Icon name={icon} size={18} color={WECHAT} />
    </Touch>
  );
};

const SaveButton = ({ onPress }: Pick<DiscProps, 'onPress'>) => {
  const { busy, run } = useAction(onPress);
  return (
    <Touch aria-busy={busy} reach={8} onPress={() => void run()} style={[styles.save, busy && styles.busy]}>
      <Icon name="download-outline" size={16} color={theme.color.textSecond} />
      <Text allowFontScaling={false} style={styles.saveText}>
        保存图片
      </Text>
    </Touch>
  );
};

/** A text with pictures, made for distributors to post. */
export const MaterialRow = memo(({ material, isUnfolded, sharing, isFlat, children }: Props) => {
  const { id, recommend = '', recommendNum = 0, updateTime } = material;
  const pictures = picturesOf(material);
  const tiles = useRef<(Saver | null)[]>([]);
  const save = () => sharing.saveMatter(material, pictures.map((_, place) => async () => tiles.current[place]!.save()));
  return (
    <View role="article" style={isFlat ? styles.flat : styles.card}>
      <View style={styles.head}>
        <View style={styles.avatar}>
          <Icon name="ribbon" size={22} color={theme.color.onMain} />
        </View>
        <View style={styles.heading}>
          <Text style={styles.author}>官方精选</Text>
          <Text style={styles.note}>{formatDay(updateTime)}</Text>
        </View>
        <Text style={styles.note}>
          <Text style={isFlat ? null : styles.count}>{recommendNum}</Text>次分享
        </Text>
      </View>
      {recommend ? <Recommendation text={recommend} isUnfolded={isUnfolded} onChange={(unfolds) => sharing.changeText(id, unfolds)} /> : null}
      {pictures.length ? (
        <View style={styles.pictures}>
          {pictures.map((picture, place) => (
            <Tile
              key={`${place} ${picture.imgSrc}`}
              ref={(tile) => {
                tiles.current[place] = tile;
              }}
              picture={picture}
              label={`查看图片 ${place + 1}`}
              onPress={() => sharing.saveImageIndex(material, place)}
            />
          ))}
        </View>
      ) : null}
      {children}
      {pictures.length ? (
        <View style={styles.actions}>
          <SaveButton onPress={save} />
          <Text style={styles.to}>分享到:</Text>
          <Disc icon="aperture" label="分享到朋友圈" onPress={() => sharing.changeShare(material, true)} />
          <Disc icon="logo-wechat" label="分享给微信好友" onPress={() => sharing.changeShare(material, false)} />
        </View>
      ) : null}
    </View>
  );
});
MaterialRow.displayName = 'MaterialRow';

/** Height of a text from which on it is folded: more than five lines. */
const HIGHEST = 105;
const GAP = theme.space.sm;
/** Side of the picture over another one's corner. */
const SMALL = 30;
/** Three to a line, on the page as in the share sheet. */
export const TILE = Math.floor((screenWidth - 4 * theme.space.md - 2 * GAP) / 3);

const styles = StyleSheet.create({
  card: {
    gap: theme.space.md,
    marginTop: theme.space.md,
    marginHorizontal: theme.space.md,
    padding: theme.space.md,
    borderRadius: theme.radius.md,
    backgroundColor: theme.color.card,
  },
  flat: {
    gap: theme.space.md,
    padding: theme.space.lg,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: theme.color.line,
    backgroundColor: theme.color.card,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: theme.space.md },
  avatar: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center', borderRadius: 20, backgroundColor: theme.color.main },
  heading: { flex: 1, gap: 2 },
  author: { fontSize: theme.font.md, fontWeight: '600', color: theme.color.text },
  note: { fontSize: theme.font.sm, lineHeight: 16, color: theme.color.textThird },
  count: { color: theme.color.price },
  text: { fontSize: theme.font.md, lineHeight: 20, color: theme.color.text },
  measured: { position: 'absolute', right: 0, left: 0, opacity: 0, pointerEvents: 'none' },
  more: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 2, paddingTop: theme.space.xs },
  moreText: { fontSize: theme.font.md, lineHeight: 20, color: theme.color.main },
  pictures: { flexDirection: 'row', flexWrap: 'wrap', gap: GAP },
  tile: { width: TILE, height: TILE, backgroundColor: theme.color.card },
  small: { position: 'absolute', top: 0, right: 0 },
  actions: { flexDirection: 'row', alignItems: 'center', gap: theme.space.md },
  save: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space.xs,
    height: 30,
    marginRight: 'auto',
    paddingHorizontal: theme.space.md,
    borderRadius: 15,
    backgroundColor: theme.color.fill,
  },
  busy: { opacity: 0.4 },
  saveText: { fontSize: theme.font.sm, color: theme.color.textSecond },
  to: { fontSize: theme.font.sm, color: theme.color.textThird },
  disc: { width: 32, height: 32, alignItems: 'center', justifyContent: 'center', borderRadius: 16, backgroundColor: theme.color.fill },
});
