import { type Call, onceAccepted } from '@/api/endpoint';
import type { Page } from '@/documents/operation';

/** Sends what was entered under that name. After that it cannot be lost. */
export const sendEntered = (call: Call, page: Page, name: string): Call => onceAccepted(call, () => page.enter?.({ [name]: undefined }));
