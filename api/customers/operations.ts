import { op, type Id } from '../client';
import type { EnterpriseInfoVO } from '../login/records';
import type {
  AddressRequest,
  ChangeMobile,
  CompletionReward,
  CustomerAccountVO,
  CustomerBaseInfoResponse,
  CustomerCenterResponse,
  CustomerDeliveryAddressResponse,
  CustomerDetailVO,
  CustomerEmailVO,
  CustomerInvoiceByCustomerIdAndDelFlagResponse,
  CustomerInvoiceByCustomerIdResponse,
  CustomerSafeResponse,
  CustomerVO,
  FollowListResponse,
  FollowQuery,
  InvoiceProjectListVO,
  InvoiceProjectSwitchSupportVO,
  VerifyMobile,
} from './records';

export const customerBaseController = {
  /** What the customer gets for telling more about himself. */
  getGrowthValueAndPoint: op<() => CompletionReward>('GET', '/customer/getGrowthValueAndPoint'),
  checkToken: op<() => unknown>('GET', '/customer/check-token'),
  findCustomerBaseInfo: op<() => CustomerBaseInfoResponse>('GET', '/customer/customerBase'),
  updateCustomerBaseInfo: op<(request: CustomerBaseInfoResponse) => unknown>('PUT', '/customer/customerBase'),
  findCustomerCenterInfo: op<() => CustomerCenterResponse>('GET', '/customer/customerCenter'),
  getCustomerBaseInfo: op<(customerId: Id) => CustomerDetailVO>('GET', '/customer/customerInfoById/{customerId}'),
  findCustomerMobile: op<() => CustomerSafeResponse>('GET', '/customer/customerMobile'),
  sendVerifiedCode: op<(customerAccount: string) => unknown>('POST', '/customer/customerVerified/{customerAccount}'),
  getLoginCustomerInfo: op<() => CustomerVO>('GET', '/customer/getLoginCustomerInfo'),
  sendVerifiedCodeNew: op<(customerAccount: string) => unknown>('POST', '/customer/newCustomerVerified/{customerAccount}'),
  changeNewMobile: op<(request: ChangeMobile) => unknown>('POST', '/customer/newMobileCode'),
  /** Answers the proof that `changeNewMobile` sends. */
  validateVerifiedCode: op<(request: VerifyMobile) => string>('POST', '/customer/oldMobileCode'),
};

export const enterpriseInfoController = {
  find: op<() => { enterpriseInfoVO?: EnterpriseInfoVO }>('GET', '/enterpriseInfo'),
  /** Takes the whole record. */
  modify: op<(request: EnterpriseInfoVO) => unknown>('PUT', '/enterpriseInfo'),
};

export const customerAccountBaseController = {
  addCustomerAccount: op<(request: Omit<CustomerAccountVO, 'customerAccountId'>) => unknown>('POST', '/customer/account'),
  editCustomerAccount: op<(request: CustomerAccountVO) => unknown>('PUT', '/customer/account'),
  deleteCustomerAccount_: op<(accountId: Id) => unknown>('DELETE', '/customer/account/{accountId}'),
  findById: op<(customerAccountId: Id) => CustomerAccountVO>('GET', '/customer/account/{customerAccountId}'),
  findAll: op<() => CustomerAccountVO[]>('GET', '/customer/accountList'),
};

