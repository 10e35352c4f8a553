import { Toast } from './Toast';

/** What was done without a word, since the list tells of it by its new row. */
let unsaid = '';

/** The next list or detail that is read tells of a success. If none can be read, the user is told in words. */
export const leaveUnsaid = (done: string): void => void (unsaid = done);

/** Documents have been read. */
export const saidByList = (): void => leaveUnsaid('');

/**
 * Tells that something could not be read. What was read again after a success or a refusal gives way to that message: in its place it
 * would read as if nothing had been done.
 */
export function tellUnread(reason: unknown): void {
  Toast.show(unsaid || reason, { givesWay: !unsaid });
  saidByList();
}
