/*
 * Runs four kinds of expense applications, for costs, prepayments, excess costs and freight,
 * through approval courses built by one factory over separate rows. On the way in, a form is
 * stripped of its id and module, gets derived names, and is merged over the defaults from
 * `applied` or sent as a change. On the way out, lists translate the clients' `auditState` into
 * the stored `status`. Approved costs are also handed on to later steps. The lookups supply the
 * payees, subjects and transport documents that the forms refer to.
 */
import type { CostEntry, ExpenseState, FreightEntry, PrepaymentEntry, TransportDocument } from '@/api/records/administration/expenses';
import { linkedBills } from '@/components/business/linkedBills';
import { travel } from '../../world/ordering/consignments';
import {
  applied,
  costNames,
  costs,
  currentCosts,
  excessCosts,
  freightCosts,
  partyOf,
  prepaidKinds,
  prepayments,
  type Stored,
  subjectIdOf,
  units,
} from '../../world/administration/expenses';
import { currentTransfers, findTransfer } from '../../world/issuing/transferRemote';
import { handOn } from '../../world/laterSteps';
import { staff } from '../../world/staff';
import { approvedBills } from '../approvedBills';
import type { KindName } from '../approvedKinds/kind';
import { billList } from '../billList';
import { search, unique } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

/**
 * Shared by all four courses. Rows can also carry states outside this table, such as
 * ALREADY_REJECT or Already_Account, so code that tests a status can't rely on these four alone.
 */
const states = { entered: 'WAIT_SUBMIT', waiting: 'Wait_Audit', passed: 'Already_Ratify', failed: 'Already_Fail' };

/** The list and the approval of one kind of applications for expenses. */
const expenses = <Row extends object>(rows: Stored<Row>[], kind: KindName<Stored<Row>>) => ({
  ...approvedBills({
    rows,
    id: 'id',
    billNo: 'dispatchNo',
    state: 'status',
    states,
    kind: { ...kind, opens: ({ status }) => ({ status }) },
  }),
  // Clients filter by `auditState`, but rows keep `status`. The renamed value is placed last, so
  // it also wins over a `status` sent by the client.
  list: ({ auditState: status, ...asked }: Body) => billList(rows)({ ...asked, status }),
});

/**
 * Costs alone pass `current` to the course; the other three kinds leave it out.
 */
const costCourse = expenses(costs, { type: 'COST_APPROVAL', name: '费用申请', path: 'VodidiControlApprovalCost', current: currentCosts });
const prepaymentCourse = expenses(prepayments, { type: 'PRE_PAYMENT', name: '预付款申请', path: 'VodidiControlApprovalPrePay' });
const excessCourse = expenses(excessCosts, { type: 'COST_OVER_STANDARD', name: '费用超标', path: 'VodidiControlApprovalOverStandard' });
const freightCourse = expenses(freightCosts, { type: 'COST_TRANSPORT', name: '运费申请', path: 'VodidiControlCostTransport' });

/** The number of the linked document, and the name of its type. */
const linked = ({ type, otherNo }: { type?: string; otherNo: string }) => ({
  otherNo,
  relationTypeEnum: linkedBills.find((bill) => bill.type === type)?.label,
});

/**
 * The id is removed so that the form can't replace the one a new row gets; an update adds it back
 * explicitly. The type is not stored itself but as the label found by `linked`, which is undefined
 * for an unknown type.
 */
const costOf = ({ id: _id, moduleId: _moduleId, type, ...entry }: CostEntry) => ({ ...entry, ...linked({ type, otherNo: entry.otherNo }) });

/** The form data of a freight application. If the driver's phone number is left out, the old one is removed. */
const freightOf = ({ id: _id, moduleId: _moduleId, ...entry }: FreightEntry) => ({
  driverPhone: undefined,
  numberPlateId: undefined,
  ...entry,
});

/**
 * Ids are compared as texts, so a customer 17 matches a unit '17'. The kind of prepayment is
 * compared strictly, so there a number and a text wouldn't match. Both derived names are undefined
 * if nothing is found, and since they come last they replace any the client sent.
 */
