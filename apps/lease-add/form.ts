import type { Id } from '../../api/client';
import { sameId } from '../../api/ids';
import type { PlanLine } from '../../api/orders/projects';
import type { PlanOrderRequest } from '../../api/plans/records';
import { tip } from '../../core/msg';
import { formatDate } from '../../core/util';
import { FormRegexUtil, trimTexts } from '../../core/valid';
import { FindArea } from '../../zokit/form/area/find-area';

/** The plan as it is being written, or the back-end's own record of one that is changed. */
export type PlanForm = Partial<PlanOrderRequest>;

export const emptyPlan: PlanForm = {
  contactPerson: '',
  contactPhone: '',
  provinceId: '',
  cityId: '',
  areaId: '',
  deliveryAddress: '',
  projectName: '',
  leaseDate: '',
};

/** Machines are planned with a volume of work, equipment without. */
export const hasPlanVolume = ([line]: readonly PlanLine[]): boolean => !sameId(line?.leaseGoodsType, 1);

function isVolume(volume: PlanLine['skuNum'], label: string, regexType: 'number' | 'onePointNumber'): boolean {
  const text = String(volume ?? '');
  if (!FormRegexUtil(text, label, { required: true, regexType, changeText: true })) return false;
  if (Number(text) > 0) return true;
  tip(`${label}不可为0`);
  return false;
}

/** Tells of the first thing that is wrong or missing. */
export function isComplete(written: PlanForm, lines: readonly PlanLine[], hasVolume: boolean): boolean {
  const plan = trimTexts(written);
  return (
    (!hasVolume || isVolume(lines[0]?.skuNum, '方量', 'number')) &&
    FormRegexUtil(plan.leaseDate, '租赁时间', { required: true }) &&
    FormRegexUtil(plan.contactPerson, '联系人', { required: true, minLength: 2, maxLength: 15 }) &&
    FormRegexUtil(plan.contactPhone, '联系电话', { required: true, regexType: 'mobile' }) &&
    (!hasPlanVolume(lines) || isVolume(plan.planVolume, '计划方量', 'onePointNumber')) &&
    FormRegexUtil(plan.projectName, '工程名称', { required: true, maxLength: 40 }) &&
    FormRegexUtil(plan.constructionUnit, '施工单位', { required: true, maxLength: 40 }) &&
    FormRegexUtil(plan.deviceNo, '设备编号', { maxLength: 40 }) &&
    FormRegexUtil(plan.address, '详细地址', { minLength: 5, maxLength: 60 })
  );
}

const textOf = (code?: Id): string => String(code ?? '');

/** What is sent: the whole plan, with its goods as plans name them. `takesVolume`: the goods get the volume that was typed. */
export function requestOf(written: PlanForm, lines: readonly PlanLine[], takesVolume: boolean): PlanForm {
  const plan = trimTexts(written);
  const provinceName = FindArea.findProviceName(textOf(plan.provinceId));
  const cityName = FindArea.findCity(textOf(plan.cityId));
  const areaName = FindArea.findArea(textOf(plan.areaId));
  return {
    ...plan,
    requireSkuItemList: lines.map((line) => ({ ...line, num: takesVolume ? line.skuNum : line.num, image: line.pic, goodsInfoName: line.skuName })),
    carType: lines[0]?.specDetails,
    provinceName,
    cityName,
    areaName,
    detailAddress: [provinceName, cityName, areaName, plan.address].join(''),
    leaseDate: formatDate(plan.leaseDate),
  };
}

/** Whether a plan is what was just sent. */
export const isAbout = ({ leaseDate, contactPhone, requireSkuItemList: [line] = [] }: PlanForm, sent: PlanForm): boolean => {
  const [own] = sent.requireSkuItemList ?? [];
  return formatDate(leaseDate) === sent.leaseDate && sameId(contactPhone, sent.contactPhone) && sameId(line?.skuId, own?.skuId) && Number(line?.num) === Number(own?.num);
};
