/*
 * Hands what usePopups gives for the home page to the modal.
 */
import { popupPages } from '../../api/popup';
import { PopupAdModal } from '../../zokit/overlay/popup-ad';
import { usePopups } from '../../zokit/overlay/popups';

export const HomePopups = () => <PopupAdModal {...usePopups(popupPages.home)} />;
