import { ValidConst } from '../../core/valid';
import type { AccountDetail } from './actors';

/** The first thing that keeps the account information from being sent. */
export function detailProblem(detail: AccountDetail): string | undefined {
  const { customerName, contactName, contactPhone, provinceId, customerAddress } = detail;
  if (!customerName) return '请填写称呼！';
  if (customerName.length < 2 || customerName.length > 15) return '称呼为2-15个字符！';
  if (!contactName) return '请填写常用联系人！';
  if (contactName.length < 2 || contactName.length > 15) return '联系人名称为2-15个字符！';
  if (!contactPhone) return '请填写联系人手机号！';
  if (!ValidConst.phone.test(contactPhone)) return '无效的手机号！';
  // Region and address go together or not at all.
  if (provinceId && !customerAddress) return '请填写详细地址！';
  if (provinceId && (customerAddress.length < 5 || customerAddress.length > 60)) return '地址长度为5-60个字符！';
  if (customerAddress && !provinceId) return '请选择所在地区！';
  return undefined;
}
