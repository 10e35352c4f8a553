import { group, json } from './endpoint';

export const yavelCollection = group(
  'yavelCollection',
  {
    queryCollection: json(),
    addCollection: json(),
    deleteCollection: json(),
  },
  'chat/collection/',
);
