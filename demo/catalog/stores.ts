/*
 * Lists the sellers of the demo and derives from them what the API tells about a store. Places are
 * six-digit codes made of three pairs for province, city and district, and everything here relies
 * on that form: a code ending in zero pairs stands for the whole region. Matching a delivery area
 * compares the leading pairs, while the record of a store rounds its district down to city and
 * province. Logo and phone number are made from the store's id.
 */
import type { SupplierType } from '../../api/orders/codes';
import { storeState, type StoreState, type StoreVO } from '../../api/stores/records';

/**
 * The demo's own form of a seller. Delivery area, promise, brand and state stay out of
 * storeRecord, so code that needs them must read them here.
 */
export interface Store {
  /**
   * Must be unique: the shelves name their store by it, and the logo's file name and the phone
   * number are built from it.
   */
  id: number;
  name: string;
  company: string;
  line: SupplierType;
  /** Run by the shop's operator. */
  selfRun?: boolean;
  /**
   * Set only for the stores that are closed, expired or missing; the others leave it out.
   */
  state?: StoreState;
  /** District; the codes of its city and province follow from it. */
  areaId: number;
  address: string;
  contact: string;
  /** Provinces and cities it delivers to. */
  serves: readonly number[];
  /** Subtitle of its goods. */
  promise: string;
  /** Its own brand, numbered like the store. */
  brand: string;
}

/**
 * Codes of whole provinces, with four zeros at the end, for use in the delivery areas.
 */
const BEIJING = 110000;
const TIANJIN = 120000;
const HEBEI = 130000;
const HENAN = 410000;

/**
 * Delivery areas may mix levels: store 1001 serves all of Beijing, but of Hebei only the city
 * 130700.
 */
export const stores: readonly Store[] = [
  {
    id: 1001, name: '燕北商砼', company: '北京燕北混凝土有限公司', line: 1, brand: '燕北',
    areaId: 110114, address: '沙河镇站前路18号', contact: '赵海涛', serves: [BEIJING, 130700],
    promise: '30公里内两小时到场，超时减运费',
  },
  {
    id: 1002, name: '京南预拌混凝土', company: '保定京南预拌混凝土有限公司', line: 1, brand: '京南',
    areaId: 130609, address: '经济开发区创业路6号', contact: '孙立新', serves: [130600, 130100],
    promise: '三条生产线，夜间连续供应',
  },
  {
    id: 1003, name: '蓉城绿色建材', company: '成都蓉城绿色建材有限公司', line: 1, brand: '蓉砼',
    areaId: 510114, address: '石板滩街道工业大道99号', contact: '何雨', serves: [510000],
    promise: '低碳配方，随车附出厂检验报告',
  },
  {
    id: 1004, name: '磐石水泥旗舰店', company: '唐山磐石水泥有限公司', line: 2, brand: '磐石',
    areaId: 130208, address: '水泥产业园1号', contact: '冯志强', serves: [HEBEI, BEIJING, TIANJIN],
    promise: '厂家直发，整车到站',
  },
  {
    id: 1005, name: '岱岳砂石骨料', company: '济南岱岳矿业有限公司', line: 2, brand: '岱岳',
    areaId: 370113, address: '万德街道矿山路3号', contact: '鲁建国', serves: [370000, HEBEI],
    promise: '自有矿山，级配稳定，过磅结算',
  },
  {
    id: 1006, name: '自营钢材直供', company: '澜岳启衡科技有限公司', line: 2, selfRun: true, brand: '启衡',
    areaId: 110106, address: '玉泉营钢材市场A座', contact: '客服中心', serves: [BEIJING, TIANJIN, HEBEI, 140000],
    promise: '当日锁价，支持理计与磅计',
  },
  {
    id: 1007, name: '恒塑管业', company: '杭州恒塑管业有限公司', line: 2, brand: '恒塑',
    areaId: 330109, address: '临江街道管业路20号', contact: '沈佳', serves: [330000, 320000, 310000, BEIJING],
    promise: '满一箱包邮，质保五十年',
  },
  {
    id: 1008, name: '固蓝新材料', company: '武汉固蓝新材料有限公司', line: 2, brand: '固蓝',
    areaId: 420112, address: '金银湖科技园8栋', contact: '彭程', serves: [420000, HENAN, 430000],
    promise: '免费试配，技术员驻站',
  },
  {
    id: 1009, name: '力臂设备租赁', company: '郑州力臂工程机械租赁有限公司', line: 4, brand: '力臂',
    areaId: 410122, address: '物流大道56号', contact: '马跃', serves: [HENAN, HEBEI, 610000],
    promise: '含操作手与燃油，故障四小时换机',
  },
  {
    id: 1010, name: '鼎准工程检测', company: '北京鼎准工程检测有限公司', line: 3, brand: '鼎准',
    areaId: 110108, address: '上地信息路12号', contact: '林静', serves: [BEIJING, HEBEI, TIANJIN],
    promise: 'CMA资质，上门取样，报告可查验',
  },
  {
    id: 1011, name: '晟阳清洁能源', company: '南京晟阳能源科技有限公司', line: 6, brand: '晟阳',
    areaId: 320115, address: '将军大道30号', contact: '许晨', serves: [320000, 330000, 340000, 310000],
    promise: '免费勘测设计，并网后十年运维',
  },
  {
    id: 1012, name: '砼友配件商城', company: '西安砼友机械配件有限公司', line: 5, brand: '砼友',
    areaId: 610112, address: '草滩机电市场C区', contact: '白杨', serves: [610000, 620000, HENAN, BEIJING],
    promise: '现货当天发出，装不上包退',
  },
  {
    id: 1013, name: '老城建材经营部', company: '天津老城建材经营部', line: 2, state: storeState.closed, brand: '老城',
    areaId: 120104, address: '红旗路7号', contact: '王守田', serves: [TIANJIN],
    promise: '',
  },
  {
    id: 1014, name: '浦江防水旗舰店', company: '上海浦江防水材料有限公司', line: 2, state: storeState.expired, brand: '浦江',
    areaId: 310115, address: '川沙路1200号', contact: '顾明', serves: [310000],
    promise: '',
  },
  {
    id: 1015, name: '塞外石材', company: '张家口塞外石材有限公司', line: 2, state: storeState.missing, brand: '塞外',
    areaId: 130702, address: '矿区南路2号', contact: '郝军', serves: [HEBEI],
    promise: '',
  },
  // Newly opened, and without goods yet.
  {
    id: 1016, name: '山城预制构件', company: '重庆山城预制构件有限公司', line: 2, brand: '山城',
    areaId: 500112, address: '空港大道55号', contact: '冉晓', serves: [500000],
    promise: '',
  },
];

