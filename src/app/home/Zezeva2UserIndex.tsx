import React from 'react';
import { type MyEntry, MyPage } from '@/components/business/MyPage';
import type { PageProps } from '@/components/page/pageProps';
import { isBuilt } from './isBuilt';

const entries: MyEntry[] = [
  { name: '我的福利', icon: 'my-welfare', color: '#308cc7', component: 'Zezeva2UserWelfare' },
  { name: '用户协议', icon: 'my-protocol', color: '#ebb482', component: 'VodidiUserAgreement', flg: true },
  { name: '隐私政策', icon: 'my-privacy', color: '#73a2e3', component: 'VodidiUserPolicy' },
  { name: '关于我们', icon: 'warning', color: '#308cc7', component: 'VodidiUserAboutUs' },
];

/** The user's own page in a trading account. */
export default (props: PageProps): React.ReactNode => <MyPage isBuilt={isBuilt} {...props} entries={entries} />;
