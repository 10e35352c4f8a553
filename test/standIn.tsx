import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import React from 'react';
import { AppState, type AppStateStatus, DeviceEventEmitter, View } from 'react-native';
import { unstable_IdlePriority, unstable_scheduleCallback } from 'scheduler';
import { connectApi } from '@/api/endpoint';
import { OverlayHost } from '@/core/overlay/OverlayHost';
import { toRecord } from '@/core/requests/records';
import type { RequestOptions } from '@/core/requests/transport';
import type { Authority } from '@/core/store/records';
import { checkPages, methodAt } from '../server/groups';
import type { Handlers } from '../server/handlers/handler';
import { writtenFigure } from '../server/modes';

/** With `FIGURES=texts npx jest`, all answers write numbers as texts, as some servers do. */
const figuresAsTexts = process.env['FIGURES'] === 'texts';

type Answer = (body: unknown, userName: string) => unknown;
/** Methods by the names of their groups. */
type Table = { [name: string]: Table | Answer | undefined };

const find = (table: Table, path: string): Answer | undefined =>
  methodAt(`/api/${path}`)
    ?.split('.')
    .reduce<Table | Answer | undefined>((found, name) => (found as Table | undefined)?.[name], table) as Answer | undefined;

/** How many requests were made so far. */
let requests = 0;

/** Connects the application to the stand-in platform without a network, as the user `userName`. */
export function connectStandIn(tables: Handlers[], userName = 'zhoujianguo'): void {
  const answer = async (path: string, body: unknown, options?: RequestOptions): Promise<unknown> => {
    requests += 1;
    const handler = (tables as Table[]).map((table) => find(table, path)).find(Boolean);
    if (!handler) throw `no answer to ${path}`;
    checkPages(path, body);
    // What is undefined doesn't reach a server.
    const sent: unknown = JSON.parse(JSON.stringify(body ?? {}));
    const given: unknown = structuredClone(await handler(sent, userName));
    const written: unknown = figuresAsTexts ? JSON.parse(JSON.stringify(given) ?? 'null', writtenFigure) : given;
    return toRecord(written ?? undefined, options?.nullable);
  };
  connectApi({ get: answer, post: answer });
}

/** The permissions of a page, as in its menu entry. */
export const pointsOf = (names: string[]): Authority[] =>
  names.map((authorityName, bit) => ({ authorityName, authorityNum: 2 ** bit }) as Authority);

/** Draws a screen as the application does. Returns the function that it calls to open other screens. */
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

type Element = Parameters<typeof fireEvent.press>[0];

/** Whether a control stands in a list whose rows have just moved. */
const isMoving = ({ props, parent }: Element): boolean => props?.['pointerEvents'] === 'none' || Boolean(parent && isMoving(parent));

/** Waits until nothing is asked or drawn any more. React works through what it has to draw in as many steps as the machine needs. */
async function settle(): Promise<void> {
  let before;
  do {
    before = requests;
    await new Promise<void>((done) => void unstable_scheduleCallback(unstable_IdlePriority, () => done()));
    await waitFor(() => {});
  } while (requests > before);
}

/** Presses a control. Its effects run by themselves, as on a phone. So the test doesn't have to wrap them in `act`. */
async function pressOn(element: Element): Promise<void> {
  await waitFor(() => expect(isMoving(element)).toBe(false));
  fireEvent.press(element);
  await settle();
}

/** Presses a text once it is there. `place` chooses among several ones. The last one is in front, and may still be loading. */
export async function tap(text: string | RegExp, place = 0): Promise<void> {
  if (place < 0) await waitFor(() => expect(screen.queryAllByText(/^加载中/)).toHaveLength(0));
  const texts = await screen.findAllByText(text);
  await pressOn(texts.at(place)!);
}

/** Presses a control by the label that a screen reader says. */
export async function press(label: string | RegExp, place = 0): Promise<void> {
  const controls = await screen.findAllByLabelText(label);
  await pressOn(controls.at(place)!);
}

/** Chooses an entry in a picker with a single choice. */
export const pick = async (name: string | RegExp): Promise<void> => pressOn(await screen.findByRole('radio', { name }));

/** Types into a field once it is there. It keeps the focus, since a press elsewhere doesn't take it away on a phone. */
export const type = async (label: string | RegExp, text: string): Promise<void> =>
  fireEvent.changeText(await screen.findByLabelText(label), text);

/** Waits until the user can have read a refusal. Presses are ignored before. */
export const readRefusal = (): Promise<void> => act(() => new Promise<void>((done) => void setTimeout(done, 400)));

/** Closes the keyboard by Android's key. The field keeps the focus. */
export const closeKeyboard = (): void => act(() => DeviceEventEmitter.emit('keyboardDidHide'));

/** Leaves the application, and comes back to it so many minutes later. `Date.now` stays there. */
export async function comeBack(minutes: number): Promise<void> {
  const { calls, results } = (AppState.addEventListener as jest.Mock).mock;
  const isOver = (place: number): boolean => results[place]!.value.remove.mock.calls.length > 0;
  const turnTo = (state: AppStateStatus): void => calls.forEach(([, listen], place) => isOver(place) || listen(state));
  const { now } = Date;
  turnTo('background');
  Date.now = () => now() + minutes * 60_000;
  turnTo('active');
  await settle();
}

/** The result of a rule, or its error message. */
export const outcome = (rule: () => unknown): unknown => {
  try {
    return rule();
  } catch (fault) {
    return fault;
  }
};
