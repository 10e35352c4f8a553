import { cargoOf } from '../../world/zezeva/cargo';
import { isWithin, search, unique } from '../collection';
import type { Handlers } from '../handler';
import { page } from '../page';

/** Goods on their way to customers and from suppliers. */
export const cargoFlow = {
  vodidiOrder: {
    logisticsList: ({ type, startDate: startTime, endDate: endTime, ...body }, userName) =>
      page(search(cargoOf(userName, type), body).filter(isWithin({ startTime, endTime })), body),
    logisticsNumberPlate: ({ type, numberPlate = '', ...body }, userName) =>
      page(
        unique(
          search(cargoOf(userName, type), body).filter((cargo) => cargo.numberPlate?.includes(numberPlate)),
          'numberPlate',
        ),
        body,
      ),
    logisticsCustomer: ({ type, customerEnterpriseName = '', ...body }, userName) =>
      page(
        unique(
          search(cargoOf(userName, type), body).filter(({ customerName }) => customerName?.includes(customerEnterpriseName)),
          'customerId',
        ),
        body,
      ),
  },
} satisfies Handlers;
