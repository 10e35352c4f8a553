import type { Routes } from '@/core/route';

export const peopleRoutes: Routes = {
  YavelContacts: () => import('./YavelContacts'),
  YavelContactAdd: () => import('./YavelContactAdd'),
  YavelContactNewList: () => import('./YavelContactNewList'),
  YavelContactUserInfo: () => import('./YavelContactUserInfo'),
  YavelContactSelect: () => import('./YavelContactSelect'),
  YavelGroupSetting: () => import('./YavelGroupSetting'),
  YavelVideoNumber: () => import('./YavelVideoNumber'),
};
