import { Toast } from './Toast';

/** The message of a success that was not shown, since the list will show the new row. */
let unsaid = '';

/** Keeps the message of a success: the next list or detail will show the change. If that cannot be loaded, the message is shown. */
export const leaveUnsaid = (done: string): void => void (unsaid = done);

/** Documents were loaded and show the change, so the kept message is not needed. */
export const saidByList = (): void => leaveUnsaid('');

/**
 * Tells the user that something could not be loaded. A message about a success or a refusal takes precedence: without it, the user
 * would think that nothing was done.
 */
export function tellUnread(reason: unknown): void {
  Toast.show(unsaid || reason, { givesWay: !unsaid });
  saidByList();
}
