import { matterType, type DistributionGoodsMatterVO } from '../../api/distribution/performance';
import { config } from '../../core/config';
import { fakeBackEnd } from '../../core/fake-back-end';
import { Fetch } from '../../core/fetch';
import { msg } from '../../core/msg';
import { Visit } from '../../core/visit';
import { initialSharing, materialSharing, type SharingState } from './sharing';

const mockDownload = jest.fn<Promise<void>, [string]>();
const mockCopy = jest.fn<Promise<boolean>, [string]>();
const mockShare = jest.fn<void, [object, (outcome: unknown) => void]>();
let mockRefused: string | undefined;
jest.mock('../../platform/album', () => ({ downloadToAlbum: (address: string) => mockDownload(address) }));
jest.mock('../../platform/clipboard', () => ({ copyText: (text: string) => mockCopy(text) }));
jest.mock('../../platform/picture-share', () => ({ PictureShare: { share: (...args: Parameters<typeof mockShare>) => mockShare(...args) } }));
jest.mock('../../platform/permissions', () => ({ firstRefused: async () => mockRefused }));

const goods: DistributionGoodsMatterVO = { id: 'M1', matterType: matterType.goods, matter: 'a.png,gone.png,c.png', recommend: '文案' };
const tips: unknown[] = [];
msg.on('app:tip', (tip) => void tips.push(tip));

let sent: ReturnType<typeof fakeBackEnd>;
let state: SharingState;
let visit: Visit;
let sharing: ReturnType<typeof materialSharing>;

beforeEach(() => {
  sent = fakeBackEnd({ 'POST /count': {} });
  mockDownload.mockReset().mockImplementation(async (address) => {
    if (address.startsWith('gone')) throw new Error('404');
  });
  mockCopy.mockReset().mockResolvedValue(true);
  mockRefused = undefined;
  tips.length = 0;
  state = initialSharing;
  visit = new Visit();
  const countShare = (id: string) => Fetch('/count', { method: 'POST', body: JSON.stringify({ id }) });
  const set = (fields: Partial<SharingState>) => void (state = { ...state, ...fields });
  sharing = materialSharing({ ...visit, state: () => state, set, countShare, chooseForFriend: '请选择要分享的图片' });
});

const saves = (...outcomes: boolean[]) => outcomes.map((isSaved) => () => (isSaved ? Promise.resolve() : Promise.reject(new Error('404'))));

test.each([
  ['all', [true, true], true, ['文案已复制，图片已保存']],
  ['all, without the text', [true, true], false, ['图片已保存']],
  ['some', [true, false, true], true, ['文案已复制，2张图片已保存，1张保存失败']],
  ['none', [false], true, ['文案已复制，图片保存失败']],
])('tells once that %s of the pictures are saved', async (_, outcomes, isCopied, told) => {
  mockCopy.mockResolvedValue(isCopied);
  await sharing.saveMatter(goods, saves(...outcomes));
  expect(tips).toEqual(told);
  expect(sent).toHaveLength(1);
});

test('a post succeeds only once every chosen picture is in the album', async () => {
  await sharing.changeShare(goods, true);
  await sharing.shareToMoments();
  expect(state).toMatchObject({ shareVisible: true, momentSuccess: false });
  expect(tips).toEqual(['2张图片已保存，1张保存失败']);

  sharing.changeCheck(1, false);
  await sharing.shareToMoments();
  expect(state).toMatchObject({ shareVisible: false, momentSuccess: true });
  expect(mockDownload.mock.calls.slice(3)).toEqual([['a.png'], ['c.png']]);
});

test('an app from a store saves by https alone', async () => {
  jest.replaceProperty(config, 'BFF_HOST', 'https://shop.cn/bff');
  await sharing.changeShare({ ...goods, matter: 'http://x.cn/a.png' }, true);
  await sharing.shareToMoments();
  expect(mockDownload).toHaveBeenCalledWith('https://x.cn/a.png');
});

test.each<[string, () => void]>([
  ['closed', () => sharing.closeShare()],
  ['left behind', () => visit.cover()],
])('a share sheet that was %s meanwhile brings up nothing', async (_, leave) => {
  await sharing.changeShare({ ...goods, matter: 'a.png' }, true);
  const sharingOn = sharing.shareToMoments();
  leave();
  await sharingOn;
  expect(state.momentSuccess).toBe(false);
  expect(tips).toEqual(['图片已保存']);
});

test.each([
  [true, ['分享成功'], 1],
  [false, ['分享失败'], 0],
  ['left', [], 0],
  ['unavailable', ['当前版本暂不支持微信分享，请保存图片后分享'], 0],
])('pictures for a friend that came out as %s', async (outcome, told, counted) => {
  mockShare.mockImplementation((_, answer) => answer(outcome));
  await sharing.changeShare(goods, false);
  await sharing.shareToFriends();
  expect([tips, sent.length]).toEqual([told, counted]);
});

test('reads the pictures of each material in its own way', async () => {
  const promotion = { ...goods, matterType: matterType.promotion, matter: '[{"imgSrc":"b.png","linkSrc":"small.png"}]' };
  sharing.saveImageIndex(promotion, 0);
  expect(state.imageList).toEqual(['b.png']);
  await sharing.changeShare({ ...promotion, matter: '[{' }, false);
  expect(state.currentMatterList).toEqual([]);
  await sharing.shareToFriends();
  expect(tips).toEqual(['请选择要分享的图片']);
});
