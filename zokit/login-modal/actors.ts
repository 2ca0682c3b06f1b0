import type { Id } from '../../api/client';
import type { Gender } from '../../api/customers/records';
import type { EnterpriseCheckState, RegisterResponse } from '../../api/login/records';
import { Action, Actor, type ActionName } from '../../core/quorra';
import { emptyCompany, type CompanyInfo } from './company';

/** A field of a record with its next value. */
export type Change<S> = { [K in keyof S]-?: { field: K; value: S[K] } }[keyof S];

/** Opens or closes the dialog. Closing forgets what was typed, which page was shown and what was to be done next. */
export const toggleVisible: ActionName<{ visible: boolean; callBack?: () => void }> = 'loginModal:toggleVisible';

export interface ModalLoginState {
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
  /** Address of the shop's logo; empty for the client's own. */
  pcLogo: string;
  wxFlag: boolean;
  /** Where the audit of the company shown stands; empty for a new one. */
  enterpriseCheckState: EnterpriseCheckState | '';
  /** Why the company was refused. */
  enterpriseCheckTip: string;
}

export class ModalLoginActor extends Actor<ModalLoginState> {
  defaultState(): ModalLoginState {
    return {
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
      pcLogo: '',
      wxFlag: false,
      enterpriseCheckState: '',
      enterpriseCheckTip: '',
    };
  }

  @Action(toggleVisible)
  toggle(state: ModalLoginState, { visible, callBack }: { visible: boolean; callBack?: () => void }): ModalLoginState {
    const fresh = this.defaultState();
    if (visible) return { ...state, modalVisible: true, callBack: callBack ?? fresh.callBack };
    return { ...fresh, pcLogo: state.pcLogo, wxFlag: state.wxFlag };
  }
}

export interface ModalRegisterState extends RegisterResponse {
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

export const setField: ActionName<Change<ModalRegisterState>> = 'field:value';
export const setCompanyField: ActionName<Change<CompanyInfo>> = 'field:setEnterpriseFieldValue';
export const clearRegister: ActionName = 'modal:clear:register';
export const setRegisterLimitType: ActionName<RegisterResponse> = 'set:registerLimitType';

const emptyAccount = { registerAccount: '', registerCode: '', registerPass: '', showRegisterPass: false, privacyPolicy: false };

export class ModalRegisterActor extends Actor<ModalRegisterState> {
  defaultState(): ModalRegisterState {
    return {
      ...emptyAccount,
      showAgreement: false,
      privacy: false,
      showEnterpriseAgreement: false,
      enterpriseInfoVO: emptyCompany,
      registerLimitType: 0,
      openFlag: 0,
    };
  }

  @Action(toggleVisible)
  toggle(state: ModalRegisterState, { visible }: { visible: boolean }): ModalRegisterState {
    const { registerLimitType, openFlag } = state;
    return visible ? state : { ...this.defaultState(), registerLimitType, openFlag };
  }

  @Action(setField)
  set(state: ModalRegisterState, { field, value }: Change<ModalRegisterState>): ModalRegisterState {
    return { ...state, [field]: value };
  }

  @Action(setCompanyField)
  setCompany(state: ModalRegisterState, { field, value }: Change<CompanyInfo>): ModalRegisterState {
    return { ...state, enterpriseInfoVO: { ...state.enterpriseInfoVO, [field]: value } };
  }

  @Action(clearRegister)
  clear(state: ModalRegisterState): ModalRegisterState {
    return { ...state, ...emptyAccount };
  }

  @Action(setRegisterLimitType)
  limit(state: ModalRegisterState, { registerLimitType, openFlag }: RegisterResponse): ModalRegisterState {
    return { ...state, registerLimitType, openFlag };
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

export const setDetailField: ActionName<Change<AccountDetail>> = 'change:customerDetailField';
/** Starts an empty record for the customer with this id. */
export const newDetail: ActionName<string> = 'modal:detail:customer';
/** Gets the codes of province, city and district. */
export const setArea: ActionName<readonly Id[]> = 'detail:area';

interface ModalCustomerState {
  customerDetail: AccountDetail;
}

export class ModalCustomerActor extends Actor<ModalCustomerState> {
  defaultState(): ModalCustomerState {
    return { customerDetail: emptyDetail };
  }

  @Action(toggleVisible)
  toggle(state: ModalCustomerState, { visible }: { visible: boolean }): ModalCustomerState {
    return visible ? state : this.defaultState();
  }

  @Action(newDetail)
  begin(_state: ModalCustomerState, customerId: string): ModalCustomerState {
    return { customerDetail: { ...emptyDetail, customerId } };
  }

  @Action(setDetailField)
  set({ customerDetail }: ModalCustomerState, { field, value }: Change<AccountDetail>): ModalCustomerState {
    return { customerDetail: { ...customerDetail, [field]: value } };
  }

  @Action(setArea)
  area({ customerDetail }: ModalCustomerState, [provinceId = '', cityId = '', areaId = '']: readonly Id[]): ModalCustomerState {
    return { customerDetail: { ...customerDetail, provinceId, cityId, areaId } };
  }
}

interface Agreement {
  /** HTML; nothing until the shop has told its own, which may be empty. */
  registerContent?: string;
}

export const setRegisterContent: ActionName<{ registerContent?: string | null } | null> = 'agree:registerContent';

/** The shop's user agreement. The dialog shows the client's own; the registration page shows this one. */
export class AgreementActor extends Actor<Agreement> {
  defaultState(): Agreement {
    return { registerContent: undefined };
  }

  @Action(setRegisterContent)
  registerContent(_state: Agreement, config: { registerContent?: string | null } | null): Agreement {
    return { registerContent: config?.registerContent ?? '' };
  }
}

export const setIepFlag: ActionName<boolean> = 'enterprise:iepFlag';

export class ModalIepActor extends Actor<{ iepFlag: boolean }> {
  defaultState() {
    return { iepFlag: true };
  }

  @Action(setIepFlag)
  set(_state: { iepFlag: boolean }, iepFlag: boolean) {
    return { iepFlag };
  }
}

interface CompanyAgreement {
  /** As `registerContent`. */
  registerEnterpriseContent?: string;
}

export const setCompanyAgreement: ActionName<string> = 'agree:registerEnterpriseContent';

/** What a company agrees to when it registers. */
export class EnterpriseAgreementActor extends Actor<CompanyAgreement> {
  defaultState(): CompanyAgreement {
    return { registerEnterpriseContent: undefined };
  }

  @Action(setCompanyAgreement)
  registerContent(_state: CompanyAgreement, registerEnterpriseContent: string): CompanyAgreement {
    return { registerEnterpriseContent };
  }
}
