import { call } from '@/api/endpoint';
import type { AssetAside, AssetInvestment, AssetInvestmentQuery, InvestableAsset, InvestedCustomer } from '@/api/records/finance/capital';
import { vodidiFinance } from '@/api/vodidiFinance';
import { namedChoice, textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { getBtnBusAuth, switchPoints } from '@/components/page/permissions';
import { isKnown } from '@/core/unit/money';
import { approvedKind, onceSigned } from '@/documents/approvedKind';
import { form } from '@/documents/ask';
import { type Fact, firstOf, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { operation } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { isNumber } from '@/vocabulary/quantities';
import { remarkOf } from '../kit/financeRules';
import {
  amountRow,
  figureForm,
  knownRow,
  moneyFact,
  moneyTextOf,
  plainMoney,
  sharesFact,
  sharesOf,
  shownMoney,
  tooLong,
} from '../kit/amountForms';
import { nameAndNumber } from '../assets/ledger';
import { investableCustomers } from './stakes';

// Reserving an asset

interface AsideForm {
  assets: Chosen<InvestableAsset>;
}

/** The asset with its value in the books. */
export function asideOf({ goodInfo, ...asset }: InvestableAsset): AssetAside {
  const { picturePath, materialId, subjectId, subjectName, ...goods } = goodInfo ?? {};
  return {
    fixedAssetsId: asset.fixedId,
    fixedAssetsName: asset.assetsName,
    fixedAssetsType: asset.assetsCategory === 'HOUSE' ? 'REAL_ESTATE' : 'MOVABLE_PROPERTY',
    assetsValue: asset.originValue,
    accumulatedDepreciation: asset.accumulatedDepreciation,
    assetsImpairment: asset.assetsReduce,
    assetsClearAmount: asset.netValue || asset.originValue,
    classId: goods.classId,
    className: goods.className,
    brandId: goods.brandId,
    brandName: goods.brandName,
    gradeId: goods.gradeId,
    gradeName: goods.gradeName,
    stardId: goods.stardId,
    stardName: goods.stardName,
    modelId: goods.modelId,
    modelName: goods.modelName,
    colorId: goods.colorId,
    colorName: goods.colorName,
    unitId: goods.unitId,
    unitName: goods.unitName,
    imageUrl: picturePath,
    sourceProductId: materialId,
    assetsSubjectId: subjectId,
    assetsSubjectName: subjectName,
  };
}

const add = adding({
  ask: () => {
    const assets = choices(vodidiFinance.getInvestableAssets, nameAndNumber, 'fixedId');
    return form<AsideForm>('新增', [{ ...choiceField('资产名称', 'assets', 'assetsName', assets), required: true }]);
  },
  send: ({ assets }) => call(vodidiFinance.assetsCleanAdd, asideOf(assets)),
});

// Applying for the investment

interface ApplicationForm {
  customerName: Chosen<InvestedCustomer>;
  bookMoney?: Choice;
  fairMoney: Choice;
  account: Choice;
}

const rows = (bookMoney: string): FormField<ApplicationForm>[] => [
  { ...choiceField('受投资客户', 'customerName', 'selectStr', investableCustomers()), required: true },
  knownRow('账面价值', 'bookMoney', bookMoney),
  amountRow('公允价值', 'fairMoney'),
  amountRow('股数', 'account', '股'),
];

/** The fair value, which may have more decimals in an application than in a later change. */
function fairValueOf(entry: Choice): string {
  const text = textOf(entry);
  if (!isNumber(text, { decimals: 4 })) throw '公允价值最多保留4位小数';
  if (text.length > 16) throw tooLong(16);
  return text;
}

const shared = ({ customerName, account }: ApplicationForm) => ({
  customerId: customerName.value,
  customerName: customerName.label,
  stockAmount: sharesOf(account, 10),
});

export const applicationOf = (values: ApplicationForm) => ({ fairMoney: fairValueOf(values.fairMoney), ...shared(values) });
export const changeOf = (values: ApplicationForm) => ({ fairMoney: moneyTextOf(values.fairMoney, 16), ...shared(values) });

/** The book value of an asset. Before the application, it may stand in another field. */
const bookValueOf = ({ bookMoney, assetsClearAmount }: AssetInvestment) => bookMoney ?? assetsClearAmount;

const isWaiting = ({ investmentStatus }: AssetInvestment): boolean => investmentStatus === 'WAIT_INVESTMENT';

const apply = operation({
  needed: 'never',
  point: '新增',
  title: '投资申请',
  isFor: isWaiting,
  ask: (asset: AssetInvestment) => form<ApplicationForm>('投资申请', rows(shownMoney(bookValueOf(asset)))),
  send: (asset, values, { pageId }) => {
    const { investmentAssetsCleanId, fixedAssetsId, fixedAssetsName, fixedAssetsType, sourceProductId } = asset;
    const bookMoney = bookValueOf(asset);
    return call(vodidiFinance.investmentApply, {
      investmentAssetsCleanId,
      fixedAssetsId,
      fixedAssetsName,
      fixedAssetsType,
      sourceProductId,
      ...applicationOf(values),
      ...(isKnown(bookMoney) && { bookMoney: Number(bookMoney) }),
      pageId,
    });
  },
});

const edit = editing({
  needed: 'never',
  allows: (doc: AssetInvestment) => !getBtnBusAuth(doc).editDisabled,
  ask: (asset) =>
    figureForm<ApplicationForm>('修改', rows(shownMoney(bookValueOf(asset))), {
      customerName: namedChoice(asset.customerName, asset.customerId),
      fairMoney: plainMoney(asset.fairMoney),
      account: String(asset.stockAmount ?? ''),
    }),
  send: ({ investmentFixedAssetsId }, values) => call(vodidiFinance.fixedAssetsModify, { ...changeOf(values), investmentFixedAssetsId }),
});

// Later operations

const idOf = ({ investmentFixedAssetsId }: AssetInvestment) => ({ investmentFixedAssetsId });

const release = operation({
  needed: 'never',
  point: switchPoints,
  title: '取消',
  type: 'white',
  ask: '您确认要取消吗?',
  isFor: isWaiting,
  send: ({ investmentAssetsCleanId }: AssetInvestment) => call(vodidiFinance.assetsCleanCancel, { investmentAssetsCleanId }),
});

/** Whether an asset can still be handed over. */
const isThere = (doc: AssetInvestment): boolean => isWaiting(doc) && doc.outStockStatus === 'WAIT_OUT_STOCK';

const invest = operation({
  needed: 'never',
  point: switchPoints,
  title: '投资',
  ask: '您确认已投资了吗?',
  isFor: isThere,
  send: (doc: AssetInvestment) => call(vodidiFinance.fixedAssetsInvest, idOf(doc)),
});

// What is shown

type State = NonNullable<AssetInvestmentQuery['state']>;

function stateOf({ investmentFixedAssetsId, verifyStatus }: AssetInvestment): State | undefined {
  if (!investmentFixedAssetsId) return 'CLEAN';
  return verifyStatus === 'ALREADY_RATIFY' ? 'WAIT_INVESTMENT' : (verifyStatus as State | undefined);
}

function facts(doc: AssetInvestment): Fact[] {
  const { billNo, fixedAssetsName, fixedAssetsType, investmentStatus, customerName, stockAmount } = doc;
  const kind = fixedAssetsType === 'REAL_ESTATE' ? '不动产' : '动产';
  const asset: Fact[] = [
    ['单据号', billNo],
    ['资产名称', fixedAssetsName],
    ['资产类型', kind],
    ['账面价值', moneyFact(bookValueOf(doc))],
  ];
  const status: Fact = ['投资状态', investmentStatus === 'ALREADY_INVESTMENT' ? '已投资' : '待投资'];
  if (!doc.investmentFixedAssetsId) return [...asset, status];
  const terms: Fact[] = [
    ['受投资客户', customerName],
    ['公允价值', moneyFact(doc.fairMoney)],
    ['股数', sharesFact(stockAmount)],
  ];
  return [...asset, ...terms, ...(doc.verifyStatus === 'ALREADY_RATIFY' ? [status] : [])];
}

const inState = (title: string, state: State) =>
  tab<AssetInvestment>({
    title,
    value: state,
    // Assets without an application have no approval state.
    holds: { CLEAN: [], WAIT_INVESTMENT: ['ALREADY_RATIFY'] }[state as string],
    complete: withMakers,
    owner: makerOf,

    list: call(vodidiFinance.getFixedAssetsInvestmentList, { state }),
    search: () => [{ type: 'input', title: '资产名称', name: 'fixedAssetsName' }, periodField],
    detail: ({ dispatchNo, investmentFixedAssetsId, investmentAssetsCleanId }) =>
      firstOf(
        call(
          vodidiFinance.getFixedAssetsInvestmentList,
          dispatchNo ? { billNo: dispatchNo } : investmentFixedAssetsId ? { investmentFixedAssetsId } : { investmentAssetsCleanId },
        ),
      ),
    approvals: ({ billNo, investmentFixedAssetsId }) =>
      investmentFixedAssetsId ? { billNo, approvalType: 'InvestmentFixedAssets' } : undefined,
    facts,
  });

/** Fixed assets that become investments in other companies. */
export const assetInvestment = approvedKind({
  title: '资产投资',
  pageId: 2930,
  tabs: [
    inState('待申请', 'CLEAN'),
    inState('待审批', 'WAIT_AUDIT'),
    inState('已审批', 'WAIT_INVESTMENT'),
    inState('已失效', 'ALREADY_FAIL'),
  ],
  stateName: 'verifyStatus',
  stateOf,
  states: { waiting: 'WAIT_AUDIT', passed: 'WAIT_INVESTMENT', failed: 'ALREADY_FAIL', entered: [] },
  steps: { all: { needed: 'never' }, cancel: { point: switchPoints }, approve: { point: switchPoints }, remove: onceSigned },
  add,
  edit,
  cancel: (doc) => call(vodidiFinance.fixedAssetsCancel, idOf(doc)),
  approve: (doc, { result, remark }) =>
    call(vodidiFinance.fixedAssetsVerify, { ...idOf(doc), verifyStatus: result.toUpperCase(), ...remarkOf(remark) }),
  remove: (doc) => call(vodidiFinance.fixedAssetsDelete, idOf(doc)),
  operations: ({ cancel, approve }) => ({
    CLEAN: [release, apply],
    WAIT_AUDIT: [cancel, edit, approve],
    WAIT_INVESTMENT: [cancel && { ...cancel, isFor: isThere }, invest],
  }),
});
