import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import React from 'react';
import { DeviceEventEmitter, View } from 'react-native';
import { connectApi } from '@/api/endpoint';
import { OverlayHost } from '@/core/overlay/OverlayHost';
import { toRecord } from '@/core/requests/records';
import type { RequestOptions } from '@/core/requests/transport';
import type { Authority } from '@/core/store/records';
import { checkPages, methodAt } from '../server/groups';
import type { Handlers } from '../server/handlers/handler';
import { writtenFigure } from '../server/modes';

/** `FIGURES=texts npx jest` has all answers write their figures as some servers do. */
const figuresAsTexts = process.env['FIGURES'] === 'texts';

type Answer = (body: unknown, userName: string) => unknown;
/** Methods by the names of their groups. */
type Table = { [name: string]: Table | Answer | undefined };

const find = (table: Table, path: string): Answer | undefined =>
  methodAt(`/api/${path}`)
    ?.split('.')
    .reduce<Table | Answer | undefined>((found, name) => (found as Table | undefined)?.[name], table) as Answer | undefined;

/** Has the stand-in platform answer, without its network, as `userName` would be answered. */
export function connectStandIn(tables: Handlers[], userName = 'zhoujianguo'): void {
  const answer = async (path: string, body: unknown, options?: RequestOptions): Promise<unknown> => {
    const handler = (tables as Table[]).map((table) => find(table, path)).find(Boolean);
    if (!handler) throw `no answer to ${path}`;
    checkPages(path, body);
    const given: unknown = structuredClone(await handler(structuredClone(body), userName));
    return toRecord(figuresAsTexts ? JSON.parse(JSON.stringify(given) ?? 'null', writtenFigure) : given, options?.nullable);
  };
  connectApi({ get: answer, post: answer });
}

/** What a page allows, as its menu entry says it. */
export const pointsOf = (names: string[]): Authority[] =>
  names.map((authorityName, bit) => ({ authorityName, authorityNum: 2 ** bit }) as Authority);

/** Draws a screen as the application does, and answers where it leads. */
export function open(Screen: React.ComponentType<any>, params: object = {}): jest.Mock {
  const navigate = jest.fn();
  const seen = { isFocused: () => true, addListener: () => () => {} };
  const getState = () => ({ routes: [] });
  const navigation: any = { ...seen, getState, navigate, setOptions: jest.fn(), goBack: jest.fn(), popTo: navigate, replace: navigate };
  render(
    <View>
      <NavigationContext.Provider value={navigation}>
        <Screen navigation={navigation} route={{ name: 'screen', params }} />
      </NavigationContext.Provider>
      <OverlayHost />
    </View>,
  );
  return navigate;
}

/** Presses. What that sets going is React's own work, as on a phone, and not the test's, which would have to wrap it in `act`. */
async function pressOn(element: Parameters<typeof fireEvent.press>[0]): Promise<void> {
  fireEvent.press(element);
  await waitFor(() => {});
}

/** Presses what has this text, once it is there. Of several, `place` says which. The last one lies in front, where it may still be loading. */
export async function tap(text: string | RegExp, place = 0): Promise<void> {
  if (place < 0) await waitFor(() => expect(screen.queryAllByText(/^加载中/)).toHaveLength(0));
  const texts = await screen.findAllByText(text);
  await pressOn(texts.at(place)!);
}

/** The same by what a screen reader says. */
export async function press(label: string | RegExp, place = 0): Promise<void> {
  const controls = await screen.findAllByLabelText(label);
  await pressOn(controls.at(place)!);
}

/** Chooses an entry of a list that allows one. */
export const pick = async (name: string | RegExp): Promise<void> => pressOn(await screen.findByRole('radio', { name }));

/** Types into a field, which keeps the focus: on a phone a press elsewhere does not take it away. */
export const type = (label: string | RegExp, text: string): void => fireEvent.changeText(screen.getByLabelText(label), text);

/** Presses count again once somebody can have read what was refused. */
export const readRefusal = (): Promise<void> => act(() => new Promise<void>((done) => void setTimeout(done, 400)));

/** The other way to be done with a text. Android's key does not leave the field either. */
export const closeKeyboard = (): void => act(() => DeviceEventEmitter.emit('keyboardDidHide'));

/** What a rule makes of something, or what it says is wrong with it. */
export const outcome = (rule: () => unknown): unknown => {
  try {
    return rule();
  } catch (fault) {
    return fault;
  }
};
