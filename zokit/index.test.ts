import * as kit from '.';
import { isLoginOrNotOpen } from '../core/login-state';
import * as biz from './biz';
import { SendButton } from './basic/button';

// These need their native parts as soon as they are loaded.
jest.mock('expo-video', () => ({}));
jest.mock('react-native-webview', () => ({}));

const names = `Fetch config cache Const ZOkit VAS VASConst fetchModal setModalShow link _ getHashParam FormRegexUtil ValidConst
  myPvUvStatis ZoListView Loading Header Button Confirm Alert Tip Check RadioBox RadioHook ProgressBar NumInput NumInputDelay
  AddCart ZoModal FormInput FormItem FormSelect FormSelectBase FormSelectReq DatePicker CountDown Rating ZOEmpty HintBar ImgCode
  ZOImage ZOImgPreview ZoUpload ZOVideo AreaPicker FindArea PhysiquePicker BusinessIndustryPicker BusinessEmployeeNumPicker
  FindBusiness ZOWholesaleChoose LevelTag Price ZOCouponLabel ZORetailChoose ZOGrouponChoose ZOGrouponFooter ZOIntegralFooter
  OrderWrapper GiftList SkuList share thirdLogin ossUtil ShareModal ZOLoginModal noop`;
const bizNames = `GoodsNum MiniPurchase MarketingLabel SelfSalesLabel RegisterCoupon StoreClose UpdateModal StoreForbid VexorWebview
  GrouponSearch GrouponListItem evaluateWebapi postPurchase putPurchase delPurchase putSkuMarketingCache mergePurchase`;

test.each<[string, string, object]>([
  ['the kit', names, kit],
  ['the business kit', bizNames, biz],
])('%s offers every public name, and none that leads nowhere', (_, expected, index) => {
  expect(Object.entries(index).flatMap(([name, value]) => (value ? name : [])).sort()).toEqual(expected.split(/\s+/).sort());
});

test('a name of the index is the very thing of its module', () => {
  expect(kit.Button.SendButton).toBe(SendButton);
  expect(kit.ZOkit.isLoginOrNotOpen).toBe(isLoginOrNotOpen);
});
