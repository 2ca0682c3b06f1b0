import { ValidConst } from '../../core/valid';
import type { AccountDetail } from './actors';

/** How a page speaks of the fields in its tips. */
interface Wording {
  name: string;
  phone: string;
  end: string;
}

export const dialogWording: Wording = { name: '称呼', phone: '联系人手机号', end: '！' };

/** The first thing that keeps the account information from being sent. */
export function detailProblem(detail: AccountDetail, { name, phone, end }: Wording): string | undefined {
  const { customerName, contactName, contactPhone, provinceId, customerAddress } = detail;
  const isOutside = (text: string, least: number, most: number) => text.length < least || text.length > most;
  const problem = () => {
    if (!customerName) return `请填写${name}`;
    if (isOutside(customerName, 2, 15)) return `${name}为2-15个字符`;
    if (!contactName) return '请填写常用联系人';
    if (isOutside(contactName, 2, 15)) return '联系人名称为2-15个字符';
    if (!contactPhone) return `请填写${phone}`;
    if (!ValidConst.phone.test(contactPhone)) return '无效的手机号';
    // Region and address go together or not at all.
    if (provinceId && !customerAddress) return '请填写详细地址';
    if (provinceId && isOutside(customerAddress, 5, 60)) return '地址长度为5-60个字符';
    if (customerAddress && !provinceId) return '请选择所在地区';
    return undefined;
  };
  const found = problem();
  return found && found + end;
}
