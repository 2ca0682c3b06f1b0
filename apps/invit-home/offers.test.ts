import { bannerOf, posterOf, usable } from './offers';

const pictures = { inviteImg: 'invite', inviteDesc: 'rules', inviteRecruitImg: 'recruit', recruitDesc: 'terms', inviteShareImg: 'invite poster', recruitShareImg: 'recruit poster' };

test.each([
  ['closed', { openFlag: 0, inviteFlag: 1, applyFlag: 1, applyType: 1 }, false, [undefined, undefined]],
  ['both, for a buyer', { openFlag: 1, inviteFlag: 1, applyFlag: 1, applyType: 1 }, false, ['recruit', 'invite poster']],
  ['both, for a distributor', { openFlag: 1, inviteFlag: 1, applyFlag: 1, applyType: 1 }, true, ['invite', 'invite poster']],
  ['invitations alone', { openFlag: 1, inviteFlag: 1, applyFlag: 0, applyType: 0 }, false, ['invite', 'invite poster']],
  ['recruitment alone', { openFlag: 1, inviteFlag: 0, applyFlag: 1, applyType: 1 }, false, ['recruit', 'recruit poster']],
  ['recruitment alone, for a distributor', { openFlag: 1, inviteFlag: 0, applyFlag: 1, applyType: 1 }, true, [undefined, undefined]],
  ['recruitment by gift bag', { openFlag: 1, inviteFlag: 0, applyFlag: 1, applyType: 0 }, false, [undefined, undefined]],
])('%s', (_, flags, isDistributor, expected) => {
  const short = { ...flags, shopOpenFlag: 1 };
  const setting = usable({ ...short, ...pictures }, isDistributor);
  expect([bannerOf(short, setting, isDistributor).picture, posterOf(setting, isDistributor)]).toEqual(expected);
});
