/*
 * Runs `usePopups` and `setModalShow` against a fake back end to check which popup is shown, which
 * is passed over and which id comes next. What has been shown is remembered in AsyncStorage, so
 * that is cleared before each test but kept within one, which lets a test play a second visit to
 * the same page.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { act, renderHook, waitFor } from '@testing-library/react-native';

import { popupPages, type Popup } from '../../api/popup';
import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import { setModalShow, usePopups } from './popups';

const popup = (popupId: number, more: Partial<Popup> = {}): Popup => ({
  popupId,
  popupStatus: 1,
  launchFrequency: 'once',
  popupUrl: `p${popupId}.png`,
  ...more,
});
const serve = (...popupAdministrationVOS: Popup[]) =>
  fakeBackEnd({
    'POST /popup_administration/page_management_popup_administration': { context: { popupAdministrationVOS } },
  });

beforeEach(() => AsyncStorage.clear());
afterEach(() => jest.useRealTimers());

test('a page shows its popups one after the other, each once per device', async () => {
  // Popup 1 is switched off, so the search passes over it and stops at 2, naming 3 as the next.
  const sent = serve(popup(1, { popupStatus: 0 }), popup(2, { jumpPage: '{"linkKey":"goodsList","info":{"skuId":"s"}}' }), popup(3));
  const moves: object[] = [];
  msg.on('router: goToNext', (move) => moves.push(move));

  const { result, unmount } = renderHook(() => usePopups('shoppingIndex'));
  await waitFor(() => expect(result.current).toMatchObject({ isModalFlag: true, imgUrl: 'p2.png', nextPopupId: 3 }));
  result.current.link();
  expect(moves).toEqual([{ routeName: 'GoodsDetail', skuId: 's' }]);
  // The quotes belong to the key, which is the page and the id put through `JSON.stringify`.
  expect(await AsyncStorage.getItem('"shoppingIndex2"')).toBe('true');

  act(() => result.current.handleClose(result.current.nextPopupId));
  expect(result.current.isModalFlag).toBe(false);
  await waitFor(() => expect(result.current).toMatchObject({ isModalFlag: true, imgUrl: 'p3.png', nextPopupId: '' }));
  unmount();

  sent.length = 0;
  const again = renderHook(() => usePopups('shoppingIndex'));
  // Popups 2 and 3 are now both marked as shown, so the search runs to the end of the list. It
  // returns the last popup's picture with the flag off, after a single request.
  await waitFor(() => expect(again.result.current.imgUrl).toBe('p3.png'));
  expect(again.result.current.isModalFlag).toBe(false);
  expect(sent).toHaveLength(1);
});

test('a page that takes the first popup alone asks for no other', async () => {
  serve(popup(1, { popupStatus: 0 }), popup(2));
  const { result } = renderHook(() => usePopups('groupChannel', true));
  await waitFor(() => expect(result.current).toMatchObject({ isModalFlag: false, imgUrl: 'p1.png', nextPopupId: '' }));
});

test('a list that names a popup twice comes to an end', async () => {
  const off = { popupStatus: 0 };
  // From 1 the next different id is 2; from 2 it is 1 again, which has been asked already, so the
  // search ends at 2.
  serve(popup(1, off), popup(1, off), popup(2, off), popup(1, off));
  const { result } = renderHook(() => usePopups('memberCenter'));
  await waitFor(() => expect(result.current).toMatchObject({ isModalFlag: false, imgUrl: 'p2.png', nextPopupId: '' }));
});

test('a page left before its popup came does not use the popup up', async () => {
  serve(popup(1));
  // Unmounting sets `left` before the list arrives, so the loop in `findPopup` never starts and
  // nothing is stored.
  renderHook(() => usePopups('integralMall')).unmount();
  // Another page, opened later, has its popup: by now the first one would have taken its own.
  for (const page of ['flashSale', 'pointsMall'] as const) {
    const { result } = renderHook(() => usePopups(popupPages[page]));
    await waitFor(() => expect(result.current).toMatchObject({ isModalFlag: true, imgUrl: 'p1.png' }));
  }
});

test('a popup with a number of days comes again when they are over', async () => {
  jest.useFakeTimers();
  const shows = async (launchFrequency: string) =>
    (await setModalShow([popup(1, { launchFrequency })], 'shoppingCart', 1)).showFlag;
  // The part after the first comma is the number of days, here 2.
  expect(await shows('x,2')).toBe(true);
  jest.setSystemTime(Date.now() + 1.9 * 86_400_000);
  expect(await shows('x,2')).toBe(false);
  // Looking does not start the days anew.
  jest.setSystemTime(Date.now() + 0.2 * 86_400_000);
  // By now 2.1 days have passed since the first showing, as the refusal at 1.9 left the stored
  // time alone.
  expect(await shows('x,2')).toBe(true);
  jest.setSystemTime(Date.now() + 99 * 86_400_000);
  // Without a number after the comma the days are NaN, and a popup once shown stays away however
  // long it has been.
  expect(await shows('x,')).toBe(false);
  expect(await shows('x')).toBe(false);
});
