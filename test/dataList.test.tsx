import { render, screen } from '@testing-library/react-native';
import React from 'react';
import { Text } from 'react-native';
import { KtDataList } from '@/components/list/KtDataList';

test('a row that is gone stands there no more, also where several share an id', () => {
  const draw = (names: string[]) => (
    <KtDataList data={names.map((name) => ({ id: name[0], name }))} renderItem={({ item }) => <Text>{item.name}</Text>} />
  );
  render(draw(['A1', 'A2', 'B1', 'A3']));
  screen.rerender(draw(['A2', 'B1', 'A3']));
  // Queries look at what React knows of. What it has forgotten can still be seen.
  const seen = JSON.stringify(screen.toJSON(), (name, value) => (name === 'props' ? undefined : value));
  expect(seen.match(/[AB]\d/g)).toEqual(['A2', 'B1', 'A3']);
});
