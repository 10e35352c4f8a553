import { routesOf } from '@/core/route';

export const chatRoutes = routesOf(
  () => import('./screens'),
  [
    'YavelChatList',
    'YavelChatListSearch',
    'YavelChatDetail',
    'YavelNoticeList',
    'YavelBusAdvisoryList',
    'YavelBusAdvisorySelect',
    'YavelCollection',
    'YavelRedEnvelopeDetail',
    'YavelRedEnvelopeSend',
  ],
  ['YavelChatList', 'YavelChatListSearch', 'YavelChatDetail', 'YavelNoticeList'],
);
