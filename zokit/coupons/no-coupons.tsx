import { ZOEmpty } from '../page/empty';

/** In place of a list of coupons. */
export const NoCoupons = () => <ZOEmpty emptyImg="ticket-outline" desc="啊哦，什么券都没有~" />;
