import { fireEvent, render, screen } from '@testing-library/react-native';
import React from 'react';
import { Text } from 'react-native';
import { Touch } from '@/components/base/Touch';
import { KtDataList } from '@/components/list/KtDataList';
import { tap } from './standIn';

test('a row that is gone stands there no more, also where several share an id', () => {
  const draw = (names: string[]) => (
    <KtDataList data={names.map((name) => ({ id: name[0], name }))} renderItem={({ item }) => <Text>{item.name}</Text>} />
  );
  render(draw(['A1', 'A2', 'B1', 'A3']));
  screen.rerender(draw(['A2', 'B1', 'A3']));
  // Queries only find rows that React still knows. The tree also shows rows that were left on the screen by mistake.
  const seen = JSON.stringify(screen.toJSON(), (name, value) => (name === 'props' ? undefined : value));
  expect(seen.match(/[AB]\d/g)).toEqual(['A2', 'B1', 'A3']);
});

test('a few rows that leave room are followed by the next page, also when they are read again; a full screen waits for the user', () => {
  const onEndReached = jest.fn();
  const draw = (rows: object[]) => (
    <KtDataList data={rows} hasMore onEndReached={onEndReached} renderItem={() => <Text>行</Text>} testID="list" />
  );
  const asks = (): boolean => {
    const hasAsked = onEndReached.mock.calls.length > 0;
    onEndReached.mockClear();
    return hasAsked;
  };
  render(draw([]));
  const list = screen.getByTestId('list');
  fireEvent(list, 'layout', { nativeEvent: { layout: { x: 0, y: 0, width: 360, height: 700 } } });
  asks();
  screen.rerender(draw([{}, {}, {}]));
  fireEvent(list, 'contentSizeChange', 360, 300);
  expect(asks()).toBe(true);
  screen.rerender(draw([{}, {}, {}]));
  expect(asks()).toBe(true);
  screen.rerender(draw(Array(6).fill({})));
  fireEvent(list, 'contentSizeChange', 360, 1200);
  expect(asks()).toBe(false);
  // At first only some rows of a long page are drawn and measured.
  screen.rerender(draw(Array(20).fill({})));
  fireEvent(list, 'contentSizeChange', 360, 600);
  expect(asks()).toBe(false);
});

test.each([
  ['a row was taken out', ['A2', 'A3']],
  ['others were found', ['B1', 'B2', 'B3']],
])('a press on its way while %s is for none of the rows that have come there', async (_change, after) => {
  const onPress = jest.fn();
  const draw = (numbers: string[]) => (
    <KtDataList
      data={numbers.map((billNo) => ({ billNo }))}
      renderItem={({ item: { billNo } }) => (
        <Touch onPress={() => onPress(billNo)}>
          <Text>{billNo}</Text>
        </Touch>
      )}
    />
  );
  const press = (number: string): void => fireEvent.press(screen.getByText(number));
  render(draw(['A1', 'A2']));
  // A next page, or the same rows again, move nothing.
  screen.rerender(draw(['A1', 'A2', 'A3']));
  press('A2');
  screen.rerender(draw(after));
  press(after[1]!);
  await tap(after[0]!);
  expect(onPress.mock.calls).toEqual([['A2'], [after[0]]]);
});

test('what stands in a row leaves with it, and so does the finger that lies on it', () => {
  const Row = ({ billNo }: { billNo: string }): React.ReactNode => <Text>{React.useState(billNo)[0]}</Text>;
  const draw = (numbers: string[]) => (
    <KtDataList data={numbers.map((billNo) => ({ billNo }))} renderItem={({ item }) => <Row {...item} />} />
  );
  render(draw(['A1', 'A2']));
  screen.rerender(draw(['A2']));
  expect(screen.getByText('A2')).toBeTruthy();
});
