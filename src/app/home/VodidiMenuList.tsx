import React from 'react';
import { account } from '@/api/account';
import type { PageProps } from '@/components/page/pageProps';
import { user } from '@/core/user';
import { MenuEditor, type OwnMenu } from './MenuEditor';
import { toBills } from './workMenus';

const ownBusiness: OwnMenu = {
  title: '我的业务',
  menu: () => user.getSameLevelAuthMenuList(user.getVodidiMenu().menuList, false),
  load: () => account.getActionBills({}),
  add: (page, sort) => account.addActionBills({ actionBills: [{ ...toBills([page])[0], sort }] }),
  remove: (actionBillId) => account.deleteActionBills({ actionBillIds: [actionBillId] }),
};

/** The editor for the user's pages on the work tab. */
export default function VodidiMenuList(props: PageProps): React.ReactNode {
  return <MenuEditor {...props} own={ownBusiness} />;
}
