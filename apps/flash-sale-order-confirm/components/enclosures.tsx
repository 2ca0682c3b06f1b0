import { StyleSheet, Text, View } from 'react-native';

import type { Id } from '../../../api/client';
import { sameId } from '../../../api/ids';
import { theme } from '../../../core/layout';
import { noop, Relax, relaxed, type Relaxed } from '../../../core/quorra';
import { Attachments } from '../../../zokit/form/attachments';
import type { FlashSaleOrderConfirmStore } from '../store';

const enclosed = relaxed<FlashSaleOrderConfirmStore>()({ orderConfirm: 'orderConfirm', addImage: noop, removeImage: noop, setUploading: noop });

/** Pictures that go with one store's part of the order. */
export const FlashSaleEnclosures = Relax(({ relaxProps, storeId }: Relaxed<typeof enclosed> & { storeId: Id }) => {
  const { orderConfirm, addImage, removeImage, setUploading } = relaxProps;
  const pictures = orderConfirm.find((choice) => sameId(choice.storeId, storeId))?.enclosures ?? [];
  return (
    <View style={styles.block}>
      <Text allowFontScaling={false} style={styles.label}>
        订单附件
      </Text>
      <Attachments
        pictures={pictures.map(({ image }) => image)}
        onAdd={(image) => addImage({ image, storeId })}
        onRemove={(index) => removeImage({ index, storeId })}
        onBusy={(isBusy) => setUploading(storeId, isBusy)}
      />
    </View>
  );
}, enclosed);

const styles = StyleSheet.create({
  block: { gap: theme.space.xs, paddingHorizontal: theme.space.lg, paddingVertical: theme.space.sm },
  label: { fontSize: theme.font.md, lineHeight: 20, color: theme.color.text },
});
