import { call } from '@/api/endpoint';
import type { FinanceState } from '@/api/records/finance/documents';
import type { InventorySurplus } from '@/api/records/finance/inventorySurplus';
import { vodidiFinance } from '@/api/vodidiFinance';
import { labelOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { unit } from '@/core/unit';
import { approvedKind } from '@/documents/approvedKind';
import { dialog } from '@/documents/ask';
import type { Fact } from '@/documents/kind';
import { adding, editing } from '@/documents/usual';
import { financeRules, remarkOf } from '../kit/financeRules';
import { financeTabs, usualStates, usualTabs } from './financeTabs';
import { SurplusDialog } from './SurplusDialog';
import { shownSurplus, surplusBody, surplusEntered, surplusSources } from './surplusLines';

const idOf = ({ inventorySurplusId }: InventorySurplus) => ({ inventorySurplusId });

const facts = ({ billNo, sourceNature, customerName, reason, createDate }: InventorySurplus): Fact[] => [
  ['单据号', billNo],
  ['来源性质', labelOf(surplusSources, sourceNature)],
  ...(customerName ? [['供应商名称', customerName] satisfies Fact] : []),
  ['原因', reason],
  ['创建时间', unit.formatDate(createDate)],
];

const search = (verifyStatus: FinanceState) => (): FormField[] => [
  choiceField(
    '货品信息',
    'productId',
    'productName',
    choices(vodidiFinance.getClassNameList, 'productName', 'productId', { verifyStatus }),
  ),
  periodField,
];

const inState = financeTabs<InventorySurplus, FinanceState>({
  id: 'inventorySurplusId',
  list: ({ state, ...asked }) => call(vodidiFinance.inventorySurplusPage, { ...asked, ...(state && { verifyStatus: state }) }),
  search,
  facts,
  approvalType: 'INVENTORY_SURPLUS',
  lines: ({ inventorySurplusDetailList }) => (inventorySurplusDetailList ?? []).map(shownSurplus),
});

/** Goods that are in stock, but not in the books. */
export const inventorySurplus = approvedKind({
  ...financeRules,
  title: '存货盘盈',
  pageId: 5100,
  tabs: usualTabs(inState),
  stateName: 'verifyStatus',
  states: usualStates,
  canReject: true,
  steps: { ...financeRules.steps, submit: { ...financeRules.steps?.submit, ask: '您确定要提交吗？' } },
  add: adding({
    ask: ({ permissions }) => dialog(SurplusDialog, { title: '新增', rel: permissions.perSearchRel }),
    send: (entered, { pageId }) => call(vodidiFinance.inventorySurplusAdd, { ...surplusBody(entered), pageId }),
  }),
  edit: editing({
    ask: (surplus: InventorySurplus, { permissions }) =>
      dialog(SurplusDialog, { title: '修改', rel: permissions.perSearchRel, given: surplusEntered(surplus) }),
    send: (surplus, entered, { pageId }) => call(vodidiFinance.inventorySurplusEdit, { ...surplusBody(entered), ...idOf(surplus), pageId }),
  }),
  submit: ({ inventorySurplusId }, { pageId }) => call(vodidiFinance.inventoryBatchSubmit, { idList: [inventorySurplusId], pageId }),
  cancel: (surplus) => call(vodidiFinance.inventorySurplusCancel, idOf(surplus)),
  approve: ({ inventorySurplusId }, { next, remark }) =>
    call(vodidiFinance.inventorySurplusApproval, { ids: inventorySurplusId, verifyStatus: next, ...remarkOf(remark) }),
  remove: (surplus) => call(vodidiFinance.inventorySurplusDelete, idOf(surplus)),
});
