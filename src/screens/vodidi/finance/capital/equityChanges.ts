import { account } from '@/api/account';
import { call } from '@/api/endpoint';
import type {
  ContributedGoods,
  EquityChange,
  EquityChangeType,
  EquityEntry,
  EquityState,
  GoodsContribution,
  GoodsContributionEntry,
  Shareholder,
} from '@/api/records/finance/capital';
import { vodidiFinance } from '@/api/vodidiFinance';
import { labelOf, namedChoice } from '@/components/form/entries';
import type { Chosen, FormField, GivenValues } from '@/components/form/formField';
import type { Choice, ChoiceLoader } from '@/components/picker/choice';
import { choiceField, choices, unpaged } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { isKnown } from '@/core/unit/money';
import { approvedKind } from '@/documents/approvedKind';
import { type Fact, type Kind, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import type { Operation } from '@/documents/operation';
import { foundBy } from '@/documents/tabsByState';
import { adding, editing } from '@/documents/usual';
import { isCounted, quantityRule } from '@/vocabulary/quantities';
import { financeRules, remarkOf } from '../kit/financeRules';
import { amountRow, figureForm, figureOf, moneyFact, moneyTextOf, plainMoney, sharesFact, sharesOf } from '../kit/amountForms';

/** Changes of shareholders: shares are given back, passed on, or paid for with money or goods. */

const states: Record<string, EquityState> = {
  待提交: 'WAIT_SUBMIT',
  待审批: 'Wait_Audit',
  已审批: 'Already_Ratify',
  已失效: 'Already_Fail',
};

interface EquityKind {
  title: string;
  changeType: EquityChangeType;
  approvalType: string;
  pageId: number;
  /** The look-up of shareholders with documents of this type in a state. */
  holders: typeof vodidiFinance.getStockNameList;
  facts: (doc: GoodsContribution) => Fact[];
  add: Operation<undefined>;
  edit: Operation<GoodsContribution>;
  submit?: typeof vodidiFinance.goodBatchSubmit;
  approve?: typeof vodidiFinance.goodBatchApproval;
}

function equityKind(given: EquityKind): Kind {
  const { title, changeType, approvalType, pageId, holders, facts, add, edit } = given;
  const { submit = vodidiFinance.equityChangeBatchSubmit, approve = vodidiFinance.equityChangeBatchApproval } = given;
  const inState = ([name, exeStatus]: [string, EquityState]) =>
    tab<GoodsContribution>({
      title: name,
      value: exeStatus,
      complete: withMakers,
      owner: makerOf,

      list: call(vodidiFinance.getEquityChangeList, { changeType, exeStatus }),
      search: () => {
        const list = unpaged(choices(holders, 'stockName', 'stockId', { exeStatus }));
        return [{ type: 'select', title: '股东名称', name: 'customerName', attr: { list, showSearchBar: false } }, periodField];
      },
      searchNames: { customerName: 'stockId' },
      detail: foundBy((named) => call(vodidiFinance.getEquityChangeList, { changeType, ...named }), 'goodsId', 'billNo'),
      approvals: ({ billNo }) => ({ billNo, approvalType }),
      facts: (doc) => [['单据号', doc.billNo], ...facts(doc)],
    });
  const idList = ({ goodsId }: EquityChange) => ({ idList: [goodsId] });
  return approvedKind({
    title,
    pageId,
    canReject: true,
    ...financeRules,
    add,
    edit,
    tabs: Object.entries(states).map(inState),
    stateName: 'exeStatus',
    states: { waiting: 'Wait_Audit', passed: 'Already_Ratify', failed: 'Already_Fail' },
    submit: (doc, { pageId }) => call(submit, { ...idList(doc), pageId }),
    cancel: ({ goodsId }) => call(vodidiFinance.cancelEquityChange, { goodsId }),
    approve: (doc, { result, remark }) => call(approve, { ...idList(doc), status: result, ...remarkOf(remark) }),
    remove: ({ goodsId }) => call(vodidiFinance.deleteEquityChange, { goodsId }),
  });
}

// Shareholders

const shareholders = (): ChoiceLoader => choices(vodidiFinance.getStockInfoList, 'stockName', 'stockId');

const shareholderField = <Name extends string>(title: string, name: Name) => ({
  type: 'select' as const,
  title,
  name,
  required: true,
  attr: { searchName: 'stockName', list: shareholders() },
});

/** The field for a shareholder. It also offers people who have no shares yet. */
const contributorField = <Name extends string>(name: Name) => ({
  type: 'select' as const,
  title: '股东名称',
  name,
  required: true,
  attr: { showSearchBar: false, list: unpaged(choices(account.unitListSearchAccordingTypes, 'label', 'value', { typeString: '5' })) },
});

interface EquityForm {
  customerName: Chosen<Shareholder>;
  customerNameIn?: Choice;
  account: Choice;
  money?: Choice;
}

/** The entered change as it is sent. Throws if somebody gives more shares than they have, as far as that is known. */
export function equityEntry(
  changeType: EquityChangeType,
  { customerName, customerNameIn, account: shares, money }: EquityForm,
): EquityEntry {
  const stockCount = sharesOf(shares);
  const { stockCount: held } = customerName;
  if (customerNameIn && customerNameIn.value === customerName.value) throw '出让股东与受让股东不能相同';
  if (isKnown(held) && changeType !== 'CASH' && Number(stockCount) > Number(held)) throw '股数不能大于股东持有的股数';
  return {
    changeType,
    stockId: customerName.value,
    stockName: customerName.label,
    stockCount,
    ...(customerNameIn && { inStockId: customerNameIn.value, inStockName: customerNameIn.label }),
    ...(money && { money: moneyTextOf(money) }),
  };
}

/** A change for which only shareholders, shares and perhaps an amount are entered. */
function sharesKind(given: Omit<EquityKind, 'add' | 'edit'>, rows: (held: Partial<EquityForm>) => FormField<EquityForm>[]): Kind {
  const { changeType } = given;
  const ask = (title: string, values?: GivenValues<EquityForm>) => figureForm<EquityForm>(title, rows, values);
  return equityKind({
    ...given,
    add: adding({
      ask: () => ask('新增'),
      send: (values, { pageId }) => call(vodidiFinance.addEquityChange, { ...equityEntry(changeType, values), pageId }),
    }),
    edit: editing({
      ask: ({ stockName, stockId, inStockName, inStockId, stockCount, money }: EquityChange) =>
        ask('修改', {
          customerName: namedChoice(stockName, stockId),
          customerNameIn: namedChoice(inStockName, inStockId),
          account: String(stockCount ?? ''),
          money: money && plainMoney(money),
        }),
      send: ({ goodsId }, values) => call(vodidiFinance.updateEquityChange, { ...equityEntry(changeType, values), goodsId }),
    }),
  });
}

const holderField = (title: string): FormField<EquityForm> => ({ ...shareholderField(title, 'customerName'), empties: ['account'] });

/** The row for a number of shares. It shows how many the chosen shareholder has. */
const heldShares = (title: string, { customerName: holder }: Partial<EquityForm>): FormField<EquityForm> =>
  amountRow(title, 'account', '股', isKnown(holder?.stockCount) ? `最多${holder?.stockCount}` : undefined);

export const capitalReduction = sharesKind(
  {
    title: '股东减资',
    changeType: 'REDUCTION',
    approvalType: 'StockReduction',
    pageId: 1940,
    holders: vodidiFinance.getStockNameList,
    facts: ({ stockName, stockCount }) => [
      ['股东名称', stockName],
      ['减资股数', sharesFact(stockCount)],
    ],
  },
  (held) => [holderField('股东名称'), heldShares('减资股数', held)],
);

export const equityTransfer = sharesKind(
  {
    title: '股权转让',
    changeType: 'TRANSFER',
    approvalType: 'StockTransfer',
    pageId: 1939,
    holders: vodidiFinance.getTransferStockNameList,
    facts: ({ stockName, inStockName, stockCount }) => [
      ['出让股东', stockName],
      ['受让股东', inStockName],
      ['股数', sharesFact(stockCount)],
    ],
  },
  (held) => [holderField('出让股东名称'), shareholderField('受让股东名称', 'customerNameIn'), heldShares('股数', held)],
);

export const cashContribution = sharesKind(
  {
    title: '股东现金出资',
    changeType: 'CASH',
    approvalType: 'StockCash',
    pageId: 1936,
    holders: vodidiFinance.getCashStockNameList,
    facts: ({ stockName, stockCount, money }) => [
      ['股东名称', stockName],
      ['股数', sharesFact(stockCount)],
      ['金额', moneyFact(money)],
    ],
  },
  () => [contributorField('customerName'), amountRow('股数', 'account', '股'), amountRow('金额', 'money')],
);

// Goods

interface GoodsForm {
  customerName: Chosen<Shareholder>;
  goodsName: Chosen<ContributedGoods>;
  stockNature: Choice;
  number: Choice;
  price: Choice;
  account: Choice;
}

const natures: Choice[] = [
  { label: '自然人股东', value: 'NATURAL_PERSON' },
  { label: '法人股东', value: 'LEGAL_PERSON' },
];

/** The contributed goods, and the shares for them. Throws what is wrong. */
export function contributionOf(values: GoodsForm): Omit<GoodsContributionEntry, 'moduleId'> {
  const { customerName, goodsName: goods, stockNature } = values;
  const wrongQuantity = `实物量请输入${isCounted(goods.unitType) ? '正整数' : '最多保留两位小数的正数'}`;
  return {
    stockName: customerName.label,
    stockId: customerName.value,
    stockAccountTitle: customerName.stockAccountTitle,
    stockAccount: customerName.stockAccount,
    goodsName: goods.className || goods.goodsName,
    goodsRelaId: goods.productId || goods.goodsRelaId,
    classId: goods.classId,
    brandName: goods.brandName,
    brandId: goods.brandId,
    colorName: goods.colorName,
    baseUnitName: goods.baseUnitName,
    baseUnitId: goods.baseUnitId,
    picPath: '',
    shareholderCategory: stockNature.value,
    goodsNum: figureOf(values.number, quantityRule(goods.unitType, { decimals: 2 }), wrongQuantity, 15),
    fairValue: moneyTextOf(values.price),
    stockCount: sharesOf(values.account),
  };
}

const goodsLabel = ({ className, goodsName, brandName, colorName }: ContributedGoods): string =>
  [className || goodsName, brandName, colorName].filter(Boolean).join(' ');

function goodsRows({ goodsName: chosen }: Partial<GoodsForm>): FormField<GoodsForm>[] {
  const goods = choices(vodidiFinance.getContributedGoodsList, goodsLabel, ({ productId, goodsRelaId }) => productId || goodsRelaId);
  return [
    shareholderField('股东名称', 'customerName'),
    { ...choiceField('实物名称', 'goodsName', 'goodsName', goods), required: true, empties: ['number', 'price'] },
    { type: 'picker', title: '股东性质', name: 'stockNature', required: true, attr: { items: natures } },
    amountRow('实物量', 'number', chosen?.baseUnitName ?? ''),
    amountRow('公允价值', 'price'),
    amountRow('股数', 'account', '股'),
  ];
}

const askGoods = (title: string, values?: GivenValues<GoodsForm>) => figureForm<GoodsForm>(title, goodsRows, values);

export const goodsContribution = equityKind({
  title: '股东实物出资',
  changeType: 'GOODS',
  approvalType: 'StockGoods',
  pageId: 1937,
  holders: vodidiFinance.getGoodsStockNameList,
  submit: vodidiFinance.goodBatchSubmit,
  approve: vodidiFinance.goodBatchApproval,
  facts: (doc) => [
    ['股东名称', doc.stockName],
    ['股东性质', labelOf(natures, doc.shareholderCategory)],
    ['实物名称', goodsLabel(doc)],
    ['实物量', `${doc.goodsNum ?? '-'}${doc.baseUnitName ?? ''}`],
    ['公允价值', moneyFact(doc.fairValue)],
    ['股数', sharesFact(doc.stockCount)],
  ],
  add: adding({
    ask: () => askGoods('新增'),
    send: (values, { pageId }) => call(vodidiFinance.addStockGoods, { ...contributionOf(values), moduleId: pageId }),
  }),
  edit: editing({
    ask: (doc: GoodsContribution) => {
      const { stockName, stockId, stockAccountTitle, stockAccount } = doc;
      const { className, goodsName, brandName, brandId, colorName, baseUnitName, baseUnitId, classId, unitType, goodsRelaId } = doc;
      const goods = { className, goodsName, brandName, brandId, colorName, baseUnitName, baseUnitId, classId, unitType, goodsRelaId };
      return askGoods('修改', {
        customerName: stockName ? { label: stockName, value: stockId, stockAccountTitle, stockAccount } : undefined,
        goodsName: goodsLabel(doc) ? { ...goods, label: goodsLabel(doc), value: goodsRelaId } : undefined,
        stockNature: doc.shareholderCategory,
        number: String(doc.goodsNum ?? ''),
        price: plainMoney(doc.fairValue),
        account: String(doc.stockCount ?? ''),
      });
    },
    send: ({ id, goodsId }, values, { pageId }) =>
      call(vodidiFinance.updateStockGoods, { ...contributionOf(values), id, goodsId, moduleId: pageId }),
  }),
});
