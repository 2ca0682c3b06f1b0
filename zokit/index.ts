/*
 * The kit under its public names. Importing from here loads all of it: whatever the first page needs imports its
 * modules directly.
 */
import { Button as Base, LongButton, LongSimpleButton, SendButton, Submit } from './button';

export { cache } from '../core/cache';
export { config } from '../core/config';
export { Const } from '../core/const';
export { Fetch } from '../core/fetch';
export { getHashParam } from '../core/hash-param';
export { link } from '../core/link';
export { myPvUvStatis } from '../core/page-view';
export { noop } from '../core/quorra';
export * as _ from '../core/util';
export { FormRegexUtil, ValidConst } from '../core/valid';
export { VAS, VASConst } from '../core/vas';
export { ZOkit } from '../core/zo-kit';

export { AreaPicker } from './area/area-picker';
export { FindArea } from './area/find-area';
export { BusinessEmployeeNumPicker, BusinessIndustryPicker, FindBusiness, PhysiquePicker } from './business-profile';
export const Button = { default: Base, LongButton, LongSimpleButton, SendButton, Submit };
export { Check } from './check';
export { CountDown } from './count-down';
export { DatePicker } from './date-picker';
export { Alert, Confirm } from './dialog';
export { ZOEmpty } from './empty';
export { FormInput, FormItem, FormSelect, FormSelectBase, FormSelectReq } from './form';
export { Header } from './header';
export { HintBar } from './hint-bar';
export { ZOImage } from './image';
export { ZOImgPreview } from './image-preview';
export { ImgCode } from './img-code';
export { ZoListView } from './list-view';
export { Loading } from './loading';
export { ZoModal } from './modal';
export { AddCart, NumInput, NumInputDelay } from './num-input';
export { fetchModal, setModalShow } from './popups';
export { ProgressBar } from './progress-bar';
export { RadioBox, RadioHook } from './radio';
export { Rating } from './rating';
export { Tip } from './tip';
export { ZoUpload } from './upload';
export { ZOVideo } from './video';

export { ZOCouponLabel } from './biz/coupon-label';
export { ZOGrouponFooter, ZOIntegralFooter } from './biz/footers';
export { LevelTag } from './biz/level-tag';
export { GiftList, SkuList } from './biz/order-goods';
export { OrderWrapper } from './biz/order-wrapper';
export { Price } from './biz/price';
export { ossUtil, share, thirdLogin } from './biz/share';
export { ShareModal } from './biz/share-modal';
export { ZOGrouponChoose } from './goods-choose/groupon-choose';
export { ZORetailChoose } from './goods-choose/retail-choose';
export { ZOWholesaleChoose } from './goods-choose/wholesale-choose';
export { ZOLoginModal } from './login-modal';
