import { render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import type { ReactTestRendererJSON } from 'react-test-renderer';

import { MarketingLabel } from './marketing-label';
import { Price, SplitPrice } from './price';

type Drawn = ReactTestRendererJSON | string | readonly Drawn[] | null;

const textOf = (node: Drawn): string => {
  if (node === null || typeof node === 'string') return node ?? '';
  return 'map' in node ? node.map(textOf).join('') : textOf(node.children as Drawn);
};

test.each<[string, ReactElement]>([
  ['￥12.34', <Price price={12.349} />],
  ['￥0.00', <Price />],
  ['￥0.00', <Price price={0} linePrice={0} />],
  ['￥9.00￥12.50', <Price price={9} linePrice={12.509} />],
  ['价格面议', <Price price="价格面议" />],
  ['100积分', <Price price={0} buyPoint={100} />],
  ['100积分', <Price price="价格面议" buyPoint={100} />],
  ['100积分+￥5.00', <Price price={5} buyPoint={100} />],
  ['￥12.34', <SplitPrice price={12.349} />],
  ['￥7.00', <SplitPrice price="7" buyPoint={0} />],
  ['￥0.00', <SplitPrice />],
  ['价格面议', <SplitPrice price="价格面议" />],
  ['100积分 ', <SplitPrice price={0} buyPoint={100} />],
  ['100积分 +￥5.00', <SplitPrice price={5} buyPoint={100} />],
  ['满减', <MarketingLabel marketingLabels={[{ marketingId: 1, marketingType: 0 }]} grouponLabel={[]} />],
  ['', <MarketingLabel marketingLabels={[{ marketingId: 1, marketingType: 4 }]} />],
])('"%s"', (text, element) => {
  render(element);
  expect(textOf(screen.toJSON() as Drawn)).toBe(text);
});
