import { routesOf } from '@/core/route';

export const accountRoutes = routesOf(
  () => import('./screens'),
  [
    'YavelLogin',
    'YavelRegister',
    'YavelProvinceList',
    'YavelCityList',
    'YavelAreaList',
    'YavelUserIndex',
    'YavelUserQrcode',
    'YavelUserGeneral',
    'YavelUserChatClear',
    'YavelScanCode',
    'YavelScanResult',
    'YavelFeedback',
  ],
);
