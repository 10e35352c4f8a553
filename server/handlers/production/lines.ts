/*
 * Keeps production lines and answers questions about their jobs, teams and devices. New and edited
 * lines go through the approval course, except that an edit to an approved line is written at
 * once. Form data passes through kept first, so a request can't set the approval status or the
 * business time itself. The management list reads productionLines by state, while the lookups of
 * teams and devices for a line read workingLines. Jobs come from `orders`, with the client's job
 * states translated by jobStates.
 */
import type { ProductionLineState } from '@/api/records/production/lines';
import { dateTime } from '../../world/dates';
import {
  alarmsOf,
  devicesInUse,
  newLine,
  productionClasses,
  productionLines,
  type StoredLine,
  workingLines,
} from '../../world/production/lines';
import { orders, withReceipts } from '../../world/production/tasks';
import { approvedBills } from '../approvedBills';
import { search, unique } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

const course = approvedBills({
  rows: productionLines,
  id: 'productionLineId',
  billNo: 'billNo',
  state: 'approvalStatus',
  states: { entered: 'WAIT_SUBMIT', waiting: 'WAIT_AUDIT', passed: 'ALREADY_RATIFY', failed: 'ALREADY_FAIL' },
  kind: { type: 'PRODUCTION_LINE', name: '生产线', path: 'VodidiProdProductionLine' },
});

const next = { AGREE: 'ALREADY_RATIFY', DISAGREE: 'ALREADY_FAIL', REJECT: 'ALREADY_REJECT' } as const;

/** The form data without the fields that only belong to the request. */
const kept = ({ rel: _rel, moduleId: _moduleId, approvalStatus: _status, businessTime: _time, ...body }: Body): Body => body;

/** Whether a line belongs to a state. Returned ones are listed with the new ones. */
const inState = (state: ProductionLineState) => (line: StoredLine) =>
  line.approvalStatus === state || (state === 'WAIT_SUBMIT' && line.approvalStatus === 'ALREADY_REJECT');

/** Changes a line. An approved one can be changed without a new approval. */
function change(body: Body): void {
  const line = course.find(body['productionLineId']);
  // kept drops approvalStatus, so this assignment leaves the line in ALREADY_RATIFY.
  if (line.approvalStatus === 'ALREADY_RATIFY') Object.assign(line, kept(body));
  else course.change(kept(body));
}

/** Lines that make a class of goods and have a certain team. */
const offered = ({ productionClassifyId, groupId, ...asked }: Body) =>
  page(
    search(workingLines(), { productionClassifyId }).filter(
      ({ groups }) => !groupId || groups?.some((team) => String(team.groupId) === String(groupId)),
    ),
    asked,
  );

const jobStates = { WAIT_START: 'SCHEDULED', UNDER_WAY: 'PRODUCTION', FINISHED: 'CLOSED' } as const;
const jobsIn = (state: keyof typeof jobStates) => orders.filter(({ status }) => status === jobStates[state]);

export const productionLineHandlers = {
  vodidiProduction: {
    productionLineList: ({ approvalStatus, ...asked }) => page(search(productionLines.filter(inState(approvalStatus)), asked), asked),
    // A productionLineId decides alone when it is given; billNo is used only without one.
    productionLineDetail: ({ productionLineId, billNo }) =>
      productionLines.find((line) => (productionLineId ? line.productionLineId === String(productionLineId) : line.billNo === billNo)),
    productionLineAdd: (body, userName) => {
      // Names are compared exactly, and before newLine runs, so a duplicate name adds nothing.
      if (productionLines.some(({ productionLineName }) => productionLineName === body.productionLineName)) refuse('生产线名称已存在');
      course.add(newLine(kept(body), userName));
    },
    productionLineUpdate: change,
    productionLineUpdateGroup: change,
    productionLineSubmit: ({ idList }) => course.submit(idList),
    productionLineApprovalNew: ({ idList, approvalResult, approvalRemark }, userName) => {
      course.decide(idList, next[approvalResult], userName, approvalRemark);
      // Of the three verdicts only AGREE stamps the line. kept removes businessTime from form
      // data, so a later edit doesn't overwrite the stamp.
      if (approvalResult === 'AGREE') for (const id of idList) course.find(id).businessTime = dateTime();
    },
    productionLineCancel: ({ productionLineId }) => course.revoke(productionLineId),
    productionLineDelete: ({ productionLineId }) => course.remove(productionLineId),

    productionLineClassifyPull: (asked) => page(search(productionClasses, asked), asked),
    productionLineDeviceNamePull: (asked) => page(unique(search(devicesInUse(), asked), 'assetsName'), asked),
    productionLineDevicePull: (asked) => page(search(devicesInUse(), asked), asked),
    productionLinePage: offered,
    getProductionLinePage: offered,
    // Ids are compared as text. An id that isn't among the working lines gets undefined groups.
    getGroupNameByLineId: ({ productionLineIds }) =>
      Object.fromEntries(productionLineIds.map((id) => [id, workingLines().find((line) => line.productionLineId === String(id))?.groups])),
    byProductionLineId: ({ productionLineId }) =>
      workingLines().find((line) => line.productionLineId === String(productionLineId))?.devices ?? [],

    // Times are compared as text, and the defaults leave the range open: a time that begins with 2
    // sorts after '' and before '9'. A job without a start time becomes 'undefined', which sorts
    // after '9', so it is left out. With the empty default, departmentId matches the start of any
    // groupId and filters nothing.
    productionLineJobPage: ({ jobStatusEnum, departmentId = '', startTime = '', endTime = '9', ...asked }: Body) =>
      page(
        search(jobsIn(jobStatusEnum), asked)
          .filter(({ groupId }) => String(groupId).startsWith(departmentId))
          .filter(({ startWorkTime }) => String(startWorkTime) >= startTime && String(startWorkTime) <= endTime)
          .map(withReceipts),
        asked,
      ) as never,
    getProductionLineList: ({ jobStatusEnum, ...asked }) => {
      // A line is offered only if it has a job in the asked state. As the lines are filtered and
      // not the jobs, a line with three such jobs is listed once.
      const busy = jobsIn(jobStatusEnum).map(({ productionLineId }) => productionLineId);
      return page(
        search(workingLines(), asked).filter(({ productionLineId }) => busy.includes(productionLineId)),
        asked,
      );
    },
    productionLineAlarmList: ({ productionLineId }) => alarmsOf(productionLineId),
  },
} satisfies Handlers;
