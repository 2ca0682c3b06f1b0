import { leaseCosts } from './rules';

test.each([
  [{ actualVolume: 12, shiftPrice: 500, requireSkuItemList: [{ num: 8, price: 350 }] }, 4200, 4700],
  [{ requireSkuItemList: [{ num: 8, price: 350 }] }, 2800, 2800],
  [{ actualVolume: 12.3, requireSkuItemList: [{ price: 350.1 }] }, 4306.23, 4306.23],
  [{ actualVolume: 0.5, overTimePrice: 1, requireSkuItemList: [{ price: 0.01 }] }, 0.005, 1.01],
  [{ shiftPrice: 500 }, 0, 500],
  [{ actualVolume: '0' as never, requireSkuItemList: [{ num: 8, price: 350 }] }, 2800, 2800],
  [{}, 0, 0],
])('the costs of %j', (plan, volumePrice, total) => {
  expect(leaseCosts(plan)).toEqual({ volumePrice, total });
});
