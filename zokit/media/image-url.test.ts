import { config } from '../../core/config';
import { resizeUrl } from './image-url';

const imageServer = 'https://img.cn/';

test.each([
  [{ src: 'goods/a.png', width: 100 }, 'https://img.cn/goods/a.png?x-oss-process=image/resize,w_100/sharpen,100'],
  [{ src: 'http://x.cn/a.png', width: 100.4, devicePixelRatio: 2 }, 'http://x.cn/a.png?x-oss-process=image/resize,w_200/sharpen,100'],
  [{ src: '//x.cn/a.png', width: 100 }, 'https://x.cn/a.png?x-oss-process=image/resize,w_100/sharpen,100'],
  [{ src: 'http://x.cn/a.png@1x@200w' }, 'http://x.cn/a.png@1x?x-oss-process=image/resize,w_960/sharpen,100'],
  [{ src: 'http://x.cn/a.png', width: '50%' }, 'http://x.cn/a.png?x-oss-process=image/resize,w_50/sharpen,100'],
  [{ src: 'http://x.cn/a.png', height: 80 }, 'http://x.cn/a.png?x-oss-process=image/resize/sharpen,100'],
  [{ src: 'http://x.cn/a.png', width: 0, height: '' }, 'http://x.cn/a.png?x-oss-process=image/resize,w_960/sharpen,100'],
  [{ src: 'http://x.cn/a.png', width: 'auto' }, 'http://x.cn/a.png?x-oss-process=image/resize/sharpen,100'],
  [{ src: 'http://x.cn/a.png?sign=1@2', width: 100 }, 'http://x.cn/a.png?sign=1@2'],
  [{ src: 'data:image/png;base64,AA', width: 100 }, 'data:image/png;base64,AA'],
  [{ src: undefined, width: 100 }, ''],
])('%j is asked for as %s', (request, address) => {
  expect(resizeUrl({ imageServer, ...request })).toBe(address);
});

test('a client for the stores loads pictures by https alone', () => {
  jest.replaceProperty(config, 'BFF_HOST', 'https://shop.cn/bff');
  expect(['http://x.cn/a.png?sign=1', 'https://x.cn/a.png?sign=1'].map((src) => resizeUrl({ src }))).toEqual(Array(2).fill('https://x.cn/a.png?sign=1'));
});
