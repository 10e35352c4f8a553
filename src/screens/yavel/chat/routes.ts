import type { Routes } from '@/core/route';

export const chatRoutes: Routes = {
  YavelChatList: () => import('./YavelChatList'),
  YavelChatListSearch: () => import('./YavelChatListSearch'),
  YavelChatDetail: () => import('./YavelChatDetail'),
  YavelNoticeList: () => import('./YavelNoticeList'),
  YavelBusAdvisoryList: () => import('./YavelBusAdvisoryList'),
  YavelBusAdvisorySelect: () => import('./YavelBusAdvisorySelect'),
  YavelCollection: () => import('./YavelCollection'),
  YavelRedEnvelopeDetail: () => import('./YavelRedEnvelopeDetail'),
  YavelRedEnvelopeSend: () => import('./YavelRedEnvelopeSend'),
};
