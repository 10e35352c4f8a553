import { call } from '@/api/endpoint';
import type { Lease, LeaseState } from '@/api/records/finance/fixedAssets';
import { vodidiFixedAssets } from '@/api/vodidiFixedAssets';
import { vodidiHuman } from '@/api/vodidiHuman';
import { departmentField } from '@/components/business/staffFields';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { switchPoints } from '@/components/page/permissions';
import { yuan } from '@/core/unit/money';
import { approvedKind } from '@/documents/approvedKind';
import { dialog, form } from '@/documents/ask';
import { type Fact, type Kind, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { type Operation, operation, type Page } from '@/documents/operation';
import { foundBy } from '@/documents/tabsByState';
import { adding, editing } from '@/documents/usual';
import { withUnitName } from '@/vocabulary/quantities';
import { remarkOf } from '../kit/financeRules';
import { assetRules } from './kit/assetRules';
import { assetCategoryOf } from './kit/assetStates';
import { type AssetHandover, depreciationFields, depreciationOf, handoverFields, moveBody } from './kit/assetUse';
import { day } from '../kit/figures';
import { providersOf } from './kit/providers';
import { leaseBody, LeaseDialog, type LeaseKind } from './LeaseDialog';
import { askedOn, type EnteredTerms, type Rented, termRows, termsBody, termValues } from './leaseTerms';
import { nameAndNumber } from './ledger';

const { ordinaryLease, financeLease, assetLeasing } = vodidiFixedAssets;

const rented: Rented = { period: 'paymentPeriod', periodLabel: '交租周期' };
const lent: Rented = { period: 'putPeriod', periodLabel: '收租周期' };

// Operations of leases that have begun

const handing = { point: switchPoints, stays: true } as const;

const placeFields = () =>
  handoverFields(departmentField('使用部门', 'department'), call(vodidiHuman.getStaffAllListByDepartmentIdPage, {}));

/** If the new department doesn't name its type, the lease keeps the old one. */
function placeBody({ fixedId, departmentType }: Lease, entered: AssetHandover) {
  const place = moveBody(fixedId, entered);
  return { ...place, departmentType: place.departmentType ?? departmentType };
}

const giving = (title: string, method: typeof ordinaryLease.move) =>
  operation({
    ...handing,
    title,
    ask: (_lease: Lease, page) => form<AssetHandover>(title, askedOn(page, placeFields())),
    send: ({ generalId, ...lease }, entered, page) => {
      const { fixedId: _none, ...place } = placeBody(lease, entered);
      return call(method, { generalId, ...place, pageId: page.pageId });
    },
  });

const moveLeased = operation({
  ...handing,
  title: '移动',
  ask: (_lease: Lease, page) => form<AssetHandover>('移动', askedOn(page, placeFields())),
  send: (lease, entered, page) => call(financeLease.move, { ...placeBody(lease, entered), pageId: page.pageId }),
});

const startLeased = operation({
  ...handing,
  title: '启用',
  ask: (_lease: Lease, page) => form<AssetHandover>('启用', askedOn(page, [...placeFields(), ...depreciationFields()])),
  send: (lease, entered, page) =>
    call(financeLease.startUse, {
      financingId: lease.financingId,
      ...placeBody(lease, entered),
      ...depreciationOf(entered),
      pageId: page.pageId,
    }),
});

const renewing = (kind: 'ordinary' | 'letting') => {
  const [terms, { continueRent }] = kind === 'ordinary' ? [rented, ordinaryLease] : [lent, assetLeasing];
  return operation({
    ...handing,
    title: '续租',
    ask: (lease: Lease) => form<EnteredTerms>('续租', termRows(terms), termValues(lease, terms)),
    send: ({ generalId, rentId }, entered, page) =>
      call(continueRent, {
        ...(kind === 'ordinary' ? { originGeneralId: generalId } : { originRentId: rentId }),
        ...termsBody(entered, terms),
        pageId: page.pageId,
      }),
  });
};

// What is shown

/** Whether the lease isn't approved yet. After that, it has another number. */
const isApplication = ({ rentStatus = 'WAIT_SUBMIT' }: Lease): boolean =>
  ['WAIT_SUBMIT', 'ALREADY_REJECT', 'WAIT', 'CANCEL'].includes(rentStatus);

const rent = ({ monthRentAmount }: Lease): Fact => ['月租金', yuan(monthRentAmount)];
const customer = ({ customerName }: Lease): Fact => ['客户名称', customerName];
const begun = ({ rentStartTime, rentTerm }: Lease): Fact[] => [
  ['租赁起始日', day(rentStartTime)],
  ['租期', withUnitName(rentTerm, '个月')],
];
const paid = (lease: Lease, { period, periodLabel }: Rented): Fact[] => [
  rent(lease),
  ['押金', yuan(lease.deposit)],
  [periodLabel, withUnitName(lease[period], '个月')],
];

/** One line for each rate. */
const rates = ({ rateList }: Lease): Fact[] =>
  rateList?.length ? rateList.map((rate, index): Fact => [index ? ' ' : '税率', rate]) : [['税率', '']];

// The three kinds

interface Family {
  title: string;
  kind: LeaseKind;
  pageId: number;
  terms: Rented;
  api: Pick<typeof ordinaryLease, 'find' | 'add' | 'update' | 'cancel' | 'deleteById' | 'batchSubmit'>;
  approve: typeof ordinaryLease.approve;
  /** The look-up of companies that have sold the assets, if the list can be searched by them. */
  findProviderInfo?: typeof financeLease.findProviderInfo;
  id: 'generalId' | 'financingId' | 'rentId';
  approvalType: string;
  numberLabel: string;
  /** The facts below the number on a card, and those on the details. */
  facts: (lease: Lease) => Fact[];
  detailFacts: (lease: Lease) => Fact[];
  /** The titles of the states after the approval. */
  tabs: [title: string, state: LeaseState][];
  operations: Partial<Record<LeaseState, readonly Operation<Lease>[]>>;
}

function leasesOf({ title, kind, pageId, terms, api, approve, id, approvalType, ...family }: Family): Kind<Lease> {
  const on = (lease: Lease, page: Page) => ({ [id]: lease[id], pageId: page.pageId });
  const number = (lease: Lease): Fact => (isApplication(lease) ? ['申请单号', lease.applyNo] : [family.numberLabel, lease.rentNo]);
  const search = (rentStatus: LeaseState) => (page: Page) => {
    const more = () => ({ rentStatus });
    const numberOf = (lease: Lease): string => (isApplication({ rentStatus }) ? lease.applyNo : lease.rentNo) ?? '';
    const { findProviderInfo } = family;
    return askedOn(page, [
      choiceField('单据号', 'billNo', 'billNo', choices(api.find, numberOf, numberOf, more)),
      ...(findProviderInfo ? [choiceField('供应商名称', 'providerName', 'providerName', providersOf(findProviderInfo))] : []),
      periodField,
    ]);
  };
  const inState = (name: string, state: LeaseState) =>
    tab<Lease>({
      title: name,
      value: state,
      list: call(api.find, { rentStatus: state }),
      complete: withMakers,
      search: search(state),
      searchNames: { date: ['startTime', 'endTime'] },
      detail: foundBy((named) => call(api.find, named), id, 'billNo', 'applyNo'),
      approvals: ({ applyNo }) => ({ billNo: applyNo, approvalType }),
      owner: makerOf,
      facts: (lease) => [number(lease), ...family.facts(lease)],
      onDetail: { facts: (lease) => [number(lease), ...family.detailFacts(lease)] },
    });
  return approvedKind({
    title,
    pageId,
    detailTitle: `${title}详情`,
    tabs: [
      inState('待提交', 'WAIT_SUBMIT'),
      inState('已驳回', 'ALREADY_REJECT'),
      inState('待审批', 'WAIT'),
      inState('已审批', 'APPROVE'),
      ...family.tabs.map((begunTab) => inState(...begunTab)),
      inState('已取消', 'CANCEL'),
    ],
    stateName: 'rentStatus',
    states: { waiting: 'WAIT', passed: 'APPROVE', failed: 'CANCEL' },
    ...assetRules,
    canReject: true,
    add: adding({
      ask: (page) => dialog(LeaseDialog, { kind, terms, page }),
      send: (entered, page) => call(api.add, leaseBody(kind, terms, entered, { pageId: page.pageId })),
    }),
    edit: editing({
      ask: (lease: Lease, page) => dialog(LeaseDialog, { kind, terms, page, lease }),
      send: (lease, entered, page) => call(api.update, leaseBody(kind, terms, entered, on(lease, page), lease)),
    }),
    submit: (lease, page) => call(api.batchSubmit, { ids: [lease[id]], pageId: page.pageId }),
    cancel: (lease, page) => call(api.cancel, on(lease, page)),
    approve: (lease, { next, remark }, page) => call(approve, { ...on(lease, page), status: next, ...remarkOf(remark) }),
    remove: (lease, page) => call(api.deleteById, on(lease, page)),
    operations: ({ cancel }) => ({ APPROVE: [cancel && { ...cancel, type: undefined }], ...family.operations }),
  });
}

/** Assets that are rented for the company's own use. */
export const ordinaryLeases = leasesOf({
  title: '普通租赁',
  kind: 'ordinary',
  pageId: 1767,
  terms: rented,
  api: ordinaryLease,
  approve: ordinaryLease.approve,
  id: 'generalId',
  approvalType: 'ORDINARY_LEASE',
  numberLabel: '租赁单号',
  facts: (lease) => [['资产名称', nameAndNumber(lease)], customer(lease), rent(lease)],
  detailFacts: (lease) => [
    ...([['资产名称', nameAndNumber(lease)], customer(lease), ['使用部门', lease.departmentName]] satisfies Fact[]),
    ...paid(lease, rented),
    ...begun(lease),
  ],
  tabs: [
    ['待启用', 'RENDED'],
    ['使用中', 'USING'],
  ],
  operations: { RENDED: [giving('启用', ordinaryLease.startUse)], USING: [giving('移动', ordinaryLease.move), renewing('ordinary')] },
});

/** Assets that are acquired by paying rent. From their use on, they belong to the company. */
export const financeLeases = leasesOf({
  title: '融资租赁',
  kind: 'finance',
  pageId: 1768,
  terms: rented,
  api: financeLease,
  approve: financeLease.approve,
  id: 'financingId',
  approvalType: 'FINANCE_LEASE',
  numberLabel: '融资租赁单号',
  findProviderInfo: financeLease.findProviderInfo,
  facts: (lease) => [['资产名称', nameAndNumber(lease)], ['资产类别', assetCategoryOf(lease.assetsCategory)], rent(lease)],
  detailFacts: (lease) => [
    ['资产名称', nameAndNumber(lease)],
    ['资产类别', assetCategoryOf(lease.assetsCategory)],
    customer(lease),
    ['供应商名称', lease.providerName],
    ...paid(lease, rented),
    ...begun(lease),
  ],
  tabs: [
    ['待启用', 'RENDED'],
    ['使用中', 'USING'],
  ],
  operations: { RENDED: [startLeased], USING: [moveLeased] },
});

/** The company's own assets that others rent. */
export const lettings = leasesOf({
  title: '资产出租',
  kind: 'letting',
  pageId: 1769,
  terms: lent,
  api: assetLeasing,
  approve: assetLeasing.batchApprove,
  id: 'rentId',
  approvalType: 'ASSETS_LEASING',
  numberLabel: '出租单号',
  findProviderInfo: assetLeasing.findProviderInfo,
  facts: (lease) => [customer(lease), ['资产信息', nameAndNumber(lease)], rent(lease)],
  detailFacts: (lease) => [['资产信息', nameAndNumber(lease)], customer(lease), ...begun(lease), ...paid(lease, lent), ...rates(lease)],
  tabs: [['已出租', 'RENDED']],
  operations: { RENDED: [renewing('letting')] },
});
