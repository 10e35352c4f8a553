import React from 'react';
import { account } from '@/api/account';
import { call } from '@/api/endpoint';
import type { MarkupList } from '@/api/records/saleProjects/markups';
import type { FormField } from '@/components/form/formField';
import { dialog } from '@/documents/ask';
import { type Kind, noDetail, tab } from '@/documents/kind';
import { adding, editing } from '@/documents/usual';
import { MarkupDialog } from './MarkupDialog';
import { MarkupPrice, shownProduct } from './MarkupLines';
import { linesOf, markupBody, toMarkups } from './markupLines';

const add = adding({
  needed: 'never',
  ask: ({ permissions }) => dialog(MarkupDialog, { rel: permissions.perSearchRel }),
  send: (markups, { pageId }) => call(account.addWarehouseMakeUp, markupBody(markups, pageId)),
});

const edit = editing({
  needed: 'never',
  ask: (list: MarkupList, { permissions }) => dialog(MarkupDialog, { given: toMarkups(list), rel: permissions.perSearchRel }),
  send: ({ id }, markups, { pageId }) => call(account.updateWarehouseMakeUp, { ...markupBody(markups, pageId), id }),
});

const search: FormField[] = [
  { type: 'input', title: '客户名称', name: 'purchaseCompanyName' },
  { type: 'input', title: '仓库名称', name: 'warehouseName' },
];

/** How much more customers pay for goods from a warehouse elsewhere. */
export const markups: Kind<MarkupList> = {
  title: '客户仓库加价',
  add,
  tabs: [
    tab({
      title: '全部',
      list: call(account.getWarehouseMakeUpPage, {}),
      detail: noDetail,
      search: () => search,
      owner: ({ purchaseCompanyShortName, purchaseCompanyName }) => ({
        company: { name: purchaseCompanyShortName || purchaseCompanyName || '-' },
      }),
      headFacts: ({ storageWarehouse }) => [['仓库名称', storageWarehouse?.warehouseName]],
      lines: (list) => linesOf(list).map(shownProduct),
      lineRight: (list, index) => <MarkupPrice markup={linesOf(list)[index]!.markup} />,
      operations: [edit],
    }),
  ],
};
