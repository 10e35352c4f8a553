/*
 * Handles research requisitions, customer sample applications, registered samples and sample
 * pickings, each through its own approvedBills course. A new bill gets its id and number from
 * `made`, starts in WAIT_SUBMIT and then moves by submit, decide and revoke. Handlers add what a
 * course is not told about: extra status checks, and calls that fetch, call off or close the goods
 * behind a bill. Those calls use the bill number or the bill itself, so the row is looked up first
 * and the status is checked or decided before goods are touched.
 */
import { made, nextId } from '../../world/equipment/development';
import {
  bomsOf,
  callOff,
  closeBill,
  currentRequisitions,
  customerSamples,
  drawingsOf,
  fetchMaterials,
  fetchProducts,
  pickings,
  registeredSamples,
  requisitionProducts,
  requisitions,
  researchProjects,
  sampledCustomers,
  sampledProducts,
  sampleMaterials,
} from '../../world/equipment/research';
import { approvedBills } from '../approvedBills';
import { billList } from '../billList';
import { search } from '../collection';
import { type Body, entryOf, type Handlers, refuse } from '../handler';
import { page } from '../page';

/**
 * Shared by the three courses whose number field is billNo; registered samples keep theirs in
 * sampleNo and spell the fields out.
 */
const named = { billNo: 'billNo', state: 'status' } as const;

/**
 * Technical and software requisitions share these rows and status words. The productType of a row
 * selects which of the two kinds applies to it.
 */
const requisitionCourse = approvedBills({
  rows: requisitions,
  id: 'requisitionId',
  ...named,
  states: { entered: 'WAIT_SUBMIT', waiting: 'WAIT_AUDIT', passed: 'AUDIT', failed: 'CANCEL' },
  kind: [
    {
      type: 'RESEARCH_REQUISITION',
      name: '研发领用',
      path: 'VodidiTechnologyRequisition',
      has: ({ productType }) => productType === 'TECHNICAL',
    },
    {
      type: 'SOFTWARE_REQUISITION',
      name: '软件领用',
      path: 'VodidiTechnologySoftwareRequisition',
      has: ({ productType }) => productType === 'SOFTWARE',
    },
  ],
});
const applicationCourse = approvedBills({
  rows: customerSamples,
  id: 'id',
  ...named,
  states: { entered: 'WAIT_SUBMIT', waiting: 'WAIT_AUDIT', passed: 'ALREADY_AUDIT', failed: 'INVALID' },
  kind: { type: 'CUSTOMER_SAMPLE_APPLY', name: '客户样品申请', path: 'VodidiTechnologyCustomerSample' },
});
const sampleCourse = approvedBills({
  rows: registeredSamples,
  id: 'sampleId',
  billNo: 'sampleNo',
  state: 'status',
  states: { entered: 'WAIT_SUBMIT', waiting: 'WAIT_AUDIT', passed: 'APPROVED', failed: 'INVALID' },
  kind: { type: 'SAMPLE_REGISTER', name: '样品登记', path: 'VodidiTechnologySampleRegister' },
});
const pickingCourse = approvedBills({
  rows: pickings,
  id: 'useId',
  ...named,
  states: { entered: 'WAIT_SUBMIT', waiting: 'PENDING', passed: 'APPROVED', failed: 'EXPIRED' },
  kind: { type: 'SAMPLE_PICKING', name: '样品领料', path: 'VodidiTechnologySamplePicking' },
});

/**
 * Courses name their outcomes differently, so the caller supplies the words for passed and failed.
 * For a picking, Refuse with 'APPROVED' and 'EXPIRED' gives EXPIRED; a rejection is ALREADY_REJECT
 * for either course.
 */
const verdictOf = (said: 'Agree' | 'Refuse' | 'ALREADY_REJECT', passed: string, failed: string): string =>
  ({ Agree: passed, Refuse: failed, ALREADY_REJECT: 'ALREADY_REJECT' })[said];

/**
 * Refuses unless the current status is one of those listed, which catches a client acting on an
 * outdated list.
 */
const checkState = ({ status }: { status: string }, ...allowed: string[]): void => {
  if (!allowed.includes(status)) refuse('单据状态已变更，请刷新后重试');
};

/**
 * The id is compared as text, so a numeric 12 finds the project '12'. Just researchNo is returned,
 * because the result is spread into the requisition and other project fields would land there too.
 * An unknown project is refused before the requisition is added or changed.
 */
const projectOf = ({ researchProjectId }: Body) => {
  const { researchNo } =
    researchProjects.find((project) => project.researchProjectId === String(researchProjectId)) ?? refuse('研发单号不存在');
  return { researchNo };
};

