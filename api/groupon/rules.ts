import { safeMobile } from '../../core/util';
import { ValidConst } from '../../core/valid';
import type { GrouponDetails, GrouponGoodsViewByIdResponse } from '../goods/detail';
import { jsonList } from '../json-text';
import type { GrouponAdvert, GrouponSettingPageResponse } from './records';

const reasons: Readonly<Record<string, string | undefined>> = {
  6: '拼团活动已失效！',
  7: '存在同一个拼团营销活动处于待成团状态，不可开团！',
  8: '已参同一团活动，不可再参团！',
  10: '已超团结束时长24小时！',
  11: '未达起购数！',
  12: '超出限购数！',
  13: '团长订单-/已作废！',
};

/** Why an order of a group can't be paid; empty when it can. */
export const unpayableReason = (status: string | number): string =>
  ['0', '2'].includes(String(status)) ? '' : (reasons[status] ?? '参数信息不正确，请检查参数！');

/** What the buyer may do in a group: the state as a number, in whichever form it comes. */
export function grouponDetailsOf({ grouponDetails }: Pick<GrouponGoodsViewByIdResponse, 'grouponDetails'>): GrouponDetails | undefined {
  const state = grouponDetails?.grouponDetailOptStatus;
  return state === undefined ? grouponDetails : { ...grouponDetails, grouponDetailOptStatus: Number(state) };
}

/** Who has given no name is known by the mobile number, which other buyers need not see. */
export const memberName = (name = ''): string => (ValidConst.phone.test(name) ? safeMobile(name) : name);

export const grouponAdverts = ({ grouponSettingVO }: GrouponSettingPageResponse): GrouponAdvert[] => jsonList(grouponSettingVO?.advert);