const prepaymentOf = ({ id: _id, moduleId: _moduleId, type, ...entry }: PrepaymentEntry) => ({
  ...entry,
  ...linked({ type, otherNo: entry.otherNo }),
  customerType: units().find(({ value }) => String(value) === String(entry.customerId))?.customerType,
  prePayStateName: Object.values(prepaidKinds).find(({ value }) => value === entry.prePayState)?.label,
});

/** The server gives the states of prepayments as texts. */
const stateNames: Record<ExpenseState, string> = {
  WAIT_SUBMIT: '待提交',
  ALREADY_REJECT: '已驳回',
  Wait_Audit: '待审批',
  Already_Ratify: '已批准',
  Already_Fail: '已失效',
  Already_Account: '已批准',
  Already_Expense: '已批准',
};

/** Cancels an application. Clients use separate methods before and after it was submitted. */
const cancelCost =
  (wasSubmitted: boolean) =>
  ({ id }: { id?: unknown }): void => {
    // Refuses if being unsubmitted equals `wasSubmitted`. With true, a WAIT_SUBMIT row gives true
    // === true and is refused, while Wait_Audit gives false and goes on. With false it is the
    // other way round: WAIT_SUBMIT goes on and Wait_Audit is refused.
    if (['WAIT_SUBMIT', 'ALREADY_REJECT'].includes(costCourse.find(id).status) === wasSubmitted) refuse('单据状态已变更，请刷新后重试');
    costCourse.cancel(id);
  };

/** The applications in a state. */
const costsIn = (auditState?: string) => costs.filter(({ status }) => !auditState || status === auditState);

/** The documents by which goods move between the company's warehouses, or to and from its partners. */
function transports(type: unknown): TransportDocument[] {
  // Transfers without a plan are left out, and the number of the transfer takes the place of the
  // delivery number, so that one search by `deliveryApplyNo` serves all types.
  if (type === 'REMOTETRANSFER')
    return currentTransfers()
      .filter(({ plan }) => plan)
      .map(({ remoteTransferId, remoteTransferSn }) => ({
        id: remoteTransferId,
        remoteTypeEnum: 'LOCAL',
        deliveryApplyNo: remoteTransferSn,
      }));
  // Any type other than REMOTETRANSFER and PURCHASETRANSPORT falls through to sales.
  return travel()
    .filter(({ orderType }) => orderType === (type === 'PURCHASETRANSPORT' ? 'Purchase' : 'Sale'))
    .map((consignment) => {
      const { deliveryApplyNo, driverName, driverPhone, numberPlateId, numberPlate } = consignment;
      const { customerId, customerName } = partyOf(consignment);
      // The same partner is returned under supplier keys for purchases and under customer keys for
      // sales.
      const party =
        type === 'PURCHASETRANSPORT'
          ? { supplierEnterpriseId: customerId, supplierEnterpriseName: customerName }
          : { customerEnterpriseId: customerId, customerEnterpriseName: customerName };
      return { deliveryApplyNo, driverName, driverPhone, numberPlateId, numberPlate, ...party };
    });
}

/**
 * The order counts: `getCostCategoryCascade` derives its codes from the positions, so new entries
 * belong at the end, or existing codes shift.
 */
const categories = { 存货: ['原材料', '周转材料', '库存商品'], 固定资产: ['机器设备', '办公设备'], 差旅费: ['住宿费', '交通费', '补助费'] };

