import React from 'react';
import { Layer } from '@/core/overlay/Layer';
import { enterTyped } from '../base/typed';
import { Alert } from './alert';

/** Before what was entered is lost by a press on the way back. `stay` hears of every other answer, and of none. */
export function askToGiveUp(leave: () => void, stay?: () => void): void {
  let isGivenUp = false;
  const giveUp = (): void => {
    isGivenUp = true;
    question.close();
    leave();
  };
  const draw = (): React.ReactNode => (
    <Alert
      content="填写的内容还没有保存，确认放弃吗?"
      options={[{ text: '取消' }, { text: '确认', onPress: giveUp }]}
      cancel={() => question.close()}
    />
  );
  const question = Layer.show(draw, { onClose: () => isGivenUp || stay?.() });
}

/** Whether the user goes on. They are asked if something would be lost by that. */
export const mayLeave = (isHeld: boolean): Promise<boolean> =>
  new Promise((answer) => {
    const leave = (): void => answer(true);
    if (isHeld) askToGiveUp(leave, () => answer(false));
    else leave();
  });

/** The dialogs and pages that are open, each with whether closing it would lose something. */
const open = new Set<() => boolean>();

/** Has whatever closes all pages ask first, as long as `holds` says so. Answers what ends this. */
export function guardWork(holds: () => boolean): () => void {
  open.add(holds);
  return () => void open.delete(holds);
}

/** Whether closing all pages would lose something. A text may still be on its way to a screen, which has to be drawn with it. */
export async function holdsWork(): Promise<boolean> {
  if (enterTyped()) await new Promise((drawn) => setTimeout(drawn));
  return [...open].some((holds) => holds());
}

/** Comes before all pages are closed. */
export const mayCloseAll = async (): Promise<boolean> => mayLeave(await holdsWork());
