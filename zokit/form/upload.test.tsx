/*
 * Runs the upload against a fake back end and checks which tips and callbacks come, and in what
 * order. The first tests call `uploadPicture` directly and compare the shared log `heard`; those
 * on a slow line also move fake timers; the last ones press the rendered control, with the picker
 * replaced by a spy.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Alert } from 'react-native';

import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import * as filePicker from '../../platform/file-picker';
import type { PickedFile } from '../../platform/file-picker';
import * as permissions from '../../platform/permissions';
import { ZoUpload, uploadPicture } from './upload';

const PATH = 'POST /common/uploadResource?resourceType=IMAGE';
/**
 * Emptied through its length and not replaced, because the listener and the callbacks hold on to
 * this one array.
 */
const heard: string[] = [];
msg.on('app:tip', (text) => void heard.push(text));

const callbacks = {
  beforeUpload: async () => void heard.push('before'),
  onChange: (address: string) => void heard.push(`stored ${address}`),
  onFail: () => void heard.push('failed'),
};
/**
 * A case can override the default address, as `file` is spread after it; `{}` stands for a good
 * photo named IMG_1.JPG.
 */
const upload = async (file: PickedFile) => {
  heard.length = 0;
  await uploadPicture({ uri: 'file:///images/IMG_1.JPG', ...file }, () => callbacks);
  return heard;
};

test.each<[string, PickedFile, string]>([
  ['no picture', { notImage: true, uri: '' }, '图片格式有误,请重新选择!'],
  ['nothing picked', { uri: '', fileName: 'a.bmp' }, '您已取消上传图片'],
  ['another format', { fileName: 'a.bmp', fileSize: 9e9 }, '图片格式不正确'],
  ['no extension', { uri: 'file:///a.b/photo' }, '图片格式不正确'],
])('%s is refused before the form hears of it', async (_, file, tip) => {
  const sent = fakeBackEnd({});
  expect(await upload(file)).toEqual([tip]);
  expect(sent).toEqual([]);
});

// 5,242,879 bytes is one below 5 * 1024 * 1024, so the picture still goes out. The last dot
// separates the extension, and nothing but the extension is put in lower case.
test.each<[string, PickedFile, string]>([
  ['its own name', { fileName: 'My.Photo.PNG', fileSize: 5_242_879 }, 'My.Photo.png'],
  ['the end of its address', {}, 'IMG_1.jpg'],
])('a picture is sent under %s', async (_, file, name) => {
  const append = jest.spyOn(FormData.prototype, 'append');
  fakeBackEnd({ [PATH]: { context: ['http://x.cn/1.png'] } });
  expect(await upload(file)).toEqual(['before', '正在上传请稍后...', '上传成功!', 'stored http://x.cn/1.png']);
  expect(append.mock.lastCall).toEqual(['uploadFile', { uri: 'file:///images/IMG_1.JPG', name, type: 'image/jpeg' }]);
});

// Whatever the reason, 'failed' has to follow 'before', or a form that blocked its button would
// stay blocked.
test.each([
  ['refused', { [PATH]: { code: 'K-1' } }, ['上传失败']],
  ['unreachable', {}, ['上传失败']],
  ['stored nowhere', { [PATH]: { context: [] } }, ['上传失败']],
  // `Fetch` has shown it already.
  ['an error', { [PATH]: { status: 500, code: 'K-1', message: '系统异常' } }, ['系统异常']],
])('a form can go on after an upload that was %s', async (_, answers, tips) => {
  fakeBackEnd(answers);
  expect(await upload({})).toEqual(['before', '正在上传请稍后...', ...tips, 'failed']);
});

// Exactly 5 * 1024 * 1024 bytes is already too much. The size is looked at after `beforeUpload`,
// so unlike a wrong format this ends with 'failed'.
test('what is still too large once it was drawn anew is not sent', async () => {
  const sent = fakeBackEnd({});
  expect(await upload({ fileSize: 5_242_880 })).toEqual(['before', '正在上传请稍后...', '图片尺寸过大，请重新上传，不能超过5M', 'failed']);
  expect(sent).toEqual([]);
});

