import React from 'react';
import { account } from '@/api/account';
import { call } from '@/api/endpoint';
import type { MarkupList } from '@/api/records/saleProjects/markups';
import type { FormField } from '@/components/form/formField';
import { dialog } from '@/documents/ask';
import { firstOf, type Kind, noDetail, tab } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { MarkupDialog } from './MarkupDialog';
import { MarkupPrice, shownProduct } from './MarkupLines';
import { linesOf, markupBody, toMarkups } from './markupLines';

const add = adding({
  ask: ({ permissions }) => dialog(MarkupDialog, { rel: permissions.perSearchRel }),
  send: (markups, { pageId }) => call(account.addWarehouseMakeUp, markupBody(markups, pageId)),
});

/** All of a price list is sent when it is changed. Colleagues may have added products since the page was read. */
async function asOfNow(list: MarkupList, { read }: Page): Promise<MarkupList> {
  const { id, purchaseCompanyName, storageWarehouse } = list;
  const asked = { current: 1, size: 20, id, purchaseCompanyName, warehouseName: storageWarehouse?.warehouseName };
  return (await read(firstOf<MarkupList>(call(account.getWarehouseMakeUpPage, asked)))) ?? list;
}

const edit = editing({
  ask: async (list: MarkupList, page) =>
    dialog(MarkupDialog, { given: toMarkups(await asOfNow(list, page)), rel: page.permissions.perSearchRel }),
  send: ({ id }, markups, { pageId }) => call(account.updateWarehouseMakeUp, { ...markupBody(markups, pageId), id }),
});

const search: FormField[] = [
  { type: 'input', title: '客户名称', name: 'purchaseCompanyName' },
  { type: 'input', title: '仓库名称', name: 'warehouseName' },
];

/** What customers pay more for goods from a warehouse elsewhere. */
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
