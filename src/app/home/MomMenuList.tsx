import React from 'react';
import type { ActionBill } from '@/api/account';
import type { PageProps } from '@/components/page/pageProps';
import { grantedMenu, tileLimit } from './dailyTasks';
import { homeBills, type NamedBill } from './homeBills';
import { MenuEditor, type OwnMenu } from './MenuEditor';
import { toBills } from './workMenus';

/** The tasks that the user has chosen for the home of manufacturing. A task that can no longer be opened still takes up a place there. */
const ownTasks: OwnMenu = {
  title: '本日任务',
  heading: '本日任务管理',
  note: `选择的任务排在首页最前面，不足${tileLimit}个时以默认任务补足。`,
  menu: grantedMenu,
  load: homeBills.load,
  pagesOf: (menu, bills: (ActionBill & NamedBill)[]) =>
    bills.map(({ name = '', actionBillId }) => ({ ...menu.find((page) => page.path && page.name === name), name, actionBillId })),
  limit: tileLimit,
  add: (page, sort) => homeBills.add([{ ...toBills([page])[0], sort }], [page]),
  remove: homeBills.remove,
};

/** Changes the tasks on the home of manufacturing. */
export default (props: PageProps): React.ReactNode => <MenuEditor {...props} own={ownTasks} isEditing />;
