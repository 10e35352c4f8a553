/** The platform's systems, each with the route of its first screen. `short` is a name that fits into a tab. */
export const systemList = [
  { id: 0, name: '登录系统', short: '登录', path: 'Login' },
  { id: 1, name: 'Lumora', short: 'ERP', path: 'VodidiMainTab' },
  { id: 2, name: 'ZEZEVA普通交易户', short: '交易', path: 'Zezeva2MainTab' },
  { id: 4, name: 'ZEZEVA系统交易户', short: '交易', path: 'Zezeva4MainTab' },
  { id: 16, name: 'MOM', short: 'MOM', path: 'MomMainTab' },
  { id: 17, name: 'QAV', short: 'QAV', path: 'CrmMainTab' },
  { id: 18, name: '集团管理', short: '集团', path: 'GroupHome' },
  { id: 20, name: 'TOVR', short: 'TOVR', path: 'LesMainTab' },
];
