import { NavigationContext } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';

import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import UserStore from '.';

test('goods given up on its own page is gone on the way back', async () => {
  Object.assign(globals, { token: 'T', customerId: 'C1' });
  const heard: Record<string, (() => void)[]> = {};
  const addListener = (event: string, listener: () => void) => {
    (heard[event] ??= []).push(listener);
    return () => undefined;
  };
  let isOnTop = true;
  const turn = (event: 'blur' | 'focus') =>
    act(async () => {
      isOnTop = event === 'focus';
      heard[event]!.forEach((tell) => tell());
    });
  const kept = (...names: string[]) => ({
    context: { goodsInfos: { first: true, totalElements: names.length, content: names.map((name) => ({ goodsInfoId: name, goodsInfoName: name })) } },
  });
  const answers: Record<string, object> = { 'POST /goods/goodsFollows': kept('C30', 'C40') };
  fakeBackEnd(answers);

  render(
    <NavigationContext value={{ isFocused: () => isOnTop, addListener } as never}>
      <UserStore />
    </NavigationContext>,
  );
  expect(await screen.findByText('我的收藏 2')).toBeTruthy();
  await turn('blur');
  answers['POST /goods/goodsFollows'] = kept('C40');
  await turn('focus');
  expect(await screen.findByText('我的收藏 1')).toBeTruthy();
  expect(screen.queryByText('C30')).toBeNull();
});
