import sharp from 'sharp';
import { toQR } from 'toqr';

import { plain } from '../../form';
import { anyone, Refusal, type Area, type Paths } from '../../route';
import { banOf } from '../distribution/distributors';
import { groups } from '../groupon/groups';

/** Pixels of one module. */
const MODULE = 8;

/**
 * A QR picture as a data address, which a captured poster can hold whatever its origin. Its light frame is so many
 * modules wide; one that is shown in a circle needs eight to keep its corners.
 */
async function qrPicture(text: string, margin = 4): Promise<string> {
  const modules = toQR(text);
  const size = Math.sqrt(modules.length);
  const frame = margin * MODULE;
  const picture = await sharp(modules.map((dark) => (dark ? 0 : 255)), { raw: { width: size, height: size, channels: 1 } })
    .resize({ width: size * MODULE, kernel: 'nearest' })
    .extend({ top: frame, bottom: frame, left: frame, right: frame, background: '#fff' })
    .png()
    .toBuffer();
  return `data:image/png;base64,${picture.toString('base64')}`;
}

/** Codes on posters lead to the shop's mobile site. */
const paths: Paths = {
  'POST /distribution/miniProgram-code/distributionMiniProgramQrCode': anyone<Partial<Record<'inviteeId' | 'tag' | 'skuId', string>>>(
    ({ shop, body }): Promise<string> => {
      const { inviteeId = '', tag, skuId = '' } = plain(body, { inviteeId: '', tag: '', skuId: '' });
      const seller = shop.customers.byId(inviteeId);
      if (seller && banOf(seller) !== undefined) throw new Refusal('K-070003', '您的小店已被禁用');
      const inviter = encodeURIComponent(inviteeId);
      if (tag) return qrPicture(`${shop.baseUrl}/h5/${tag === 'shop' ? 'shop-index' : 'register'}/${inviter}`, 8);
      return qrPicture(`${shop.baseUrl}/h5/goods-detail/${encodeURIComponent(skuId)}${inviter && `?inviteeId=${inviter}`}`);
    },
  ),
  'POST /goods/getSkuQrCode': anyone<{ skuId: string; shareUserId: string | null }>(
    ({ shop, body }): Promise<string> => qrPicture(`${shop.baseUrl}/h5/goods-detail/${encodeURIComponent(body.skuId)}`),
  ),
  'GET /groupon/invite/add/group/:grouponNo': anyone(({ shop, params }): Promise<string> => {
    const group = groups.of(shop).find(params.grouponNo);
    if (!group) throw new Refusal('K-050401', '该团不存在');
    return qrPicture(`${shop.baseUrl}/h5/group/${group.grouponNo}`);
  }),
};

export default { paths } satisfies Area;
