import { isUnanswered } from '@/core/requests/requestClient';
import { ask, confirmation } from './ask';

/** What the user reads after a lost answer. */
export const lost = '没有收到服务器的回复，可能已经成功，请先核对';
const again = '上次提交没有收到回复，可能已经成功。请核对，确认没有成功后再提交。';

/** What the user has entered, as far as sending it is concerned. */
export interface Entered {
  /** A request was sent, and no answer came: nobody knows whether the server has carried it out. */
  isInDoubt?: boolean;
}

/**
 * Sends what must not be carried out twice. After a lost answer the next press asks first, whatever was changed meanwhile: the
 * server may have booked the goods already. False when the user has thought better of it.
 */
export async function sendOnce(entered: Entered, request: () => Promise<unknown>): Promise<boolean> {
  if (entered.isInDoubt && !(await ask(confirmation(again, '再次提交'), async () => true))) return false;
  // The application may be closed before the answer comes.
  entered.isInDoubt = true;
  try {
    await request();
  } catch (refusal) {
    if (isUnanswered(refusal)) throw lost;
    entered.isInDoubt = false;
    throw refusal;
  }
  entered.isInDoubt = false;
  return true;
}
