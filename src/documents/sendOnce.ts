import type { Call } from '@/api/endpoint';
import { uploadingMessage } from '@/components/form/entries';
import { isUploading } from '@/components/form/uploads';
import { behindWait } from '@/components/overlay/waitFor';
import { type PermissionRecord, ungranted, withRel } from '@/components/page/permissions';
import { Toast } from '@/core/overlay/Toast';
import { isUnanswered } from '@/core/requests/requestClient';
import { unit } from '@/core/unit';
import { unlessBusy } from '@/core/unlessBusy';
import { ask, confirmation, type Question } from './ask';
import { documentsChanged } from './changes';

/** What the user reads after a lost answer. */
export const lost = '没有收到服务器的回复，可能已经成功，请先核对';
const again = '上次提交没有收到回复，可能已经成功。请核对，确认没有成功后再提交。';

/** What the user has entered, as far as sending it is concerned. */
export interface Entered {
  /** A request was sent and not answered: nobody knows whether the server has carried it out. Scanned work names the codes in doubt. */
  isInDoubt?: boolean | readonly string[];
}

const sentFor = new WeakMap<object, Entered>();

/** What is sent for a row. A lost answer for one row raises no doubt about the others, and is forgotten once the list is read again. */
export function enteredFor(row: object): Entered {
  const entered = sentFor.get(row) ?? {};
  sentFor.set(row, entered);
  return entered;
}

/**
 * Sends what must not be carried out twice. After a lost answer the next press asks first, whatever was changed meanwhile: the
 * server may have booked the goods already. False when the user has thought better of it.
 */
export async function sendOnce(entered: Entered, request: () => Promise<unknown>): Promise<boolean> {
  if (isUploading()) throw uploadingMessage;
  if (entered.isInDoubt) {
    // The last message would cover the question.
    Toast.hide();
    if (!(await ask(confirmation(again, '再次提交'), async () => true))) return false;
  }
  const { isInDoubt } = entered;
  // Set before the request: the application may be closed before the answer comes.
  entered.isInDoubt = true;
  try {
    await request();
  } catch (refusal) {
    if (isUnanswered(refusal)) throw lost;
    // A refusal says nothing of the try before, which may be the reason for it.
    entered.isInDoubt = isInDoubt;
    throw refusal;
  }
  entered.isInDoubt = false;
  return true;
}

/** Tells why something was not done. */
export function tell(refusal: unknown): false {
  unit.Toast.show(refusal, refusal === lost ? { duration: Toast.durations.LONG } : {});
  return false;
}

interface Sending {
  permission?: PermissionRecord;
  /** What the user reads while the change is being sent, and once it was made. */
  wait?: string;
  done?: string;
}

/**
 * Sends a change for a screen that shows no document, and tells the user if it fails: then the result is undefined. Otherwise the answer
 * stands in a record, since it may be empty. A second press is ignored.
 */
export const sendChange = <Answer>(
  entered: Entered,
  { method, body }: Call<Answer>,
  { permission = ungranted, wait = '正在提交中...', done }: Sending = {},
): Promise<{ answer: Answer } | undefined> =>
  unlessBusy(entered, async () => {
    let accepted: { answer: Answer } | undefined;
    const request = async (): Promise<void> =>
      void (accepted = { answer: await behindWait(wait, () => method(withRel(body, permission))) });
    await sendOnce(entered, request).catch(tell);
    if (accepted && done) unit.Toast.show(done);
    // After a failure, too: a colleague may have been faster, or the change was made after all.
    documentsChanged();
    return accepted;
  });

/**
 * Asks for something that is sent at once, such as what a list lacks. `toCall` throws why it is refused. True if it was sent, also if
 * its answer was lost: the list has to be read again.
 */
export async function askAndSend<Answer>(question: Question<Answer>, toCall: (answer: Answer) => Call): Promise<boolean> {
  const entered: Entered = {};
  const isDone = await ask(question, async (answer) => {
    try {
      return Boolean(await sendChange(entered, toCall(answer)));
    } catch (fault) {
      return tell(fault);
    }
  });
  return isDone || Boolean(entered.isInDoubt);
}
