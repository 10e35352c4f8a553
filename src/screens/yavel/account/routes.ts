import type { Routes } from '@/core/route';

export const accountRoutes: Routes = {
  YavelLogin: () => import('./YavelLogin'),
  YavelRegister: () => import('./YavelRegister'),
  YavelProvinceList: () => import('./YavelProvinceList'),
  YavelCityList: () => import('./YavelCityList'),
  YavelAreaList: () => import('./YavelAreaList'),
  YavelUserIndex: () => import('./YavelUserIndex'),
  YavelUserQrcode: () => import('./YavelUserQrcode'),
  YavelUserGeneral: () => import('./YavelUserGeneral'),
  YavelUserChatClear: () => import('./YavelUserChatClear'),
  YavelScanCode: () => import('./YavelScanCode'),
  YavelScanResult: () => import('./YavelScanResult'),
  YavelFeedback: () => import('./YavelFeedback'),
  YavelVodidi: () => import('./YavelVodidi'),
};
