import { NavigationContext } from '@react-navigation/native';
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { fakeBackEnd } from '../../core/fake-back-end';
import UserEmail from '.';

const navigation = { isFocused: () => true, addListener: () => () => {} } as never;

test('an address is stored without the blanks and marks that were pasted along', async () => {
  const sent = fakeBackEnd({ 'GET /customer/emailList/': { context: [] }, 'POST /customer/email/': {} });
  render(
    <NavigationContext value={navigation}>
      <UserEmail />
    </NavigationContext>,
  );
  fireEvent.press(await screen.findByText('新增财务邮箱'));
  fireEvent.changeText(screen.getByLabelText('输入邮箱账号'), '\u200bfinance@hengxin.com ');
  fireEvent.press(screen.getByText('确定'));
  await waitFor(() => expect(sent.find(({ to }) => to.startsWith('POST'))?.body).toMatchObject({ emailAddress: 'finance@hengxin.com' }));
});
