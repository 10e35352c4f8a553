import type { Routes } from '@/frame/routes/route';

export const aiRoutes: Routes = {
  YavelAiAssistant: () => import('./YavelAiAssistant'),
  YavelAiChat: () => import('./YavelAiChat'),
};
