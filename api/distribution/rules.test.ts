/*
 * Checks that `matterPictures` splits type 0 at commas and parses type 1 as JSON, with text that
 * is not JSON giving no pictures.
 */
import { matterPictures } from './rules';

test.each([
  [0, 'a.png,b.png', [{ imgSrc: 'a.png' }, { imgSrc: 'b.png' }]],
  [0, '', []],
  [1, '[{"imgSrc":"a.png","linkSrc":"code.png"}]', [{ imgSrc: 'a.png', linkSrc: 'code.png' }]],
  [1, 'a.png', []],
] as const)('a material of type %s with %s', (matterType, matter, pictures) => {
  expect(matterPictures({ matterType, matter })).toEqual(pictures);
});
