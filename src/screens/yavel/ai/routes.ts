import type { Routes } from '@/core/route';

export const aiRoutes: Routes = {
  YavelAiAssistant: () => import('./YavelAiAssistant'),
  YavelAiChat: () => import('./YavelAiChat'),
};
