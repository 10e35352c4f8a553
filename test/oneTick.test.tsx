import { act, render, screen } from '@testing-library/react-native';
import React from 'react';
import { Text } from 'react-native';
import { KtDataList } from '@/components/list/KtDataList';
import { readByItself } from '@/components/list/ListLoader';
import { OneTick, TickBox, useTicked } from '@/components/list/oneTick';
import { press } from './standIn';

interface Station {
  id: number;
  products: { name: string }[];
}

const read = (ids: number[]): Station[] => ids.map((id) => ({ id, products: [{ name: `${id}A` }, { name: `${id}B` }] }));

test('one line is ticked in all rows, until the user has its row read anew', async () => {
  const ticks = new OneTick<Station['products'][number]>();
  const Chosen = () => <Text>换型：{useTicked(ticks)?.name ?? '无'}</Text>;
  const renderItem = ({ item }: { item: Station }) => (
    <>
      {item.products.map((product) => (
        <TickBox key={product.name} ticks={ticks} item={product} row={item} label={product.name} />
      ))}
    </>
  );
  const draw = (data: Station[]) => (
    <>
      <KtDataList data={data} renderItem={renderItem} />
      <Chosen />
    </>
  );
  const rows = read([1, 2]);
  render(draw(rows));
  await press('1A');
  await press('2B');
  expect(screen.getAllByRole('radio', { checked: true })).toEqual([screen.getByLabelText('2B')]);
  expect(screen.getByText('换型：2B')).toBeTruthy();

  // The tick stays when the next page is loaded, and when the row is scrolled away.
  screen.rerender(draw([...rows, ...read([3])]));
  expect(ticks.item?.name).toBe('2B');
  const readAgain = read([4, 1, 2]);
  readByItself.add(readAgain);
  act(() => screen.rerender(draw(readAgain)));
  expect(ticks.item).toBe(readAgain[2]!.products[1]);
  act(() => screen.rerender(draw(read([1, 2]))));
  expect(screen.getByText('换型：无')).toBeTruthy();

  await press('1B');
  await press('1B');
  expect(ticks.item).toBeUndefined();
});