/** Gives new lines an id. */
const numbered = ({ itemList }: Body) => ({ itemList: (itemList as Body[]).map((line) => ({ requisitionItemId: nextId(), ...line })) });

/** Materials for research and development. */
export const research = {
  vodidiTechnology: {
    getResearchNoListByConditionNew: ({ researchNo, ...asked }) => page(search(researchProjects, { researchNo }), asked),
    // currentRequisitions runs again for each request, unlike the lists below that are handed to
    // billList once at load.
    selectRequisition: (asked) => billList(currentRequisitions())(asked),
    selectRequisitionProduct: ({ productType, productName, ...asked }) =>
      page(search(requisitionProducts(productType), { productName }), asked),
    // The prefix depends on the product type: RJLY for software, YFLY otherwise. The generated id
    // is renamed to requisitionId, the key of this course.
    addRequisition: (entry, userName) => {
      const { id: requisitionId, ...bill } = made(entry.productType === 'SOFTWARE' ? 'RJLY' : 'YFLY', userName);
      // Later spreads win, so the project number, generated fields and starting status replace
      // anything of the same name in the body.
      requisitionCourse.add({ ...entryOf(entry), ...numbered(entry), ...projectOf(entry), ...bill, requisitionId, status: 'WAIT_SUBMIT' });
    },
    modifyRequisition: (entry) => requisitionCourse.change({ ...entryOf(entry), ...numbered(entry), ...projectOf(entry) }),
    batchSubmit: ({ ids }) => requisitionCourse.submit(ids),
    // Serves both cancelling and approval. A status of CANCEL takes the first branch and ignores
    // the verdict; any other value leads to the decision by auditStateEnum.
    updateRequisitionByStatus: ({ requisitionId, status, auditStateEnum, approvalRemark }, userName) => {
      // The returned rows are dropped, so this call matters only for its effect on the stored
      // requisitions before one is looked up.
      currentRequisitions();
      const requisition = requisitionCourse.find(requisitionId);
      if (status === 'CANCEL') {
        checkState(requisition, 'WAIT_SUBMIT', 'ALREADY_REJECT', 'WAIT_AUDIT', 'AUDIT');
        // Comes after the status check, so a requisition that may not be cancelled keeps its goods
        // bill.
        callOff(requisition.billNo);
        requisitionCourse.revoke(requisitionId);
        return;
      }
      const next = { Already_Ratify: 'AUDIT', Already_Fail: 'CANCEL', ALREADY_REJECT: 'ALREADY_REJECT' }[auditStateEnum!];
      requisitionCourse.decide(requisitionId, next, userName, approvalRemark);
      // Products are fetched only for an approval, and only once decide has accepted it. Fetching
      // earlier would leave goods requested for a decision that was then refused.
      if (next === 'AUDIT') fetchProducts(requisition);
    },
    deleteRequisition: ({ requisitionId }) => requisitionCourse.remove(requisitionId),
  },
  vodidiControl: {
    listSampleCustomerPage: (asked) => page(search(sampledCustomers(), asked), asked),
    listSampleProductPage: (asked) => page(search(sampledProducts, asked), asked),
    // A missing bomVersion is treated as empty text, which matches each row that has a version.
    // Rows without a version are left out.
    listSampleBomPage: ({ productId, bomVersion, ...asked }: Body) =>
      page(
        bomsOf(productId).filter((bom) => bom.bomVersion?.includes(bomVersion ?? '')),
        asked,
      ),
    // Both parts must match: asking for drawing 'A' alone keeps rows whose drawing contains 'A'
    // and whose mapNumber is present.
    listSampleDrawingPage: ({ productId, drawing, mapNumber, ...asked }: Body) =>
      page(
        drawingsOf(productId).filter((each) => each.drawing?.includes(drawing ?? '') && each.mapNumber?.includes(mapNumber ?? '')),
        asked,
      ),

    listSampleApplyPage: billList(customerSamples),
    saveSampleApply: (entry, userName) => applicationCourse.add({ ...entryOf(entry), ...made('KHYP', userName), status: 'WAIT_SUBMIT' }),
    // Writes to the stored row directly after its own check, which also lets an application in
    // WAIT_AUDIT be edited. The id is split off first and serves just for the lookup.
    updateSampleApply: ({ id, ...entry }) => {
      const application = applicationCourse.find(id);
      checkState(application, 'WAIT_SUBMIT', 'ALREADY_REJECT', 'WAIT_AUDIT');
      Object.assign(application, entryOf(entry));
    },
    technologyCustomerSampleSubmit: ({ idList }) => applicationCourse.submit(idList),
    // VALID and FINISH are not among the status words given to applicationCourse, and the status
    // is written here without going through the course.
    finishSampleApply: ({ idList }) => {
      for (const application of idList.map(applicationCourse.find)) {
        checkState(application, 'VALID');
        application.status = 'FINISH';
      }
    },
    // The whole list is checked before the single revoke, so one application in a wrong state
    // stops the request with none cancelled. Unlike editing, cancelling is also open to
    // ALREADY_AUDIT.
    cancelSampleApply: ({ idList }) => {
      for (const application of idList.map(applicationCourse.find))
        checkState(application, 'WAIT_SUBMIT', 'ALREADY_REJECT', 'WAIT_AUDIT', 'ALREADY_AUDIT');
      applicationCourse.revoke(idList);
    },
    approvalSampleApply: ({ idList, stateEnum, approvalRemark }, userName) => {
      const next = { PASS_APPROVE: 'ALREADY_AUDIT', EXPIRE: 'INVALID', ALREADY_REJECT: 'ALREADY_REJECT' }[stateEnum];
      applicationCourse.decide(idList, next, userName, approvalRemark);
    },
    deleteSampleApply: ({ idList }) => applicationCourse.remove(idList),

    listSamplesPage: billList(registeredSamples),
    saveSamples: (entry, userName) => {
      // `made` names its results id and billNo, while this course reads sampleId and sampleNo, so
      // both are renamed before storing.
      const { id: sampleId, billNo: sampleNo, ...bill } = made('YPDJ', userName);
      sampleCourse.add({ ...entryOf(entry), ...bill, sampleId, sampleNo, status: 'WAIT_SUBMIT' });
    },
    updateSamples: (entry) => sampleCourse.change(entryOf(entry)),
    updateBatchSubmitBySampleManager: ({ ids }) => sampleCourse.submit(ids),
    updateSamplesByInvalid: ({ sampleId }) => sampleCourse.revoke(sampleId),
    updateBatchApprovalSamples: ({ ids, approvalOperate, approvalRemark }, userName) =>
      sampleCourse.decide(ids, verdictOf(approvalOperate, 'APPROVED', 'INVALID'), userName, approvalRemark),
    deleteBatchSamples: ({ ids }) => sampleCourse.remove(ids),

    listSamplesPickingPage: billList(pickings),
    // Materials carry their name in productName, so the client's materialName is searched under
    // that field.
    listSamplesPickingMaterialPage: ({ productId: _product, materialName: productName, ...asked }) =>
      page(search(sampleMaterials, { productName }), asked),
    saveSamplesPicking: (entry, userName) => {
      // Only the id is renamed here; billNo stays inside `bill`, since pickings use that field as
      // it is.
      const { id: useId, ...bill } = made('YPLL', userName);
      pickingCourse.add({ ...entryOf(entry), ...bill, useId, status: 'WAIT_SUBMIT' });
    },
    updateSamplesPicking: (entry) => pickingCourse.change(entryOf(entry)),
    updateBatchSubmitBySamplePicking: ({ ids }) => pickingCourse.submit(ids),
    // An approved picking can still be cancelled, and callOff gets its bill number before the
    // picking is revoked. A CLOSED picking is refused by the check.
    updateSamplesPickingCancel: ({ useId }) => {
      const picking = pickingCourse.find(useId);
      checkState(picking, 'WAIT_SUBMIT', 'ALREADY_REJECT', 'PENDING', 'APPROVED');
      callOff(picking.billNo);
      pickingCourse.revoke(useId);
    },
    // Only an approved picking can be closed. CLOSED is outside the course's own status words, so
    // it is set on the row after closeBill has run.
    updateSamplesPickingClosed: ({ useId }) => {
      const picking = pickingCourse.find(useId);
      checkState(picking, 'APPROVED');
      closeBill(picking.billNo);
      picking.status = 'CLOSED';
    },
    updateBatchApprovalSamplesPicking: ({ ids, approvalOperate, approvalRemark }, userName) => {
      pickingCourse.decide(ids, verdictOf(approvalOperate, 'APPROVED', 'EXPIRED'), userName, approvalRemark);
      // The pickings are looked up after the decision, so fetchMaterials receives them as decide
      // left them, and a refused decision fetches nothing.
      if (approvalOperate === 'Agree') ids.map(pickingCourse.find).forEach(fetchMaterials);
    },
    deleteSamplesPicking: ({ ids }) => pickingCourse.remove(ids),
  },
} satisfies Handlers;
