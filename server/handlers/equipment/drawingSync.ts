import { approvalNo, drawingSyncs, newSync } from '../../world/equipment/drawingSync';
import { suppliers } from '../../world/partners';
import { approvedBills } from '../approvedBills';
import { billList } from '../billList';
import { search } from '../collection';
import { entryOf, type Handlers } from '../handler';
import { page } from '../page';

const course = approvedBills({
  rows: drawingSyncs,
  id: 'drawingSyncId',
  billNo: 'applyNo',
  state: 'status',
  states: { entered: 'WAIT_SUBMIT', waiting: 'PENDING', passed: 'Approved', failed: 'EXPIRED' },
  kind: { type: 'DRAWING_SYNC', name: '图纸同步', path: 'VodidiTechnologyDrawingSync' },
});

/** Drawings that are sent to suppliers. */
export const drawingSync = {
  account: {
    getSupplierCompanyInfoPage: ({ companyName, ...asked }) =>
      page(
        search(suppliers, { companyName }).map((supplier) => ({ companyId: supplier.companyId, companyName: supplier.companyName })),
        asked,
      ),
  },
  vodidiTechnology: {
    drawingSyncPage: billList(drawingSyncs),
    drawingSyncAdd: (body, userName) => course.add(newSync(entryOf(body), userName)),
    drawingSyncEdit: (body) => course.change(entryOf(body)),
    drawingSyncSubmit: ({ idList }) => course.submit(idList),
    drawingSyncApprove: ({ idList, approvalEnum, approvalRemark }, userName) => {
      course.decide(idList, { AGREE: 'Approved', DISAGREE: 'EXPIRED', REJECT: 'ALREADY_REJECT' }[approvalEnum], userName, approvalRemark);
      if (approvalEnum === 'AGREE') for (const sync of idList.map(course.find)) sync.approvalNo = approvalNo(sync);
    },
    drawingSyncCancel: ({ idList }) => course.revoke(idList),
    drawingSyncDelete: ({ idList }) => course.remove(idList),
  },
} satisfies Handlers;
