/** Values that live for the whole run and that pages read and write. */
export const globals = {
  /** Bearer token of the logged-in customer; empty for a visitor. */
  token: '',
  /** Of the logged-in customer; empty for a visitor. `customer:changed` tells of every change. */
  customerId: '',
  /** The shop must be visited logged in. */
  needLogin: false,
  /** "1" or "0" as the back-end last answered; empty when unknown. */
  isDistributor: '' as '' | '0' | '1',
  /** Route name of the page on top, as far as moves by name tell. */
  currentRouteName: '',
  /** Whether text inputs may focus themselves when they appear. */
  keyBoardShow: false,
};
