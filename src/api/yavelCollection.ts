import { byPage, change, group, type Id, type PageOf } from './endpoint';

/** Messages that a user keeps, or passes on. */
export interface Collected {
  /** The name of those whose messages they are. */
  msgSources: string;
  collectDate: string;
  collectId: Id;
  collectMessage: { sendUserNick: string; msgType: string; sendUserHeadPortrait: string; sendContent: string; msgDate: string }[];
}

export const yavelCollection = group(
  'yavelCollection',
  {
    queryCollection: byPage<object, PageOf<Collected> | undefined>(),
    addCollection: change<{ msgId: Id | number }>(),
    deleteCollection: change<{ collectId: Id }>(),
  },
  'chat/collection/',
);
