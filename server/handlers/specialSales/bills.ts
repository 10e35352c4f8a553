import { toDate } from '@/core/unit/dates';
import { bills, changeBill, changePrice, findBill, issueLines, receive, saveBill } from '../../world/specialSales/bills';
import { isWithin, search } from '../collection';
import type { Handlers } from '../handler';
import { page } from '../page';

/** Sales that are paid before the goods are shipped. */
export const billOrders = {
  vodidiOrder: {
    prepareQueryPage: ({ businessStatus, purchaseEnterpriseId, startTime, endTime, ...body }) => {
      const isAsked = isWithin({ startTime, endTime });
      const found = search(bills, { businessStatus, purchaseEnterpriseId }).filter(({ date = '' }) =>
        isAsked({ createDate: toDate(date).getTime() }),
      );
      return page(found, body);
    },
    prepareQueryDetailInfo: ({ id, outStockNo, businessStatus }) =>
      bills.find((bill) => bill.businessStatus === businessStatus && (id ? bill.id === String(id) : bill.outStockNo === outStockNo)),
    prepareSave: (body, userName) => void saveBill(body, userName),
    prepareUpdate: changeBill,
    prepareSubmit: ({ applyNoList }) =>
      applyNoList.forEach((applyNo) => void (findBill({ applyNo }, 'Wait_Submit').businessStatus = 'Wait_Receive')),
    prepareReceipt: receive,
    prepareStockOut: issueLines,
    prepareCancel: ({ id }) => void (findBill({ id }, 'Wait_Submit', 'Wait_Receive').businessStatus = 'Already_Fail'),
    prepareDelete: ({ id }) => void bills.splice(bills.indexOf(findBill({ id }, 'Already_Fail')), 1),
    prepareUpdateOrderRemarks: ({ id, orderRemarks }) => void Object.assign(findBill({ id }, 'Wait_Submit'), { orderRemarks }),
    updatePrice: changePrice,
  },
} satisfies Handlers;
