import React from 'react';
import type { PageProps } from '@/components/page/pageProps';
import { yavelColor } from '@/components/theme';
import { type MyEntry, MyPage } from '@/components/business/MyPage';

const entries: MyEntry[] = [
  { name: '二维码名片', icon: 'qrcode', color: yavelColor.main, component: 'YavelUserQrcode' },
  { name: '邮箱', icon: 'my-email', color: yavelColor.red4, component: 'YavelEmailList' },
  { name: '投诉与反馈', icon: 'warning', color: yavelColor.yellow1, component: 'YavelFeedback', flg: true },
  { name: '通用', icon: 'menuSettings', color: yavelColor.blue2, component: 'YavelUserGeneral' },
];

export default (props: PageProps): React.ReactNode => <MyPage {...props} entries={entries} />;
