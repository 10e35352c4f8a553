import { allCode } from '@/platform/allCode';

/**
 * The chat layer with its database, ciphers and protocol. Screens reach it only through this, so that none of it loads at the
 * start of the application. What is light stands apart: `chatTypes`, `previews`, `records`, `initYavelData`.
 */
export const loadChat = (): Promise<typeof import('./chatServices')> => allCode().then(() => import('./chatServices'));
