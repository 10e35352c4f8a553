import type { AccessoryState, RepairState } from '@/api/records/afterSale/afterSale';
import { askFor, decide, involve, requireAsked } from '../../world/approvals';
import {
  accessorySales,
  agreeOnPayments,
  dispatchRepair,
  findRepair,
  findSale,
  repairs,
  reportFault,
  sellAccessories,
} from '../../world/afterSale/afterSale';
import { isWithin, search } from '../collection';
import type { Handlers } from '../handler';
import { page } from '../page';

const unsent: (RepairState & AccessoryState)[] = ['Wait_Submit', 'Wait_Edit'];

/** Repairs of sold goods, and the accessories for them. */
export const afterSale = {
  vodidiOrder: {
    maintenancePage: (body) => page(search(repairs, body).filter(isWithin(body)), body),
    maintenanceDetail: ({ approveNo }) => repairs.find((repair) => repair.approveNo === approveNo),
    maintenanceSave: (body) => void reportFault(body),
    maintenanceUpdate: ({ id, moduleId: _page, ...entry }) => void Object.assign(findRepair(id, ...unsent), entry),
    maintenanceSubmit: ({ approveNoList }) =>
      approveNoList.forEach((approveNo = '') => {
        findRepair(approveNo, ...unsent).businessStatus = 'Wait_Approval';
        askFor(approveNo);
      }),
    maintenanceApproval: ({ approveNoList, businessStatus, approvalRemark }, userName) =>
      approveNoList.forEach((approveNo = '') => {
        const repair = requireAsked(findRepair(approveNo, 'Wait_Approval'));
        repair.businessStatus = businessStatus === 'ALREADY_REJECT' ? 'Wait_Edit' : businessStatus;
        repair.deleteSign = businessStatus === 'Already_Fail';
        decide(approveNo, userName, businessStatus === 'Approved' ? 'Already_Ratify' : businessStatus, new Date(), approvalRemark);
      }),
    maintenanceCancel: (body) => {
      if ('approveNoList' in body)
        body.approveNoList.forEach((approveNo) => void repairs.splice(repairs.indexOf(findRepair(approveNo, 'Already_Fail')), 1));
      else Object.assign(findRepair(body.approveNo, body.businessStatus!), { businessStatus: 'Already_Fail', deleteSign: true });
    },
    maintenanceDispatch: ({ approveNo, ...dispatch }) => {
      dispatchRepair(approveNo, dispatch);
      involve(findRepair(approveNo).approveNo, '待处理', dispatch.maintenanceDispatchList);
    },

    pageAfterSale: (body) => page(search(accessorySales, body).filter(isWithin(body)), body),
    saveAfterSaleAfterSale: (body) => void sellAccessories(body),
    updateAfterSale: ({ id, approveNo: _number, ...entry }) => {
      const sale = findSale(id, ...unsent, 'Approval_Wait');
      // The details of the payment terms are dropped if other terms are chosen.
      const payTermSet = sale.payTerm === entry.payTerm ? sale.payTermSet : undefined;
      Object.assign(sale, entry, { orderNo: entry.maintenanceNo, payTermSet });
    },
    submit: ({ ids }) =>
      ids.forEach((id) => {
        const sale = findSale(id, ...unsent);
        sale.businessStatus = 'Approval_Wait';
        askFor(sale.approveNo);
      }),
    afterSaleApproveAfterSale: ({ approveNos, approvalEnum, approvalRemark }, userName) =>
      approveNos.forEach((approveNo = '') => {
        const sale = requireAsked(findSale(approveNo, 'Approval_Wait'));
        const states = { Already_Ratify: 'Approval_Agree', Already_Fail: 'Already_Fail', Reject: 'Wait_Edit' } as const;
        Object.assign(sale, { businessStatus: states[approvalEnum], deleteSign: approvalEnum === 'Already_Fail' });
        decide(approveNo, userName, approvalEnum === 'Reject' ? 'ALREADY_REJECT' : approvalEnum, new Date(), approvalRemark);
      }),
    cancelByIdAfterSale: ({ id }) =>
      void Object.assign(findSale(id, ...unsent, 'Approval_Wait', 'Approval_Agree'), { businessStatus: 'Already_Fail', deleteSign: true }),
    deleteByIdsAfterSale: ({ ids }) =>
      ids.forEach((id) => void accessorySales.splice(accessorySales.indexOf(findSale(id, 'Already_Fail')), 1)),
    payUpdateAfterSale: agreeOnPayments,
  },
} satisfies Handlers;
