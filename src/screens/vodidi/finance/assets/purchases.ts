import { call } from '@/api/endpoint';
import type { AssetPurchaseBill, PurchasedAsset, PurchaseState } from '@/api/records/finance/fixedAssets';
import { vodidiFixedAssets } from '@/api/vodidiFixedAssets';
import type { ProductLine } from '@/components/card/KtProductItem';
import { textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { switchPoints } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { yuan } from '@/core/unit/money';
import { approvedKind, onceSigned } from '@/documents/approvedKind';
import { dialog, form } from '@/documents/ask';
import { type Fact, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { operation, type Page } from '@/documents/operation';
import { changedBy } from '@/documents/run';
import { foundBy } from '@/documents/tabsByState';
import { adding, editing } from '@/documents/usual';
import { getPayTerm } from '@/vocabulary/orders';
import { distinct } from './kit/assetStates';
import { type AssetHandover, depreciationFields, depreciationOf, handoverInTree, moveBody } from './kit/assetUse';
import { totalMoney } from '../kit/amountForms';
import { remarkOf } from '../kit/financeRules';
import { assetRules } from './kit/assetRules';
import { askForDeposit, depositOf, payStates, payTermsBody } from './kit/payment';
import { PayTermsDialog } from './kit/PayTermsDialog';
import { PurchaseDialog, purchaseBody } from './PurchaseDialog';

const { purchase } = vodidiFixedAssets;

const on = ({ buyId }: AssetPurchaseBill, { pageId }: Page) => ({ buyId, pageId });
const isEntered = ({ assetsBuyStatus = 'WAIT_SUBMIT' }: AssetPurchaseBill): boolean =>
  assetsBuyStatus === 'WAIT_SUBMIT' || assetsBuyStatus === 'ALREADY_REJECT';

// Entering

const add = adding({
  ask: ({ permissions }) => dialog(PurchaseDialog, { rel: permissions.perSearchRel }),
  send: (entered, page) => call(purchase.add, purchaseBody(entered, on({}, page))),
});

const edit = editing({
  ask: (bill: AssetPurchaseBill, { permissions }) => dialog(PurchaseDialog, { rel: permissions.perSearchRel, bill }),
  send: (bill, entered, page) => call(purchase.update, purchaseBody(entered, on(bill, page), bill)),
});

// Changes on the details before the purchase is submitted. The server decides who may make them

const settling = { point: switchPoints, needed: 'never', stays: true, overwrites: true, isFor: isEntered } as const;

const settleTerms = operation({
  ...settling,
  ask: (bill: AssetPurchaseBill) => dialog(PayTermsDialog, { terms: bill, isAgreed: Boolean(bill.payCondition), price: bill.buyPrice }),
  send: (bill, values, page) =>
    call(bill.payStatus ? purchase.updatePayCondition : purchase.addPayCondition, {
      ...payTermsBody(values, bill.buyPrice),
      ...on(bill, page),
    }),
});

const settleDeposit = operation({
  ...settling,
  ask: ({ deposit }: AssetPurchaseBill) => askForDeposit(deposit),
  send: (bill, { deposit }, page) => {
    const body = { deposit: depositOf(deposit), ...on(bill, page) };
    return bill.deposit ? call(purchase.updateDeposit, { ...body, sellInfoId: bill.sellInfoId }) : call(purchase.addDeposit, body);
  },
});

// Buying assets, and starting their use

interface Contract {
  contractNum?: Choice;
  rightNum?: Choice;
}

const contractRows: FormField<Contract>[] = [
  { type: 'input', title: '房产合同单号', name: 'contractNum', required: true, attr: { placeholder: '请填写' } },
  { type: 'input', title: '产权证号', name: 'rightNum', attr: { placeholder: '请填写', maxLen: 64 } },
];

const buy = operation({
  point: switchPoints,
  title: '购买',
  ofWhole: true,
  ask: () => form<Contract>('购买', contractRows),
  send: (bill: AssetPurchaseBill, { contractNum, rightNum }, page) => {
    const [contractNo, propertyNo] = [textOf(contractNum), textOf(rightNum)];
    if (contractNo.length > 64) throw '合同号长度不能大于64位';
    return call(purchase.buy, { ...on(bill, page), contractNo, ...(propertyNo && { propertyNo }) });
  },
});

const start = operation({
  point: switchPoints,
  title: '启用',
  ofWhole: true,
  ask: () => form<AssetHandover>('启用', [...handoverInTree(), ...depreciationFields()]),
  send: (bill: AssetPurchaseBill, entered, page) =>
    call(purchase.use, { ...on(bill, page), ...moveBody(bill.fixedId, entered), ...depreciationOf(entered) }),
});

// What is shown

/** Whether the purchase is approved. From then on, it has another number. */
const isApproved = ({ assetsBuyStatus }: AssetPurchaseBill): boolean => ['APPROVE', 'WAITUSE', 'USING'].includes(String(assetsBuyStatus));

export function businessFacts(bill: AssetPurchaseBill, page: Page): Fact[] {
  const { assetsBuyStatus, payCondition, deposit, payStatus, deedTax, stampTax, contractNo } = bill;
  const contract: Fact = ['房产合同单号', contractNo];
  if (assetsBuyStatus === 'USING') return [contract];
  const isOpen = isEntered(bill) || assetsBuyStatus === 'WAIT';
  return [
    ...(assetsBuyStatus === 'WAITUSE' ? [contract] : []),
    { label: '付款方式', value: getPayTerm(payCondition) || '定义', ...changedBy(settleTerms, bill, page) },
    { label: '订金', value: isOpen && !deposit ? '添加' : yuan(deposit), ...changedBy(settleDeposit, bill, page) },
    ['支付状态', payStates[payStatus ?? ''] ?? '未付款'],
    ['契税', yuan(deedTax)],
    ['印花税', yuan(stampTax)],
  ];
}

const assetLine = ({ productName, taxArea, taxRate, subjectName }: PurchasedAsset): ProductLine => ({
  productName,
  productExtendList: [`计税面积：${taxArea ? `${taxArea}㎡` : ''} ${unit.percent(taxRate ?? NaN)}`, `资产类别：${subjectName ?? ''}`],
});

/** The search fields offer the products and suppliers of one state. The server searches by names. */
const search = (assetsBuyStatus: PurchaseState) => (): FormField[] => {
  const more = () => ({ assetsBuyStatus });
  const products = distinct(choices(purchase.findName, 'productName', 'productName', more));
  const suppliers = distinct(choices(purchase.findProviderName, 'providerName', 'providerName', more));
  return [
    choiceField('商品信息', 'asset', 'productName', products),
    choiceField('供应商名称', 'provider', 'providerName', suppliers),
    periodField,
  ];
};

const inState = (title: string, state: PurchaseState) =>
  tab<AssetPurchaseBill>({
    title,
    value: state,
    list: call(purchase.find, { assetsBuyStatus: state }),
    complete: withMakers,
    search: search(state),
    searchNames: { date: ['startTime', 'endTime'], asset: 'productName', provider: 'providerName' },
    detail: foundBy((named) => call(purchase.find, named), 'buyId', 'orderNo'),
    approvals: ({ orderNo }) => ({ billNo: orderNo, approvalType: 'FIXED_ASSETS_PURCHASE' }),
    owner: makerOf,
    headFacts: (bill) => [
      [isApproved(bill) ? '采购单号' : '申请单号', bill.orderNo],
      ['供应商名称', bill.providerName],
    ],
    lines: ({ assetsList }) => (assetsList ?? []).map(assetLine),
    sum: ({ assetsList, buyPrice }) => `共${assetsList?.length ?? 0}个资产  总额：${totalMoney(buyPrice)}`,
    onDetail: { facts: businessFacts },
  });

/** Houses and other fixed assets, from the application to their use. */
export const purchases = approvedKind({
  title: '固定资产采购',
  pageId: 1765,
  detailTitle: '采购详情',
  tabs: [
    inState('待提交', 'WAIT_SUBMIT'),
    inState('待审批', 'WAIT'),
    inState('已审批', 'APPROVE'),
    inState('待启用', 'WAITUSE'),
    inState('已启用', 'USING'),
    inState('已取消', 'CANCEL'),
  ],
  stateName: 'assetsBuyStatus',
  states: { waiting: 'WAIT', passed: 'APPROVE', failed: 'CANCEL' },
  steps: { ...assetRules.steps, remove: onceSigned },
  add,
  edit,
  submit: ({ buyId }, { pageId }) => call(purchase.batchSubmit, { ids: [buyId], pageId }),
  cancel: (bill, page) => call(purchase.cancel, on(bill, page)),
  approve: ({ buyId }, { result, remark }, { pageId }) =>
    call(purchase.batchApprove, { ids: [buyId], status: result, ...remarkOf(remark), pageId }),
  remove: (bill, page) => call(purchase.deleteById, on(bill, page)),
  operations: ({ cancel }) => ({ APPROVE: [cancel, buy], WAITUSE: [start] }),
});
