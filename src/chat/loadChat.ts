import { allCode } from '@/platform/allCode';

/**
 * Loads the chat layer with its database, ciphers and protocol. Screens must reach it only through this function, so that it isn't loaded
 * at the start of the application. They may import the small files directly: `chatTypes`, `previews`, `records`, `initYavelData`.
 */
export const loadChat = (): Promise<typeof import('./chatServices')> => allCode().then(() => import('./chatServices'));