/** What can be paid for by expenses, and to whom. */
export const expenseLookups = {
  account: {
    // An empty search text matches each unit that has a label; units without one are left out.
    unitListSearchAccordingTypesPage: ({ unitName: label = '', ...asked }) =>
      page(
        units().filter((unit) => unit.label?.includes(label)),
        asked,
      ),
  },
  vodidiFinance: {
    // Without a department nothing matches and the request is refused. A cost name that exists but
    // has no subject is no error and gives undefined.
    findSubjectBySubjectNameAndDepart: ({ subjectName, depart }) => {
      const { subject } = costNames.find(({ value }) => depart && value === subjectName) ?? refuse('未找到该费用对应的会计科目');
      return subject ? { subjectId: subjectIdOf(subject), subjectName: subject } : undefined;
    },
    // The sum depends on the id alone, so repeated requests agree: 10 leaves 3 when divided by 7,
    // and 3 × 18,250.5 makes 54,751.5. Multiples of 7 give 0.
    getCustomerSubjectBalnace: ({ businessId }) => (Number(businessId) % 7) * 18_250.5,
    // Units abroad are not offered prepaid travel. A unit that isn't found counts as domestic and
    // gets all three kinds.
    paymentTypeListSearchByUnit: ({ unitId }) => {
      const { goods, costs: plain, travel: trips } = prepaidKinds;
      return page(
        units().find(({ value }) => String(value) === String(unitId))?.customerType === 'INTERNATIONAL'
          ? [goods, plain]
          : [goods, plain, trips],
        {},
      );
    },
    // Codes come from positions: the second category gets '1402' and its first child '140201'. The
    // fixed 0 keeps child codes at six digits for up to nine children.
    getCostCategoryCascade: () =>
      Object.entries(categories).map(([label, names], place) => ({
        label,
        value: String(1401 + place),
        children: names.map((name, index) => ({ label: name, value: `${1401 + place}0${index + 1}` })),
      })),
  },
} satisfies Handlers;

