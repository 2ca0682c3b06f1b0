import { Picker, type PickerProps } from './picker';

const labels = (first: number, texts: readonly string[]) => texts.map((label, i) => ({ value: first + i, label }));

const natures = labels(1, ['政府机关/事业单位', '国营', '私营', '中外合资', '外资', '其他']);

const industries = labels(1, [
  '计算机硬件及网络设备',
  '计算机软件',
  'IT服务（系统/数据/维护）/多领域经营',
  '互联网/电子商务',
  '网络游戏',
  '通讯（设备/运营/增值服务）',
  '电子技术/半导体/集成电路',
  '仪器仪表及工业自动化',
  '金融/银行/投资/基金/证券',
  '保险',
  '房地产/建筑/建材/工程',
  '家居/室内设计/装饰装潢',
  '物业管理/商业中心',
  '广告/会展/公关/市场推广',
  '媒体/出版/影视/文化/艺术',
  '咨询/管理产业/法律/财会',
  '印刷/包装/造纸',
  '检验/检测/认证',
  '教育/培训',
  '贸易/进出口',
  '中介服务',
  '快速消费品（食品/饮料/烟酒/化妆品',
  '零售/批发',
  '办公用品及设备',
  '耐用消费品（服装服饰/纺织/皮革/家具/家电）',
  '大型设备/机电设备/重工业',
  '礼品/玩具/工艺美术/收藏品',
  '汽车/摩托车（制造/维护/配件/销售/服务）',
  '加工制造（原料加工/模具）',
  '医药/生物工程',
  '交通/运输/物流',
  '酒店/餐饮',
  '娱乐/体育/休闲',
  '医疗/护理/美容/保健',
  '医疗设备/器械',
  '能源/矿产/采掘/冶炼',
  '电气/电力/水利',
  '旅游/度假',
  '石油/石化/化工',
  '政府/公共事业/非盈利机构',
  '环保',
  '航空/航天',
  '学术/科研',
  '其它',
  '农/林/牧/渔',
  '跨领域经营',
]);

const staffSizes = labels(0, ['1-49', '50-99', '100-499', '500-999', '1000以上']);
const staffSizeValues = staffSizes.map(({ value, label }) => ({ key: value, value: label }));

type Code = number | string | null | undefined;

const labelOf = (table: typeof natures, code: Code): string =>
  table.find(({ value }) => String(value) === String(code))?.label ?? '';

/** Texts of the codes that describe an enterprise; a code that is in no table has the empty text. */
export const FindBusiness = {
  getBusinessNatures: (): readonly { value: number; label: string }[] => natures,
  getBusinessIndustries: (): readonly { value: number; label: string }[] => industries,
  getBusinessEmployeeNums: (): readonly { key: number; value: string }[] => staffSizeValues,
  findBusinessNatureName: (value: Code): string => labelOf(natures, value),
  findBusinessIndustryName: (value: Code): string => labelOf(industries, value),
  /** 0 is a size too. */
  findBusinessEmployeeNumValue: (key: Code): string => labelOf(staffSizes, key),
};

type Props = Omit<PickerProps<number>, 'data' | 'value'> & { data?: PickerProps<number>['data']; value?: Code };

const tablePicker = (table: typeof natures, name: string) => {
  const TablePicker = ({ value, ...rest }: Props) => (
    <Picker
      data={table}
      columnNames={[name]}
      value={value === undefined || value === null || value === '' ? null : Number(value)}
      {...rest}
    />
  );
  TablePicker.displayName = name;
  return TablePicker;
};

/** Nature of the company, around the row that opens it. */
export const PhysiquePicker = tablePicker(natures, '公司性质');
export const BusinessIndustryPicker = tablePicker(industries, '公司行业');
/** Staff size; its codes start at 0. */
export const BusinessEmployeeNumPicker = tablePicker(staffSizes, '公司人数');
