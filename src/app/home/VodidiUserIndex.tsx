import React from 'react';
import { showKitDemo } from '@/components/demo/showKitDemo';
import type { PageProps } from '@/components/page/pageProps';
import { config } from '@/core/config/config';
import { type MyEntry, MyPage } from '@/components/business/MyPage';
import { isBuilt } from './isBuilt';

const isDevelopment = config.environment === 'dev';

const entries: MyEntry[] = [
  { name: '个人资料', icon: 'my-personal', color: '#4c79da', component: 'VodidiUserMaterial' },
  { name: '我的文档', icon: 'my-doc', color: '#da7a3b', component: 'VodidiUserDocumentList' },
  { name: '我的员工', icon: 'my-employee', color: '#00BDAB', component: 'VodidiUserStaffList', flg: true },
  { name: '我的工资', icon: 'salary', color: '#E0B44D', component: 'VodidiUserWages', flg: true, hide: true },
  { name: '工作任务', icon: 'my-tasks', color: '#030303', component: 'VodidiCommonWorkTasks' },
  { name: '邮箱', icon: 'my-email', color: '#fc5252', component: 'YavelEmailList' },
  { name: '业务审批', icon: 'my-approval', color: '#069af0', component: 'VodidiDailyApprovalList', flg: true },
  { name: '扫码溯源', icon: 'scaner', color: '#b620e0', component: 'VodidiSaleScanTraceability', flg: true },
  { name: '我的福利', icon: 'my-welfare', color: '#308cc7', component: 'VodidiUserWelfare', flg: true },
  { name: '用户协议', icon: 'my-protocol', color: '#ebb482', component: 'VodidiUserAgreement' },
  { name: '隐私政策', icon: 'my-privacy', color: '#73a2e3', component: 'VodidiUserPolicy' },
  { name: '关于我们', icon: 'warning', color: '#308cc7', component: 'VodidiUserAboutUs' },
  { name: '查看日志', icon: 'my-doc', color: '#da7a3b', component: 'VodidiUserLog', hide: !isDevelopment },
  { name: '组件演示', icon: 'workbench', color: '#00bdab', onPress: showKitDemo, flg: true, hide: !isDevelopment },
  { name: '模拟推送', icon: 'notify', color: '#f96202', component: 'PushSimulator', hide: !isDevelopment },
];

export default (props: PageProps): React.ReactNode => <MyPage isBuilt={isBuilt} {...props} entries={entries} />;
