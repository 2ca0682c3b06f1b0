import { render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { Carousel } from './carousel';

test('a slide that cannot be drawn takes none of the others along', () => {
  jest.spyOn(console, 'error').mockReturnValue();
  const slides = [{ name: 'a' }, {}, { name: 'c' }] as { name: string }[];
  render(<Carousel data={slides} itemSize={100} renderItem={({ name }) => <Text>{name.toUpperCase()}</Text>} />);
  expect(screen.getAllByText(/[A-C]/).map(({ props }) => props.children as string)).toEqual(['A', 'C']);
});
