import { type Call, onceAccepted } from '@/api/endpoint';
import type { Page } from '@/documents/operation';

/** Sends what was entered under `name`. Once the server has accepted it, the page has nothing left to lose. */
export const sendEntered = (call: Call, page: Page, name: string): Call => onceAccepted(call, () => page.enter?.({ [name]: undefined }));