export const expenseApprovals = {
  vodidiControl: {
    // The result of `currentCosts` is not used; it is called for its effect, before the list reads
    // the rows of `costs` directly.
    costApprovalList: (asked) => {
      currentCosts();
      return costCourse.list(asked);
    },
    // The form is spread over the defaults, so a field present in both is taken from the form.
    costApprovalSubmitInsert: (body, userName) => costCourse.add({ ...applied('FY', userName, 'WAIT_SUBMIT', 0), ...costOf(body) }),
    costApprovalSubmitUpdate: (body) => costCourse.change({ id: body.id, ...costOf(body) }),
    costApprovalSubmit: ({ id }) => costCourse.submit(id),
    costApprovalCancel: cancelCost(true),
    costApprovalSubmitCancel: cancelCost(false),
    costApprovalDelete: ({ id }) => costCourse.remove(id),
    // Reports the first faulty cost among the given numbers and says nothing of others. If none
    // has an error, the request simply succeeds.
    checkTravelCostApproval: ({ dispatchNos }) => {
      const wrong = costs.find(({ dispatchNo, travelCostError }) => travelCostError && dispatchNos.includes(dispatchNo));
      if (wrong?.travelCostError) refuse(wrong.travelCostError);
    },
    // The row is looked up again after the decision, so that the later steps start from the
    // decided application.
    costApproval: ({ id, auditState, approvalRemark }, userName) => {
      costCourse.decide(id, auditState, userName, approvalRemark);
      if (auditState === 'Already_Ratify') handOn(costCourse.find(id));
    },
    // `costName` stays in `asked` because it is read from there below; an unknown unit counts as
    // domestic.
    costNameListByUnit: ({ unitId, ...asked }: Body) => {
      // Only a few types of fees can be paid to foreign companies.
      const isAbroad = units().find(({ value }) => String(value) === String(unitId))?.customerType === 'INTERNATIONAL';
      // The restriction compares values, whereas the text typed by the user is matched against
      // labels.
      const offered = isAbroad ? costNames.filter(({ value }) => ['咨询服务费', '手续费'].includes(value)) : costNames;
      return page(
        offered.filter(({ label }) => label.includes(asked['costName'] ?? '')).map(({ label, value }) => ({ label, value })),
        asked,
      );
    },
    // An unknown subject gives an empty list instead of a refusal.
    findDepartsBySubjectName: ({ subjectName }) =>
      (costNames.find(({ value }) => value === subjectName)?.departments ?? []).map((value) => ({ value })),
    // Customers are reduced to one entry per id before paging, so a customer with three
    // applications takes one place.
    customerSearch: ({ auditState, customerName, ...asked }) => ({
      itemList: page(
        unique(search(costsIn(auditState), { customerName }), 'customerId').map(({ customerId, customerName: lable }) => ({
          lable,
          value: customerId,
        })),
        asked,
      ),
    }),
    // Staff are searched by name together with the ids found on applications in the given state,
    // so the choice follows the list's filter.
    costStaffSearch: ({ auditState, staffName, ...asked }) => ({
      itemList: page(search(staff, { staffName, staffId: costsIn(auditState).map(({ staffId }) => staffId) }), asked),
    }),

    // `auditState` becomes a text while `status` keeps its code: Already_Account shows the same
    // text as Already_Ratify. The named rows must replace both `itemList` and `records`, or
    // clients reading the other key would miss the texts.
    prePaymentApprovalList: (asked) => {
      const found = prepaymentCourse.list(asked);
      const named = found.itemList.map((row) => ({ ...row, auditState: stateNames[row.status] }));
      return { ...found, itemList: named, records: named };
    },
    prePaymentApprovalAdd: (body, userName) =>
      prepaymentCourse.add({ ...applied('YF', userName, 'WAIT_SUBMIT', 0), ...prepaymentOf(body) }),
    prePaymentApprovalUpdate: (body) => prepaymentCourse.change({ id: body.id, ...prepaymentOf(body) }),
    prePaymentApprovalBatchSubmit: ({ ids }) => prepaymentCourse.submit(ids),
    prePaymentApprovalSubmitCancel: ({ id }) => prepaymentCourse.cancel(id),
    // Uses `revoke`, whereas the request above uses `cancel`; the two must not be merged.
    prePaymentApprovalCancel: ({ id }) => prepaymentCourse.revoke(id),
    prePaymentApprovalDelete: ({ id }) => prepaymentCourse.remove(id),
    // Unlike a cost, a passed prepayment isn't handed on from here.
    prePaymentBatchApproval: ({ ids, auditState, approvalRemark }, userName) =>
      prepaymentCourse.decide(ids, auditState, userName, approvalRemark),

    costOverStandardList: excessCourse.list,
    costOverStandardBatchApproval: ({ ids, auditState, approvalRemark }, userName) =>
      excessCourse.decide(ids, auditState, userName, approvalRemark),

    costTransportList: freightCourse.list,
    // The type chooses the source, and the number then narrows it. Both are taken out of `asked`,
    // which goes on to paging.
    costTransportNoSearch: ({ transportType, deliveryApplyNo, ...asked }) =>
      page(search(transports(transportType), { deliveryApplyNo }), asked),
    costTransportSubmitInsert: (body, userName) => freightCourse.add({ ...applied('YS', userName, 'WAIT_SUBMIT', 0), ...freightOf(body) }),
    costTransportSubmitUpdate: (body) => freightCourse.change({ id: body.id, ...freightOf(body) }),
    // Clients send document numbers, but the course works with ids. Numbers without a row are
    // dropped silently, and the ids follow the order of the stored rows, not that of the request.
    submitTransport: ({ dispatchNos }) =>
      freightCourse.submit(freightCosts.filter(({ dispatchNo }) => dispatchNos.includes(dispatchNo)).map(({ id }) => id)),
    costTransportCancel: ({ id }) => freightCourse.cancel(id),
    costTransportDelete: ({ id }) => freightCourse.remove(id),
    costTransportBatchApproval: ({ ids, auditState, approvalRemark }, userName) =>
      freightCourse.decide(ids, auditState, userName, approvalRemark),
  },
  vodidiStorage: {
    // A transfer without a plan, or whose plan has no plate number yet, gives undefined, even if a
    // driver is already named.
    selectDriverAndPlateNumberByRemoteSn: ({ id }) => {
      const { plan } = findTransfer(id);
      return plan?.['plateNumber'] ? { driverName: plan['driverName'], plateNumber: plan['plateNumber'] } : undefined;
    },
  },
} satisfies Handlers;
