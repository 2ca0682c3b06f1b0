/*
 * Pins the fallbacks for evaluations: hidden authors, and full marks where a value is missing.
 */
import { evaluationAuthor, praiseRate, storeScores } from './rules';

// Name and picture are both given, so that leaking either fails the test; a missing flag counts as
// anonymous.
test('an anonymous author stays so, whatever the record holds', () => {
  const author = { customerName: '13800000000', headimgurl: 'a.png' };
  expect(evaluationAuthor({ ...author, isAnonymous: 1 })).toEqual({ name: '匿名' });
  expect(evaluationAuthor(author)).toEqual({ name: '匿名' });
  expect(evaluationAuthor({ ...author, isAnonymous: 0 })).toEqual({ name: '13800000000', picture: 'a.png' });
});

test('full marks for what nobody has evaluated', () => {
  // The text '0' is truthy and survives `||`, whereas '' becomes '100'.
  expect([undefined, {}, { praise: '' }, { praise: '0' }].map(praiseRate)).toEqual(['100', '100', '100', '0']);
  expect(storeScores(null)).toEqual({ composite: '5.00', goods: '5.00', service: '5.00', logistics: '5.00' });
  // Zero is a real score, which `??` keeps.
  expect(storeScores({ sumCompositeScore: 4.5, sumLogisticsScoreScore: 0 })).toMatchObject({ composite: '4.50', goods: '5.00', logistics: '0.00' });
  // Some back-ends write decimals as text.
  expect(storeScores({ sumCompositeScore: '4.5' as never }).composite).toBe('4.50');
});