/** Receiving addresses, finance e-mail addresses and followed goods. */
export const customerDeliveryAddressBaseController = {
  saveAddress: op<(request: AddressRequest) => CustomerDeliveryAddressResponse>('POST', '/customer/address'),
  findById: op<(addressId: Id) => CustomerDeliveryAddressResponse>('GET', '/customer/address/{addressId}'),
  updateAddress: op<(request: AddressRequest) => CustomerDeliveryAddressResponse>('PUT', '/customer/addressInfo'),
  deleteAddress_: op<(addressId: Id) => unknown>('DELETE', '/customer/addressInfo/{addressId}'),
  findAddressList: op<() => CustomerDeliveryAddressResponse[]>('GET', '/customer/addressList'),
  /** Another path than `updateAddress`: the "i" is small. */
  findDefaultAddress: op<() => CustomerDeliveryAddressResponse | null>('GET', '/customer/addressinfo'),
  setDefaultAddress: op<(deliveryAddressId: Id) => unknown>('POST', '/customer/defaultAddress/{deliveryAddressId}'),

  /** Adds an e-mail address; `modifyCouponCate` changes one. */
  addCouponCate: op<(request: CustomerEmailVO) => CustomerEmailVO>('POST', '/customer/email'),
  modifyCouponCate: op<(request: CustomerEmailVO) => unknown>('PUT', '/customer/email'),
  sendEmailToFinance: op<(orderId: Id) => unknown>('POST', '/customer/email/sendToFinance/{orderId}'),
  deleteCustomerEmailByCustomerEmailId_: op<(customerEmailId: Id) => unknown>('DELETE', '/customer/email/{customerEmailId}'),
  listCustomerEmailByCustomerId: op<() => CustomerEmailVO[]>('GET', '/customer/emailList'),

  add: op<(request: { goodsInfoId: Id }) => unknown>('POST', '/goods/goodsFollow'),
  delete_: op<(request: { goodsInfoIds: Id[] }) => unknown>('DELETE', '/goods/goodsFollow'),
  count: op<() => number>('GET', '/goods/goodsFollowNum'),
  info: op<(request: FollowQuery) => FollowListResponse>('POST', '/goods/goodsFollows'),
  deleteInvalidGoods_: op<() => unknown>('DELETE', '/goods/goodsFollows'),
  hasInvalid: op<() => boolean>('GET', '/goods/hasInvalidGoods'),
  isGoodsFollow: op<(request: object) => string[]>('POST', '/goods/isGoodsFollow'),
};

/** What the page of e-mail addresses asks beside `deleteCustomerEmailByCustomerEmailId_`. The closing slashes belong to the paths. */
export const customerEmailController = {
  list: op<() => CustomerEmailVO[]>('GET', '/customer/emailList/'),
  add: op<(request: CustomerEmailVO) => unknown>('POST', '/customer/email/'),
  modify: op<(request: CustomerEmailVO) => unknown>('PUT', '/customer/email/'),
};

type Qualification = CustomerInvoiceByCustomerIdAndDelFlagResponse;

/** What the page of the VAT qualification asks. The closing slashes belong to the paths. */
export const customerInvoiceController = {
  find: op<() => Qualification>('GET', '/customer/invoice/'),
  add: op<(request: Qualification) => unknown>('POST', '/customer/invoice/'),
  modify: op<(request: Qualification) => unknown>('PUT', '/customer/invoice/'),
};

export const customerInvoiceBaseController = {
  findCustomerInvoiceByCustomerId: op<() => Qualification>('GET', '/customer/invoice'),
  saveCustomerInvoice: op<(request: Qualification) => unknown>('POST', '/customer/invoice'),
  updateCustomerInvoice: op<(request: Qualification) => unknown>('PUT', '/customer/invoice'),
  findInfoByCustomerId: op<() => CustomerInvoiceByCustomerIdResponse>('GET', '/customer/invoiceInfo'),
  findInfoByCustomerIdWithCompany: op<(companyInfoId: Id) => CustomerInvoiceByCustomerIdResponse>('GET', '/customer/invoiceInfo/{companyInfoId}'),
  findInvoices: op<(request: object) => CustomerInvoiceByCustomerIdResponse[]>('POST', '/customer/invoices'),
};

export const invoiceProjectBaseController = {
  queryProjectSwitchByIds: op<(request: { companyInfoIds: Id[] }) => InvoiceProjectSwitchSupportVO[]>('POST', '/account/invoice/switch'),
  findAllInvoiceProject: op<(companyInfoId: Id) => InvoiceProjectListVO[]>('GET', '/account/invoiceProjects/{companyInfoId}'),
};