describe('on a slow line', () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());
  // The upload is started without awaiting it, since it can't end before the timers move on.
  // `seconds` has to cover the timeouts of all tries that get no answer.
  const send = async (file: PickedFile, seconds: number) => {
    // Spying again on a method gives back the existing spy, so calls of earlier tests are cleared
    // first.
    const append = jest.spyOn(FormData.prototype, 'append').mockClear();
    const done = upload(file);
    await jest.advanceTimersByTimeAsync(seconds * 1000);
    return [await done, append.mock.calls.map(([, part]) => (part as unknown as { uri: string }).uri)];
  };

  test('a photo is sent smaller each time, and never as the camera has stored it', async () => {
    // Each copy bears the side asked for as its address, which makes the sizes readable from what
    // was sent. With 2560 bytes it is larger than the original's 100, yet a photo's copy is used
    // all the same.
    const drawn = jest.spyOn(filePicker, 'drawCopy').mockImplementation(async (_, longest) => ({ uri: `${longest}`, fileSize: longest }));
    let tries = 0;
    // The first two requests never get an answer; the third one does.
    fakeBackEnd({ [PATH]: () => ((tries += 1) < 3 ? new Promise(() => {}) : { context: ['http://x.cn/1.png'] }) });
    const [told, sent] = await send({ fileName: 'IMG_1.HEIC', fileSize: 100 }, 30);
    expect([told, sent]).toEqual([['before', '正在上传请稍后...', '上传成功!', 'stored http://x.cn/1.png'], ['2560', '1600', '1280']]);
    drawn.mockRestore();
  });

  test('what can’t be made smaller is given up after one try', async () => {
    fakeBackEnd({ [PATH]: () => new Promise(() => {}) });
    // A GIF comes back from `prepare` as the same object, which ends the loop in its second round.
    const [told, sent] = await send({ uri: 'file:///a.gif' }, 15);
    expect([told, sent]).toEqual([['before', '正在上传请稍后...', '网络超时', 'failed'], ['file:///a.gif']]);
  });
});

describe('the control', () => {
  const press = (name: string) =>
    act(async () => {
      fireEvent.press(screen.getByText(name));
      // Must be longer than the 300 ms that `choose` waits on iOS for the sheet to go away.
      await new Promise((resolve) => setTimeout(resolve, 350));
    });
  // The first press opens the sheet. The button shows this text just with `customStyle`, so the
  // tests here render it that way.
  const choose = async (source: string) => {
    await press('上传图片');
    await press(source);
  };
  afterEach(() => jest.restoreAllMocks());

  test('explains a refused camera, and still opens the album, which takes no permission', async () => {
    const asked = jest.spyOn(permissions, 'firstRefused').mockResolvedValue('camera');
    const explained = jest.spyOn(Alert, 'alert').mockImplementation();
    const picked = jest.spyOn(filePicker, 'pickPicture').mockResolvedValue({});
    render(<ZoUpload customStyle />);
    await choose('拍照');
    expect([explained.mock.lastCall?.[1], picked.mock.calls]).toEqual(['暂时无法获取到相机授权', []]);
    await choose('我的相册');
    // The permission count stays at 1 after the album was chosen, and the picker has run for the
    // album alone.
    expect([asked.mock.calls.length, picked.mock.calls]).toEqual([1, [['album']]]);
  });

  test('has the form wait while a phone still fetches the photo, and go on when there is none', async () => {
    let fetched = (_: PickedFile) => {};
    // The promise is made right here, so `fetched` already holds its `resolve` when the control
    // asks for a picture.
    jest.spyOn(filePicker, 'pickPicture').mockReturnValue(new Promise((resolve) => (fetched = resolve)));
    render(<ZoUpload customStyle {...callbacks} />);
    heard.length = 0;
    await choose('我的相册');
    expect(heard).toEqual(['before']);
    await act(async () => fetched({}));
    // An empty file is refused by `uploadPicture`, which answers false; `choose` then calls
    // `onFail` itself.
    expect(heard).toEqual(['before', '您已取消上传图片', 'failed']);
  });

  test('of a form with one picture keeps to the last good choice', async () => {
    // Holds the `resolve` of each request in the order sent, so the test can answer them in
    // another order.
    const answers: ((answer: object) => void)[] = [];
    fakeBackEnd({ [PATH]: () => new Promise((resolve) => answers.push(resolve)) });
    const picked = jest.spyOn(filePicker, 'pickPicture');
    const onChange = jest.fn();
    render(<ZoUpload customStyle isSingle onChange={onChange} />);
    // The slow picture becomes choice 1 and the next one choice 2. The film is refused before it
    // gets a number, so choice 2 remains the last.
    for (const uri of ['file:///slow.jpg', 'file:///last.jpg', 'file:///film.bmp']) {
      picked.mockResolvedValueOnce({ uri });
      await choose('我的相册');
    }
    // The later request is answered first. When the earlier one follows, its number 1 no longer
    // equals 2, and its address is dropped.
    await act(async () => [1, 0].forEach((place) => answers[place]!({ context: [`http://x.cn/${place}.jpg`] })));
    expect(onChange.mock.calls).toEqual([['http://x.cn/1.jpg']]);
  });
});
