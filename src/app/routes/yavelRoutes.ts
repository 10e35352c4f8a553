import { yavelRoutes as pages } from '@/screens/yavel/routes';
import { homeName } from '@/core/switchSystem';
import { systemTabButton } from '../home/SystemTabButton';
import { type SystemRoutes, tabRoutes } from './route';

export const yavelRoutes: SystemRoutes = {
  tabNav: tabRoutes(pages, {
    YavelChatList: { title: '消息', icon: 'tab-message', activeIcon: 'tab-message-active' },
    YavelContacts: { title: '通讯录', icon: 'tab-contacts' },
    YavelAiAssistant: { title: 'AI助手', icon: 'tab-ai', activeIcon: 'tab-ai-active', tabBarButton: systemTabButton('ai') },
    YavelMoments: { title: '朋友圈', icon: 'picture' },
    YavelUserIndex: { title: '我的', icon: 'tab-my', activeIcon: 'tab-my-active' },
    YavelVodidi: { title: 'ERP', titleNow: homeName, icon: 'tab-work', tabBarButton: systemTabButton('vodidi') },
  }),
  pages,
};
