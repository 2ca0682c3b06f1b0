import type {
  ChangeMobile,
  CompletionReward,
  CustomerBaseInfoResponse,
  CustomerCenterResponse,
  CustomerSafeResponse,
  CustomerVO,
  VerifyMobile,
} from '../../../api/customers/records';
import { hasToldAll } from '../../../api/customers/rules';
import type { EnterpriseInfoVO, ForgottenCode, ForgottenCodeRequest, NewPassword } from '../../../api/login/records';
import { refusal, setInfo, type Company, type Customer } from '../../customers';
import { plain } from '../../form';
import { accountOf, detailOf, pictureOf } from '../../login-record';
import { anyone, buyer, type Area, type Paths } from '../../route';
import { State } from '../../state';
import { addGrowth } from '../membership/growth';
import { growthOf, levelOf } from '../membership/levels';
import { payLock } from '../pay-password/lock';
import { points, pointsFor } from '../points/ledger';
import { checkPassword, refuseTaken } from '../register';

/** For telling all about oneself, once. */
const reward = { growthValue: 20, point: 50 };
const rewarded = new State((_: Customer) => false);

const companyOf = ({ company }: Customer): Company => {
  if (!company) throw refusal('您还不是企业会员');
  return company;
};

/** What logged-in customers see and change of their own account, and the way back in without the password. */
const paths: Paths = {
  'GET /customer/customerCenter': buyer(({ shop, customer }): CustomerCenterResponse => {
    const { customerId, account: customerAccount, name: customerName, company } = customer;
    const { customerLevelName, rankBadgeImg } = levelOf(shop, customer);
    return {
      customerId,
      customerAccount,
      customerName,
      headImg: pictureOf(shop, customer),
      customerLevelName,
      rankBadgeImg,
      growthValue: growthOf(shop, customer),
      pointsAvailable: points.of(customer).balance,
      customerLabelList: company ? ['enterprise-customer'] : [],
    };
  }),
  'GET /customer/customerBase': buyer(
    ({ shop, customer }): CustomerBaseInfoResponse => ({
      ...customer.details,
      customerId: customer.customerId,
      customerAccount: customer.account,
      customerName: customer.name,
      headImg: pictureOf(shop, customer),
    }),
  ),
  'PUT /customer/customerBase': buyer<CustomerBaseInfoResponse>(({ customer, body }) => {
    setInfo(customer, body);
    if (rewarded.of(customer) || !hasToldAll(customer.details)) return;
    rewarded.set(customer, true);
    points.of(customer).add(pointsFor.personalData, reward.point);
    addGrowth(customer, pointsFor.personalData, reward.growthValue);
  }),
  'GET /customer/getGrowthValueAndPoint': buyer(({ customer }): CompletionReward => {
    const isOffered = !rewarded.of(customer);
    return { ...reward, growthFlag: isOffered, pointFlag: isOffered };
  }),
  'GET /customer/getLoginCustomerInfo': buyer(({ customer }): CustomerVO => ({
    ...accountOf(customer),
    ...payLock(customer),
    customerDetail: detailOf(customer),
  })),
  'GET /enterpriseInfo': buyer(({ customer }): { enterpriseInfoVO: EnterpriseInfoVO } => ({ enterpriseInfoVO: companyOf(customer).info })),
  /** The rest of it was checked when the company registered. */
  'PUT /enterpriseInfo': buyer<EnterpriseInfoVO>(({ customer, body }) => {
    Object.assign(companyOf(customer).info, plain(body, { businessEmployeeNum: 0, businessIndustryType: 0 }));
  }),
  'GET /customer/customerMobile': buyer(({ customer }): CustomerSafeResponse => ({ customerAccount: customer.account })),

  'POST /customer/customerVerified/:phone': buyer(({ shop, customer, params }) => {
    if (params.phone !== customer.account) throw refusal('该手机号不是您绑定的手机号');
    shop.sms.send(customer.account, 'old number');
  }),
  /** Answers the proof that the change of the number asks for. */
  'POST /customer/oldMobileCode': buyer<VerifyMobile>(({ shop, customer, body }): string => {
    shop.sms.check(customer.account, 'old number', body.verifyCode);
    return shop.customers.numberProofs.issue(customer.customerId);
  }),
  'POST /customer/newCustomerVerified/:phone': buyer(({ shop, params }) => {
    refuseTaken(shop, params.phone!);
    shop.sms.send(params.phone!, 'new number');
  }),
  'POST /customer/newMobileCode': buyer<ChangeMobile>(({ shop, customer, body }) => {
    const { numberProofs } = shop.customers;
    if (numberProofs.find(String(body.oldVerifyCode)) !== customer.customerId) throw refusal('请先验证原手机号');
    refuseTaken(shop, body.customerAccount);
    shop.sms.spend(body.customerAccount, 'new number', body.verifyCode);
    numberProofs.revoke(customer.customerId);
    customer.account = body.customerAccount;
    shop.customers.endSessions(customer);
  }),

  'POST /checkSmsByForgot': anyone<ForgottenCodeRequest>(({ shop, body }) => {
    if (!shop.customers.byAccount(body.customerAccount)) throw refusal('该手机号尚未注册');
    shop.sms.send(body.customerAccount, 'password');
  }),
  'POST /validateSmsByForgot': anyone<ForgottenCode>(({ shop, body }): string => {
    shop.sms.check(body.customerAccount, 'password', body.verifyCode);
    return shop.customers.byAccount(body.customerAccount)!.customerId;
  }),
  'POST /passwordByForgot': anyone<NewPassword>(({ shop, body }) => {
    const customer = shop.customers.byId(body.customerId);
    if (!customer) throw refusal('请先验证手机号');
    checkPassword(body.customerPassword);
    shop.sms.spend(customer.account, 'password', body.verifyCode);
    shop.customers.setPassword(customer, body.customerPassword);
  }),
};

export default { paths } satisfies Area;
