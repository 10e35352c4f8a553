/** The platform's systems, each with the route on which its users land. */
export const systemList = [
  { id: 0, name: '登录系统', path: 'Login' },
  { id: 1, name: 'Lumora', path: 'VodidiMainTab' },
  { id: 2, name: 'ZEZEVA普通交易户', path: 'Zezeva2MainTab' },
  { id: 4, name: 'ZEZEVA系统交易户', path: 'Zezeva4MainTab' },
  { id: 16, name: 'MOM', path: 'MomMainTab' },
  { id: 17, name: 'QAV', path: 'CrmMainTab' },
  { id: 18, name: '集团管理', path: 'GroupHome' },
  { id: 20, name: 'TOVR', path: 'LesMainTab' },
];
