/*
 * The kit under its public names. Importing from here loads all of it: whatever the first page needs imports its
 * modules directly.
 */
import { Button as Base, LongButton, LongSimpleButton, SendButton, Submit } from './basic/button';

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

export { AreaPicker } from './form/area/area-picker';
export { FindArea } from './form/area/find-area';
export { BusinessEmployeeNumPicker, BusinessIndustryPicker, FindBusiness, PhysiquePicker } from './form/business-profile';
export const Button = { default: Base, LongButton, LongSimpleButton, SendButton, Submit };
export { Check } from './form/check';
export { CountDown } from './basic/count-down';
export { DatePicker } from './form/date-picker';
export { Alert, Confirm } from './overlay/dialog';
export { ZOEmpty } from './page/empty';
export { FormInput, FormItem, FormSelect, FormSelectBase, FormSelectReq } from './form/form';
export { Header } from './page/header';
export { HintBar } from './basic/hint-bar';
export { ZOImage } from './media/image';
export { ZOImgPreview } from './media/image-preview';
export { ImgCode } from './form/img-code';
export { ZoListView } from './list/list-view';
export { Loading } from './page/loading';
export { ZoModal } from './overlay/modal';
export { AddCart, NumInput, NumInputDelay } from './form/num-input';
export { fetchModal, setModalShow } from './overlay/popups';
export { ProgressBar } from './basic/progress-bar';
export { RadioBox, RadioHook } from './form/radio';
export { Rating } from './basic/rating';
export { Tip } from './overlay/tip';
export { ZoUpload } from './form/upload';
export { ZOVideo } from './media/video';

export { ZOCouponLabel } from './biz/coupon-label';
export { ZOGrouponFooter, ZOIntegralFooter } from './biz/footers';
export { LevelTag } from './biz/level-tag';
export { GiftList, SkuList } from './biz/order-goods';
export { OrderWrapper } from './biz/order-wrapper';
export { Price } from './biz/price';
export { ossUtil, share, thirdLogin } from './share/share';
export { ShareModal } from './share/share-modal';
export { ZOGrouponChoose } from './goods-choose/groupon-choose';
export { ZORetailChoose } from './goods-choose/retail-choose';
export { ZOWholesaleChoose } from './goods-choose/wholesale-choose';
export { ZOLoginModal } from './login-modal';