/**
 * Drops the zero pairs at the end of the wider code and compares what is left as a prefix: 130700
 * becomes 1307, which 130702 starts with and 130609 does not. Zeros go in pairs because 500000
 * must become 50, not 5. servesArea asks in both directions, so a store serving 130700 is found
 * for the district 130702 and also for the whole province 130000.
 */
const within = (area: number, around: number): boolean => String(area).startsWith(String(around).replace(/(00)+$/, ''));

/** A store delivers to an area or to a part of it. */
export const servesArea = (store: Store, area: number): boolean =>
  store.serves.some((served) => within(served, area) || within(area, served));

/**
 * Ten digits as long as ids have four: store 1010 gets 4008001010.
 */
const phoneOf = (store: Store): string => `400800${store.id}`;
/**
 * Clears the last four digits, so 130609 becomes 130000.
 */
const provinceOf = (areaId: number): number => Math.floor(areaId / 10000) * 10000;
/**
 * Clears the last two digits, so 130609 becomes 130600.
 */
const cityOf = (areaId: number): number => Math.floor(areaId / 100) * 100;

/**
 * The slash is added here, so the base URL comes without one at its end.
 */
export const logoOf = (store: Store, baseUrl: string): string => `${baseUrl}/pic/logo-${store.id}.png`;

/**
 * Tells nothing of the store's state, so a closed store yields a record like an open one. The type
 * is 0 for a store run by the operator and 1 for the rest.
 */
export const storeRecord = (store: Store, baseUrl: string): StoreVO => ({
  storeId: store.id,
  storeName: store.name,
  storeLogo: logoOf(store, baseUrl),
  companyType: store.selfRun ? 0 : 1,
  supplierName: store.company,
  contactPerson: store.contact,
  contactMobile: phoneOf(store),
  provinceId: provinceOf(store.areaId),
  cityId: cityOf(store.areaId),
  areaId: store.areaId,
  addressDetail: store.address,
});
