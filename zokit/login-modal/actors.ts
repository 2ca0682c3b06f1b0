import type { Id } from '../../api/client';
import type { Gender } from '../../api/customers/records';
import type { EnterpriseCheckState, RegisterResponse } from '../../api/login/records';
import { Actor } from '../../core/quorra';
import { emptyCompany, type CompanyInfo } from './company';

/** A field of a record with its next value. */
export type Change<S> = { [K in keyof S]-?: { field: K; value: S[K] } }[keyof S];

/** The same as a part of the record. */
export const changed = <S>({ field, value }: Change<S>) => ({ [field]: value }) as Partial<S>;

interface ModalLoginState {
  modalVisible: boolean;
  /** What the opener wants done once somebody is logged in. */
  callBack: () => void;
  /** The login page; without it `showEnterprise` tells whether a company registers or a person. */
  showLogin: boolean;
  showEnterprise: boolean;
  /** In place of a person's registration: what the shop still wants to know of an account. */
  showImproveInfo: boolean;
  /** Second step of a company's registration. */
  showEnterpriseMoreInfo: boolean;
  /** Login by password; otherwise by SMS code. */
  isALogin: boolean;
  account: string;
  password: string;
  verificationCode: string;
  isShowpwd: boolean;
  /** The account is locked: no login until another number is typed. */
  buttonstate: boolean;
  loginPrivacyPolicy: boolean;
  /** Where the audit of the company shown stands; empty for a new one. */
  enterpriseCheckState: EnterpriseCheckState | '';
  /** Why the company was refused. */
  enterpriseCheckTip: string;
}

const emptyLogin: ModalLoginState = {
  modalVisible: false,
  callBack: () => {},
  showLogin: true,
  showEnterprise: false,
  showImproveInfo: false,
  showEnterpriseMoreInfo: false,
  isALogin: true,
  account: '',
  password: '',
  verificationCode: '',
  isShowpwd: false,
  buttonstate: false,
  loginPrivacyPolicy: false,
  enterpriseCheckState: '',
  enterpriseCheckTip: '',
};

/** The login page, and which page is shown. */
export class ModalLoginActor extends Actor<ModalLoginState> {
  defaultState() {
    return emptyLogin;
  }
}

export interface ModalRegisterState {
  registerAccount: string;
  registerCode: string;
  registerPass: string;
  showRegisterPass: boolean;
  privacyPolicy: boolean;
  showAgreement: boolean;
  privacy: boolean;
  showEnterpriseAgreement: boolean;
  enterpriseInfoVO: CompanyInfo;
}

export const emptyAccount = { registerAccount: '', registerCode: '', registerPass: '', showRegisterPass: false, privacyPolicy: false };

const emptyRegistration: ModalRegisterState = {
  ...emptyAccount,
  showAgreement: false,
  privacy: false,
  showEnterpriseAgreement: false,
  enterpriseInfoVO: emptyCompany,
};

export class ModalRegisterActor extends Actor<ModalRegisterState> {
  defaultState() {
    return emptyRegistration;
  }
}

/** What the shop wants to know of an account before anybody may use it. */
export interface AccountDetail {
  customerId: string;
  customerName: string;
  provinceId: Id;
  cityId: Id;
  areaId: Id;
  customerAddress: string;
  contactName: string;
  contactPhone: string;
  gender?: Gender;
  /** YYYY-MM-DD */
  birthDay?: string;
}

export const emptyDetail: AccountDetail = {
  customerId: '',
  customerName: '',
  provinceId: '',
  cityId: '',
  areaId: '',
  customerAddress: '',
  contactName: '',
  contactPhone: '',
};

const emptyCustomer = { customerDetail: emptyDetail };

export class ModalCustomerActor extends Actor<typeof emptyCustomer> {
  defaultState() {
    return emptyCustomer;
  }
}

/** All that a closed dialog has forgotten: what was typed, which page was shown and what was to be done next. */
export const emptyForms = { ...emptyLogin, ...emptyRegistration, ...emptyCustomer };

interface ShopState extends RegisterResponse {
  /** Address of the logo; empty for the client's own. */
  pcLogo: string;
  wxFlag: boolean;
  /** What persons agree to, as HTML; nothing until the shop has told its own, which may be empty. */
  registerContent?: string;
  /** Companies may register. */
  iepFlag: boolean;
  /** What companies agree to, as `registerContent`. */
  registerEnterpriseContent?: string;
}

/** The shop's own settings. */
export class ShopActor extends Actor<ShopState> {
  defaultState(): ShopState {
    return {
      pcLogo: '',
      wxFlag: false,
      registerContent: undefined,
      iepFlag: true,
      registerEnterpriseContent: undefined,
      registerLimitType: 0,
      openFlag: 0,
    };
  }
}
