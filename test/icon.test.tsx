import { render, screen } from '@testing-library/react-native';
import React from 'react';
import codes from '@/assets/icons.json';
import { Icon } from '@/components/base/Icon';

const glyph = (code: string) => String.fromCodePoint(parseInt(code, 16));

test('an icon whose name the set lacks shows the fallback, not the glyph before it', () => {
  render(<Icon name="search" />);
  expect(screen.toJSON()).toHaveProperty('children', [glyph(codes.search)]);
  screen.rerender(<Icon name="no such icon" />);
  expect(screen.toJSON()).toHaveProperty('children', [glyph(codes['logo-kolta'])]);
  screen.rerender(<Icon />);
  expect(screen.toJSON()).toHaveProperty('children', [glyph(codes['logo-kolta'])]);
});

test('a set without the fallback shows a grey box', () => {
  render(<Icon type="other" name="search" />);
  expect(screen.toJSON()).toMatchObject({ children: null, props: { style: { width: 18, height: 18, backgroundColor: '#999999' } } });
});
