import { render, screen } from '@testing-library/react-native';

import { Calendar } from './calendar';

afterEach(() => jest.useRealTimers());

test.each([
  ['2026-11-09', 6, 30],
  ['2027-02-09', 0, 28],
  ['2028-02-09', 1, 29],
])('the month of %s begins after %i empty places and has %i days', (today, blanks, days) => {
  jest.useFakeTimers({ now: new Date(`${today}T12:00:00`) });
  render(<Calendar signed={[5]} points={null} />);
  const grid = screen.toJSON() as unknown as { children: { children: unknown[] | null }[] };
  expect(grid.children.filter(({ children }) => !children)).toHaveLength(blanks);
  expect(screen.getAllByLabelText(/^\d+日/)).toHaveLength(days);
  expect(screen.getByLabelText('5日已签')).toBeTruthy();
});
