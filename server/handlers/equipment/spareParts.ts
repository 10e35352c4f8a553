/*
 * Runs spare parts requisitions through one approvedBills course, from entry to approval,
 * cancelling or removal. Approval gives a requisition a receive number and fetches its lines under
 * that number, and cancelling uses the same number to call the fetch off. Requisitions that the
 * system itself created are protected from editing and rejection.
 */
import { callOff, fetch } from '../../world/equipment/research';
import { maintenanceOrders, newRequisition, receiveNo, requisitions, spareParts } from '../../world/equipment/spareParts';
import { approvedBills } from '../approvedBills';
import { billList } from '../billList';
import { collection } from '../collection';
import { entryOf, type Handlers, refuse } from '../handler';
import { page } from '../page';

const course = approvedBills({
  rows: requisitions,
  id: 'id',
  billNo: 'billNo',
  state: 'status',
  states: { entered: 'WAIT_SUBMIT', waiting: 'PENDING', passed: 'APPROVED', failed: 'EXPIRED' },
  kind: { type: 'PartsReceive', name: '备件领用', path: 'VodidiDevicePartsReceive' },
});

/**
 * Looks the requisition up by id, so it can be passed straight to `some` over a list of ids.
 */
const isSystemData = (id: unknown): boolean => course.find(id).receiveType === 'MOM_TYPE';

/** Requisitions of spare parts for repairs and maintenance. */
export const partsRequisitions = {
  vodidiProduction: {
    partsManagerReceivePage: billList(requisitions),
    // The text is sought in number and name joined by a space, so with comeNo 'A1' and
    // equipmentName 'Pump' both 'A1' and 'A1 Pu' match. No condition matches all orders.
    partsManagerReceiveOrderPull: ({ condition = '', ...asked }) =>
      page(
        maintenanceOrders().filter(({ comeNo, equipmentName }) => `${comeNo} ${equipmentName}`.includes(condition)),
        asked,
      ),
    partsManagerReceiveProductPull: collection(spareParts, 'productId').list(),
    addPartsManagerReceive: (body, userName) => course.add(newRequisition(entryOf(body), userName)),
    updatePartsManagerReceive: (body) => (isSystemData(body.id) ? refuse('系统数据不能修改') : course.change(entryOf(body))),
    submitPartsManagerReceive: ({ ids }) => course.submit(ids),
    approvalPartsManagerReceive: ({ ids, approvalOperate, approvalRemark }, userName) => {
      // Checked before decide, so one system requisition in the list blocks the rejection of the
      // whole list.
      if (approvalOperate === 'ALREADY_REJECT' && ids.some(isSystemData)) refuse('系统数据不能驳回');
      course.decide(
        ids,
        { Agree: 'APPROVED', Refuse: 'EXPIRED', ALREADY_REJECT: 'ALREADY_REJECT' }[approvalOperate],
        userName,
        approvalRemark,
      );
      if (approvalOperate !== 'Agree') return;
      for (const requisition of ids.map(course.find)) {
        const { createUser, partsManagerReceiveProductEntities: lines = [] } = requisition;
        // The number is stored on the requisition as well as used for the fetch; cancelling reads
        // it from there.
        requisition.receiveNo = receiveNo(requisition);
        fetch({ billNo: requisition.receiveNo, createUser, lines });
      }
    },
    cancelPartsManagerReceive: ({ ids }) => {
      // A requisition that was not approved has no receive number from this handler, so there is
      // nothing to call off. This runs ahead of the revoke, while the numbers are read from the
      // found rows.
      for (const { receiveNo: billNo } of ids.map(course.find)) if (billNo) callOff(billNo);
      course.revoke(ids);
    },
    deletePartsManagerReceive: ({ ids }) => course.remove(ids),
  },
} satisfies Handlers;
