import type { Call } from '@/api/endpoint';
import type { Page } from '@/documents/operation';

/** Sends what was entered under that name. After that it cannot be lost. */
export const sendEntered = ({ method, body }: Call, page: Page, name: string): Call => ({
  method: async (asked) => method(asked).then(() => page.enter?.({ [name]: undefined })),
  body,
});
