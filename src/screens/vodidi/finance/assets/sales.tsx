import React from 'react';
import { call } from '@/api/endpoint';
import type { AssetSale, AssetSaleType, LedgerAsset, SaleState } from '@/api/records/finance/fixedAssets';
import { vodidiFixedAssets } from '@/api/vodidiFixedAssets';
import { KtTextList } from '@/components/card/KtTextList';
import { textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { type BusinessFlags, getBtnBusAuth, switchPoints } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { yuan } from '@/core/unit/money';
import { approvedKind } from '@/documents/approvedKind';
import { dialog, form } from '@/documents/ask';
import { type Fact, type Kind, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { operation, type Page } from '@/documents/operation';
import { changedBy } from '@/documents/run';
import { foundBy } from '@/documents/tabsByState';
import { adding, editing } from '@/documents/usual';
import { getPayTerm } from '@/vocabulary/orders';
import { totalMoney } from '../kit/amountForms';
import { remarkOf } from '../kit/financeRules';
import { assetRules } from './kit/assetRules';
import { distinct } from './kit/assetStates';
import { type Block, inBlocks } from './kit/Blocks';
import { askForDeposit, depositOf, payStates, payTermsBody } from './kit/payment';
import { PayTermsDialog } from './kit/PayTermsDialog';
import { nameAndNumber } from './ledger';
import { applicationBody, SaleApplicationDialog } from './SaleApplicationDialog';
import { TaxDialog, TaxTable } from './TaxDialog';

const { assetSale, assets } = vodidiFixedAssets;

const on = ({ sellId }: AssetSale, { pageId }: Page) => ({ sellId, pageId });

// Putting on sale, and applying for a sale

const addFor = (sellType: AssetSaleType) =>
  adding({
    ask: () => {
      const list = choices(assets.findCanSellAssets, nameAndNumber, ({ fixedId }) => String(fixedId), { sellType });
      return form<{ assetsName: Chosen<LedgerAsset> }>('新增', [
        { ...choiceField('资产名称', 'assetsName', 'assetsName', list), required: true },
      ]);
    },
    send: ({ assetsName: asset }, { pageId }) => {
      const { assetsName, assetsNo, fixedId, accumulatedDepreciation, assetsReduce, originValue } = asset;
      const named = { sellType, assetsName: assetsName ?? '', assetsNo, fixedId };
      return call(assetSale.add, { ...named, accumulatedDepreciation, assetsReduce, originValue, pageId });
    },
  });

const apply = operation({
  point: switchPoints,
  title: '出售申请',
  ask: (sale: AssetSale, page) => dialog(SaleApplicationDialog, { title: '出售申请', sale, page }),
  send: (sale, entered, { pageId }) => call(assetSale.addSell, applicationBody(sale, entered, pageId)),
});

const edit = editing({
  allows: (sale: AssetSale) => !getBtnBusAuth(sale as BusinessFlags).editDisabled,
  ask: (sale: AssetSale, page) => dialog(SaleApplicationDialog, { title: '修改', sale, page }),
  send: (sale, entered, { pageId }) =>
    call(assetSale.updateSell, { ...applicationBody(sale, entered, pageId), sellInfoId: sale.sellInfo?.sellInfoId }),
});

// Changes on the details while the sale waits for its approval. The server decides who may make them

const settling = {
  needed: 'never',
  stays: true,
  overwrites: true,
  isFor: ({ assetsSellStatus }: AssetSale) => assetsSellStatus === 'WAIT',
} as const;

const settleTerms = operation({
  ...settling,
  point: switchPoints,
  ask: ({ sellInfo, payCondition }: AssetSale) =>
    dialog(PayTermsDialog, { terms: sellInfo ?? {}, isAgreed: Boolean(payCondition), price: sellInfo?.sellPrice }),
  send: (sale, values, page) =>
    call(sale.payStatus ? assetSale.updatePayCondition : assetSale.addPayCondition, {
      ...payTermsBody(values, sale.sellInfo?.sellPrice),
      ...on(sale, page),
      sellInfoId: sale.sellInfo?.sellInfoId,
    }),
});

const settleDeposit = operation({
  ...settling,
  point: switchPoints,
  ask: ({ deposit }: AssetSale) => askForDeposit(deposit),
  send: (sale, entered, { pageId }) => {
    const deposit = depositOf(entered.deposit);
    return sale.deposit
      ? call(assetSale.updateDeposit, { deposit, sellInfoId: sale.sellInfoId, pageId })
      : call(assetSale.addDeposit, { deposit, sellInfoId: sale.sellInfo?.sellInfoId, pageId });
  },
});

const settleTaxes = operation({
  ...settling,
  point: '修改',
  ask: ({ taxDTOS }: AssetSale) => dialog(TaxDialog, { taxes: taxDTOS ?? [] }),
  send: ({ taxDTOS: before, sellInfo }, taxDTOS, { pageId }) =>
    call(before?.length ? assetSale.updateTax : assetSale.addTax, { taxDTOS, sellInfoId: sellInfo?.id, pageId }),
});

const contractRows: FormField<{ contractNum?: Choice }>[] = [
  { type: 'input', title: '合同单号', name: 'contractNum', required: true, attr: { placeholder: '请填写', maxLen: 64 } },
];

const sell = operation({
  point: switchPoints,
  title: '出售',
  ofWhole: true,
  ask: () => form('出售', contractRows),
  send: (sale: AssetSale, { contractNum }, page) => call(assetSale.sell, { ...on(sale, page), contractNo: textOf(contractNum) }),
});

// What is shown

const settled: Record<string, string | undefined> = {
  UnPaid: '未付款',
  Paid: '已付款',
  UnReceive: '未收款',
  Receive: '已收款',
  PartialPayment: '部分付款',
  PartialReceipt: '部分收款',
};
const depositStates: Record<string, string | undefined> = { WAITRECEIVE: '未收款', RECEIVED: '已收款', WAITPAY: '未付款', PAYED: '已付款' };

export function payStatusOf({ sellInfo, sellType, assetsSellStatus }: AssetSale): string {
  const { isPayed, payStatus, depositStatus } = sellInfo ?? {};
  const known = settled[isPayed ?? ''] ?? (assetsSellStatus === 'WAIT' ? '未付款' : undefined);
  return known ?? (sellType === 'OTHER' ? depositStates[depositStatus ?? ''] : payStates[payStatus ?? '']) ?? '-';
}

const taxesOf = ({ taxDTOS }: AssetSale): string =>
  taxDTOS?.length ? yuan(unit.math.add(...taxDTOS.map(({ taxMoney }) => taxMoney))) : '';

function termFacts(sale: AssetSale, page: Page): Fact[] {
  const { assetsSellStatus, sellInfo, sellType } = sale;
  const isOpen = assetsSellStatus === 'WAIT';
  const deposit = sellInfo?.deposit ?? sale.deposit;
  return [
    { label: '付款方式', value: getPayTerm(sellInfo?.payCondition) || (isOpen ? '定义' : ''), ...changedBy(settleTerms, sale, page) },
    { label: '订金', value: isOpen && !deposit ? '添加' : yuan(deposit), ...changedBy(settleDeposit, sale, page) },
    ['支付状态', payStatusOf(sale)],
    ['含销项税额', yuan(sellInfo?.tax)],
    ...(sellType === 'OTHER'
      ? []
      : [{ label: '税费', value: taxesOf(sale) || (isOpen ? '添加' : ''), ...changedBy(settleTaxes, sale, page) }]),
  ];
}

export function saleBlocks(sale: AssetSale, page: Page): Block[] {
  const { assetsSellStatus, originValue, accumulatedDepreciation, assetsReduce, assetsClearAmount, sellInfo } = sale;
  const cleared: Fact = ['资产清理额', yuan(assetsClearAmount)];
  const price: Fact = ['出售价格', yuan(sellInfo?.sellPrice)];
  if (!assetsSellStatus || assetsSellStatus === 'CLEAR') {
    const values: Fact[] = [
      ['资产原值', yuan(originValue)],
      ['累计折旧', yuan(accumulatedDepreciation)],
      ['资产减值', yuan(assetsReduce)],
    ];
    return [{ title: '业务信息', facts: [...values, cleared] }];
  }
  const terms = assetsSellStatus === 'CANCEL' ? [] : termFacts(sale, page);
  return [
    { title: '业务信息', facts: [cleared, price] },
    { title: '出售信息', facts: terms },
  ];
}

const headFacts = ({ applyNo, sellInfo, contractNo }: AssetSale): Fact[] => [
  ['单据号', applyNo],
  ...(sellInfo ? [['客户名称', sellInfo.customerName] satisfies Fact] : []),
  ...(contractNo ? [['合同单号', contractNo] satisfies Fact] : []),
];

const Taxes = ({ doc: { taxDTOS } }: { doc: AssetSale }): React.ReactNode =>
  Boolean(taxDTOS?.length) && (
    <KtTextList title="税费信息">
      <TaxTable taxes={taxDTOS ?? []} />
    </KtTextList>
  );

const search = (sellType: AssetSaleType, assetsSellStatus: SaleState) => (): FormField[] => {
  const more = () => ({ sellType, assetsSellStatus });
  const customers = choices(
    assetSale.findCustomerName,
    (row) => row?.customerName,
    (row) => row?.customerName,
    more,
  );
  return [
    choiceField('资产名称', 'asset', 'assetsName', choices(assetSale.findAssetsName, nameAndNumber, 'assetsNo', more)),
    choiceField('客户名称', 'customer', 'customerName', distinct(customers)),
    periodField,
  ];
};

/** Sales of one type. Houses and vehicles are sold by contract, and cost taxes. */
function salesOf(title: string, sellType: AssetSaleType): Kind<AssetSale> {
  /** All sales in the answer have this type, even if they don't name it. */
  const typed = (found: AssetSale[]): AssetSale[] => found.map((sale) => ({ ...sale, sellType: sale.sellType ?? sellType }));
  const inState = (name: string, state: SaleState) =>
    tab<AssetSale>({
      title: name,
      value: state,
      list: call(assetSale.find, { sellType, assetsSellStatus: state }),
      complete: (found) => withMakers(typed(found)),
      search: search(sellType, state),
      searchNames: { date: ['startTime', 'endTime'], asset: 'assetsNo', customer: 'customerName' },
      detail: foundBy((named) => call(assetSale.find, named), 'sellId', 'applyNo'),
      approvals: ({ applyNo, sellInfo }) => (sellInfo ? { billNo: applyNo, approvalType: 'FIXED_ASSETS_SALE' } : undefined),
      owner: makerOf,
      headFacts,
      lines: ({ assetsName, assetsNo }) => [{ productName: assetsName, productExtendList: [assetsNo ?? ''] }],
      sum: ({ sellInfo }) => (sellInfo ? `共1个资产  总额：${totalMoney(sellInfo.sellPrice)}` : undefined),
      Body: inBlocks(
        (sale, page) => [{ title: '资产信息', facts: [['资产名称', nameAndNumber(sale)], ...headFacts(sale)] }, ...saleBlocks(sale, page)],
        Taxes,
      ),
      // The details don't show who has made the sale, so it isn't looked up.
      onDetail: { complete: async (found) => typed(found) },
    });
  return approvedKind({
    title,
    detailTitle: '出售详情',
    subject: { value: sellType, has: (sale) => sale.sellType === sellType },
    tabs: [
      inState('待出售', 'CLEAR'),
      inState('待审批', 'WAIT'),
      inState('已审批', 'APPROVE'),
      inState('已出售', 'SELL'),
      inState('已取消', 'CANCEL'),
    ],
    stateName: 'assetsSellStatus',
    states: { waiting: 'WAIT', passed: 'APPROVE', failed: 'CANCEL', entered: ['CLEAR'] },
    ...assetRules,
    add: addFor(sellType),
    edit,
    cancel: (sale, page) => call(assetSale.cancel, on(sale, page)),
    approve: (sale, { next, remark }, page) => call(assetSale.approve, { ...on(sale, page), status: next, ...remarkOf(remark) }),
    remove: (sale, page) => call(assetSale.deleteById, on(sale, page)),
    operations: ({ cancel, approve }) => ({
      CLEAR: [cancel, apply],
      WAIT: [cancel, edit, approve],
      APPROVE: sellType === 'OTHER' ? [cancel && { ...cancel, type: undefined }] : [cancel, sell],
    }),
  });
}

/** Sales of the company's own assets. */
export const sales = [salesOf('房产出售', 'HOUSE'), salesOf('车辆出售', 'TRANSPORT'), salesOf('其他资产出售', 'OTHER')];
