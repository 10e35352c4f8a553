/*
 * Defines leases and sales of property as two approved documents that share their property and
 * partner rows, search fields and state names. For each, a rows function builds the form, an entry
 * function turns its values into the request body, and `dealValues` goes the other way to prefill
 * the form for editing. Leases add a term, rent and deposit, and can be taken back; sales add a
 * single price. Both are exported together, as one array.
 */
import type { ImmovableAsset, Rent, RentEntry, Sale, SaleEntry } from '@/api/records/administration/realEstate';
import { call } from '@/api/endpoint';
import { vodidiControl } from '@/api/vodidiControl';
import { namedChoice, textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { periodField } from '@/components/form/periodField';
import { unit } from '@/core/unit';
import { yuan } from '@/core/unit/money';
import { getFormatShowName } from '@/core/unit/texts';
import { approvedKind } from '@/documents/approvedKind';
import { form } from '@/documents/ask';
import type { Fact } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { buyerPicker } from '@/orders/tradeFields';
import { adminRules } from '../kit/adminRules';
import { ownedTabs } from '../kit/ownedTabs';
import { money } from '../kit/money';
import { between, validityRows } from '../kit/validity';
import { type ChosenImmovable, immovableChoice, immovableField } from './realEstate';
import { type RentForm, rentTerms } from './rentTerm';

interface DealForm {
  /**
   * `immovableChoice` and `immovableField` in realEstate.ts produce this choice, so it brings the
   * asset's name and number with it.
   */
  asset?: ChosenImmovable;
  customer?: Choice;
}

/** The rows for the property and its tenant or buyer. `amounts` are emptied with another property. */
const dealRows = (partner: string, amounts: string[]): FormField<DealForm>[] => [
  { ...immovableField('不动产', 'asset'), empties: amounts },
  { type: 'select', title: partner, name: 'customer', required: true, attr: { ...buyerPicker(), placeholder: `请选择${partner}` } },
];

/**
 * `Name` keeps the literal field name in the type, so a row fits just those forms that have such a
 * field. The title also goes into the messages: 月租金 gives the fault 非法月租金，保留两位小数. Amounts are
 * optional unless the caller says otherwise.
 */
const amountRow = <Name extends string>(title: string, name: Name, required = false): FormField & { name: Name } => ({
  type: 'input',
  title,
  name,
  required,
  number: { ...money, fault: `非法${title}，保留两位小数` },
  attr: { suffix: '元', placeholder: `请填写${title}` },
});

/**
 * Takes both choices apart into the flat fields of a request. `dealValues` is the counterpart that
 * puts them together again, so a field added to one belongs in the other too.
 */
const dealBody = ({ asset, customer }: DealForm) => ({
  assetName: asset?.assetName,
  assetNo: asset?.assetNo,
  customerId: customer?.value,
  customerName: customer?.label,
});

/**
 * Works for both kinds because a lease and a sale name the property and the customer with the same
 * fields.
 */
const dealValues = (deal: Rent | Sale) => ({ asset: immovableChoice(deal), customer: namedChoice(deal.customerName, deal.customerId) });

/**
 * The rest parameter collects every other field of the deal, though just the asset's name and
 * number are read from it.
 */
const dealFacts = (partner: string, { billNo, customerName, ...asset }: ImmovableAsset & Pick<Rent, 'billNo' | 'customerName'>): Fact[] => [
  ['申请单号', billNo],
  ['不动产', getFormatShowName([asset.assetName, asset.assetNo])],
  [partner, customerName],
];

/**
 * Shared by both kinds. Here the property is typed as text, not picked from a list as in the
 * forms.
 */
const search: FormField[] = [{ type: 'input', title: '不动产', name: 'assetName' }, periodField];

/**
 * Spread first into both kinds, so whatever a kind sets itself takes precedence. `waiting` and
 * `above` are the same state, so the status alone doesn't tell whether a deal has gone on to a
 * higher approver.
 */
const common = {
  ...adminRules,
  detailTitle: '详情',
  states: { waiting: 'Wait_Audit', above: 'Wait_Audit', passed: 'Already_Audit', failed: 'Invalid' },
} as const;

// Letting

type Letting = DealForm & RentForm;

/**
 * Rent and deposit are emptied with another property, as they were agreed for the former one. The
 * term and the payment cycle stay.
 */
const rentRows = (): FormField<Letting>[] => [
  ...dealRows('承租方', ['monthMoney', 'depositMoney']),
  ...validityRows('租期'),
  amountRow('月租金', 'monthMoney'),
  amountRow('保证金', 'depositMoney'),
  { type: 'input', title: '交租周期', name: 'rentCycle', isMarked: true, number: 'byScreen', attr: { suffix: '个月' } },
];

/** The period of the lease. */
const termOf = ({ time = [], rentStartTime, rentEndTime }: Rent) => ({ start: time[0] ?? rentStartTime, end: time[1] ?? rentEndTime });

/**
 * Joins the property and tenant with the terms of the lease. Adding and updating both use it, so
 * they send the same fields apart from `pageId` and `rentId`.
 */
const rentEntry = (values: Letting): RentEntry => ({ ...dealBody(values), ...rentTerms(values) });

interface TakingBackForm {
  time?: Choice;
  surplusMoney?: Choice;
}

const takeBack = operation({
  point: '修改',
  title: '收回',
  // The remaining rent may be left empty, but the date is required.
  ask: () =>
    form<TakingBackForm>('收回', [
      { type: 'date', title: '收回日期', name: 'time', required: true },
      amountRow('剩余租金', 'surplusMoney'),
    ]),
  // An empty amount becomes undefined instead of an empty text. An entered 0 is kept, because the
  // text "0" is not falsy.
  send: ({ rentId }: Rent, { time, surplusMoney }) =>
    call(vodidiControl.rentTakeBack, { rentId, takeBackTime: time?.value, surplusMoney: textOf(surplusMoney) || undefined }),
});

const rents = approvedKind({
  ...common,
  title: '不动产出租',
  subject: { value: 'RENT', approvalType: 'PROPERTY_RENT' },
  tabs: ownedTabs<Rent>({
    list: (status) => call(vodidiControl.rentList, { status }),
    read: ({ rentId }, billNo) => call(vodidiControl.rentDetail, { rentId, billNo }),
    approvalType: 'PROPERTY_RENT',
    tabs: {
      待提交: 'WAIT_SUBMIT',
      待审批: 'Wait_Audit',
      待出租: 'Already_Audit',
      已出租: 'Already_Rent',
      已收回: 'Take_Back',
      已失效: 'Invalid',
    },
    search: () => () => search,
    // Rent, deposit and cycle have no value when they are missing or the number 0. The date and
    // the remaining rent of a taken back lease are added in the state `Take_Back`, as no earlier
    // state has them.
    facts: (rent, state) => [
      ...dealFacts('承租方', rent),
      ['租期', between(termOf(rent).start, termOf(rent).end)],
      ['月租金', rent.monthMoney ? yuan(rent.monthMoney) : undefined],
      ['保证金', rent.depositMoney ? yuan(rent.depositMoney) : undefined],
      ['交租周期', rent.rentCycle ? `${rent.rentCycle}个月` : undefined],
      ...(state === 'Take_Back'
        ? [
            ['收回日期', unit.formatDate(rent.takeBackTime)] satisfies Fact,
            ['剩余租金', rent.surplusMoney ? yuan(rent.surplusMoney) : undefined] satisfies Fact,
          ]
        : []),
    ],
  }),
  stateName: 'status',
  add: adding({
    needed: 'never',
    ask: () => form<Letting>('新增', rentRows()),
    send: (values, { pageId }) => call(vodidiControl.rentAdd, { ...rentEntry(values), pageId }),
  }),
  edit: editing({
    // `termOf` prefers the entries of `time` and falls back separately for each end: if `time` has
    // one entry, the start comes from it and the end from `rentEndTime`. The result is named
    // `start` and `end` to match the fields of the form.
    ask: (rent: Rent) => {
      const { monthMoney, depositMoney, rentCycle } = rent;
      const terms = { ...termOf(rent), monthMoney, depositMoney, rentCycle };
      return form<Letting>('修改', rentRows(), { ...dealValues(rent), ...terms });
    },
    // The form has no field for the id, so it is taken from the record that was opened.
    send: ({ rentId }, values) => call(vodidiControl.rentUpdate, { ...rentEntry(values), rentId }),
  }),
  submit: ({ rentId }, { pageId }) => call(vodidiControl.rentSubmit, { ids: [rentId], moduleId: pageId }),
  cancel: ({ rentId }) => call(vodidiControl.rentCancel, { rentId }),
  approve: ({ rentId }, { next, remark }) => call(vodidiControl.rentAuditBatch, { flag: next, ids: [rentId], approvalRemark: remark }),
  remove: ({ rentId }) => call(vodidiControl.valuationDel, { rentId }),
  // An approved lease can be cancelled or confirmed, and one in `Already_Rent` can be taken back.
  // The operations send the id and leave the new state to the server; nothing here sets `status`.
  operations: ({ cancel }) => ({
    Already_Audit: [
      cancel,
      operation({
        point: '修改',
        title: '确认出租',
        ask: '您确认已出租了吗?',
        send: ({ rentId }: Rent) => call(vodidiControl.rentConfirm, { rentId }),
      }),
    ],
    Already_Rent: [takeBack],
  }),
});

// Selling

interface Selling extends DealForm {
  /**
   * The one amount of a sale; unlike the amounts of a lease, its row is required.
   */
  saleMoney?: Choice;
}

/**
 * Another property empties the price, just as it empties rent and deposit in a lease.
 */
const saleRows = (): FormField<Selling>[] => [...dealRows('购买方', ['saleMoney']), amountRow('出售金额', 'saleMoney', true)];

/**
 * Used for adding and updating alike; the caller adds `pageId` or `saleId`.
 */
const saleEntry = (values: Selling): SaleEntry => ({ ...dealBody(values), saleMoney: textOf(values.saleMoney) });

const sales = approvedKind({
  ...common,
  title: '不动产出售',
  subject: { value: 'SALE', approvalType: 'PROPERTY_SALE' },
  tabs: ownedTabs<Sale>({
    list: (status) => call(vodidiControl.saleList, { status }),
    read: ({ saleId }, billNo) => call(vodidiControl.saleDetail, { saleId, billNo }),
    approvalType: 'PROPERTY_SALE',
    tabs: { 待提交: 'WAIT_SUBMIT', 待审批: 'Wait_Audit', 待出售: 'Already_Audit', 已出售: 'Already_Sale', 已失效: 'Invalid' },
    search: () => () => search,
    // The price is formatted without a check for a missing value, unlike the optional amounts of a
    // lease, since the form demands it.
    facts: (sale) => [...dealFacts('购买方', sale), ['出售金额', yuan(sale.saleMoney)]],
  }),
  stateName: 'status',
  add: adding({
    needed: 'never',
    ask: () => form<Selling>('新增', saleRows()),
    send: (values, { pageId }) => call(vodidiControl.saleAdd, { ...saleEntry(values), pageId }),
  }),
  edit: editing({
    // Property and buyer are rebuilt as choices, while the price can be handed over as the record
    // holds it.
    ask: (sale: Sale) => form<Selling>('修改', saleRows(), { ...dealValues(sale), saleMoney: sale.saleMoney }),
    send: ({ saleId }, values) => call(vodidiControl.saleUpdate, { ...saleEntry(values), saleId }),
  }),
  submit: ({ saleId }, { pageId }) => call(vodidiControl.saleSubmit, { ids: [saleId], moduleId: pageId }),
  cancel: ({ saleId }) => call(vodidiControl.saleCancel, { saleId }),
  approve: ({ saleId }, { next, remark }) => call(vodidiControl.saleAuditBatch, { flag: next, ids: [saleId], approvalRemark: remark }),
  remove: ({ saleId }) => call(vodidiControl.saleDel, { saleId }),
  // `Already_Sale` has no entry, so no further operation is listed for a sale once it is
  // confirmed. A lease differs in that it can still be taken back.
  operations: ({ cancel }) => ({
    Already_Audit: [
      cancel,
      operation({
        point: '修改',
        title: '确认出售',
        ask: '您确认已出售了吗?',
        send: ({ saleId }: Sale) => call(vodidiControl.saleConfirm, { saleId }),
      }),
    ],
  }),
});

/** Leases and sales of the company's property. */
export const rentSale = [rents, sales];
