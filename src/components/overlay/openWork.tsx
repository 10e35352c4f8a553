import React from 'react';
import { Layer } from '@/core/overlay/Layer';
import { enterTyped } from '../base/typed';
import { Alert, alert } from './alert';
import { ToastLoading } from './ToastLoading';

/** Asks before going back loses what was entered. `stay` is called if the user refuses, or closes the question. */
export function askToGiveUp(leave: () => void, stay?: () => void): void {
  let isGivenUp = false;
  const giveUp = (): void => {
    isGivenUp = true;
    question.close();
    leave();
  };
  const draw = (): React.ReactNode => (
    <Alert
      content="填写的内容还没有保存，确认放弃吗？"
      options={[{ text: '取消' }, { text: '确认', onPress: giveUp }]}
      cancel={() => question.close()}
    />
  );
  const question = Layer.show(draw, { onClose: () => isGivenUp || stay?.() });
}

/**
 * The same where saving is offered first. 取消 goes on with the form everywhere else: whoever presses it here is asked whether all of it
 * may go.
 */
export const askToSave = (save: () => void, leave: () => void): void =>
  alert('', '您还没有保存，确认保存吗?', [
    { text: '取消', onPress: () => askToGiveUp(leave) },
    { text: '确认', onPress: save },
  ]);

/** Whether the user leaves. They are asked if that would lose something. */
export const mayLeave = (isHeld: boolean): Promise<boolean> =>
  new Promise((answer) => {
    const leave = (): void => answer(true);
    if (isHeld) askToGiveUp(leave, () => answer(false));
    else leave();
  });

/** The dialogs and pages that are open, each with whether closing it would lose something. */
const open = new Set<() => boolean>();

/** Makes `mayCloseAll` ask, while `holds` says that something would be lost. Returns a function that ends this. */
export function guardWork(holds: () => boolean): () => void {
  open.add(holds);
  return () => void open.delete(holds);
}

/** What pages finish before they are closed, such as saving. False if the user stays after all. */
const finishing = new Set<() => Promise<boolean>>();

/** Makes `mayCloseAll` finish something first. Returns a function that ends this. */
export function finishFirst(finish: () => Promise<boolean>): () => void {
  finishing.add(finish);
  return () => void finishing.delete(finish);
}

/** Whether the user has to be asked. A typed text may not have reached its screen yet: it is drawn first. */
async function isUnsaved(): Promise<boolean> {
  if (enterTyped()) await new Promise((drawn) => setTimeout(drawn));
  return [...open].some((holds) => holds());
}

/** Whether closing all pages at once would lose something. */
export const holdsWork = async (): Promise<boolean> => (await isUnsaved()) || finishing.size > 0;

/** Has to be called before all pages are closed. What is being sent is answered first: it would be called unsaved. */
export async function mayCloseAll(): Promise<boolean> {
  await ToastLoading.ended();
  if (!(await mayLeave(await isUnsaved()))) return false;
  for (const finish of finishing) {
    // oxlint-disable-next-line no-await-in-loop -- each may ask the user.
    if (!(await finish())) return false;
  }
  return true;
}
