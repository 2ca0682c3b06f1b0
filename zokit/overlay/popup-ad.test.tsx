/*
 * Checks that `PopupAdModal` shows its close button only after the picture's load event, and that
 * a picture error passes the next popup's id to `handleClose`.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Image } from 'react-native';

import { PopupAdModal } from './popup-ad';

test('a popup comes with its picture, or gives way to the next one', () => {
  const handleClose = jest.fn();
  render(<PopupAdModal isModalFlag imgUrl="/pic/a.png" nextPopupId={2} handleClose={handleClose} />);
  // Before loading, the picture is mounted hidden, without buttons.
  expect(screen.queryByRole('button', { name: '关闭' })).toBeNull();
  fireEvent(screen.UNSAFE_getByType(Image), 'load');
  screen.getByRole('button', { name: '关闭' });
  expect(handleClose).not.toHaveBeenCalled();
  fireEvent(screen.UNSAFE_getByType(Image), 'error');
  expect(handleClose).toHaveBeenCalledWith(2);
});
