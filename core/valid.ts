import { tip } from './msg';

/** What a form takes of a text: invisible marks at its ends go as blanks do, so that a text of nothing else is empty. */
export const trim = (text: string): string => text.replace(/^[\s\p{Cf}]+|[\s\p{Cf}]+$/gu, '');

/** The record with its texts as `trim` leaves them. */
export const trimTexts = <T extends object>(record: T): T =>
  Object.fromEntries(Object.entries(record).map(([field, value]) => [field, typeof value === 'string' ? trim(value) : value])) as T;

/** Patterns for a whole value, except `emoji`, which is found anywhere in it. */
export const ValidConst = {
  phone: /^1\d{10}$/,
  /** From 0.01 to 1. */
  zeroOne: /^(0\.[1-9]\d?|0\.0[1-9]|1(\.0{1,2})?)$/,
  number: /^\d+$/,
  price: /^([1-9]\d*(\.\d{1,2})?|\d\.\d{1,2})$/,
  /** A price, or 0. */
  zeroPrice: /^([1-9]\d*(\.\d{1,2})?|\d\.\d{1,2}|0)$/,
  noZeroNumber: /^[1-9]\d*$/,
  telephone: /^(\d{0,9}-\d{0,10}|\d{1,20})$/,
  tax: /^[A-Za-z\d]{15,20}$/,
  bankNumber: /^\d{1,30}$/,
  noNumber: /^[A-Za-z\u4e00-\u9fa5]*$/,
  noChar: /^[\dA-Za-z\u4e00-\u9fa5]*$/,
  emoji: /[\u{1f300}-\u{1f64f}\u{1f680}-\u{1f6ff}]/u,
  socialCreditCode: /^[A-Za-z\d]{15,20}$/,
  email: /^[\w-]+@[\w-]+(\.[\w-]+)+$/,
  /** From 0 to 100 with at most two decimals. */
  discount: /^((\d|[1-9]\d)(\.\d{1,2})?|100(\.0{1,2})?)$/,
  sortNum: /^(0|[1-9]\d{0,2})$/,
  noChinese: /^[^\u4e00-\u9fa5]{1,20}$/,
  password: /^[A-Za-z\d]{6,16}$/,
  companyName: /^[()（）\w\-\u4e00-\u9fa5]*$/,
  enterpriseSocialCreditCode: /^[\dA-Z]{8,30}$/,
  logisticsNo: /^[\dA-Za-z]+$/,
} as const satisfies Record<string, RegExp>;

const fieldTypes = {
  accountNo: /^[1-9](\d{15}|\d{18})$/,
  mobile: ValidConst.phone,
  number: /^\d*$/,
  letter: /^[A-Za-z]*$/,
  'number&-': /^[\d-]*$/,
  'number&letter': /^[\dA-Za-z]*$/,
  onePointNumber: /^\d+(\.\d)?$/,
} as const satisfies Record<string, RegExp>;

type FieldType = keyof typeof fieldTypes;

const onlyTexts: Partial<Record<FieldType, string>> = {
  number: '仅支持数字输入',
  onePointNumber: '仅支持输入一位小数',
};

interface FieldRules {
  required?: boolean;
  maxLength?: number;
  minLength?: number;
  /** Goes before `regexType`. */
  regexString?: string;
  regexType?: FieldType;
  /** The field is a picture. */
  pic?: boolean;
  /** Words the tips the second way. */
  changeText?: boolean;
}

/** The tip of the first rule that a value breaks; empty when that rule has none, nothing when all hold. */
function complaint(value: unknown, label: string, rules: FieldRules): string | undefined {
  const { maxLength: max, minLength: min, regexString, regexType, changeText } = rules;
  const range = max && min;

  if (rules.required && (!value || (typeof value === 'string' && !trim(value)))) {
    if (rules.pic) return `请上传${label}`;
    return changeText && range ? `请填写${label}，最多${min}-${max}字` : `请填写${label}`;
  }
  if (value && typeof value === 'string') {
    const tooLong = max && value.length > max;
    const tooShort = min && value.length < min;
    if (range && (tooLong || tooShort)) {
      return changeText ? `请填写${label}，${min}-${max}字以内` : `${label} 应该在${min}～${max}个字符之间`;
    }
    if (tooLong) return changeText ? `请填写${label}，最多${max}字` : `${label} 不能大于${max}个字符`;
    if (tooShort) return `${label} 不能小于${min}个字符`;
  }
  // A missing value would otherwise be read as the word "undefined".
  const text = String(value ?? '');
  if (regexString) return new RegExp(regexString).test(text) ? undefined : `${label} 输入错误`;
  if (!regexType) return undefined;
  const pattern: RegExp | undefined = fieldTypes[regexType];
  if (!pattern) return '';
  if (pattern.test(text)) return undefined;
  const only = changeText && onlyTexts[regexType];
  return only ? label + only : `${label} 输入错误`;
}

/** Whether a form's value keeps its rules; if not, a tip names the field and what is wrong. */
export function FormRegexUtil(value: unknown, label: string, rules: FieldRules = {}): boolean {
  const problem = complaint(value, label, rules);
  if (problem) tip(problem);
  return problem === undefined;
}
