import type { SortingChoiceQuery } from '@/api/records/production/sorting';
import { findTask, pack, packs, scan, shownTask, takeOff, tasks } from '../../world/production/sorting';
import { isWithin, search, unique } from '../collection';
import type { Handlers } from '../handler';
import { page } from '../page';

const isIn = (status?: string) => (each: { shipmentSn?: string }) =>
  (status === 'PACK_COMPLETE_DETAIL_SHIPMENT') === Boolean(each.shipmentSn);

/** The tasks or the packs in a state. */
const inState = (status?: string) =>
  status?.startsWith('PACK')
    ? packs.filter(isIn(status))
    : tasks.map((task) => ({ ...task, ...shownTask(task) })).filter((task) => task.status === status);

const pulled =
  (id: 'productId' | 'customerId') =>
  ({ status, productName, customerName, ...asked }: SortingChoiceQuery) => {
    const found = page(unique(search(inState(status) as (typeof tasks)[0][], { productName, customerName }), id), asked);
    // A deleted row leaves a null, as on the platform.
    return { ...found, records: [...found.records, null], itemList: undefined };
  };

/** Goods that are sorted and packed. */
export const sorting = {
  vodidiProduction: {
    sortingTaskPage: ({ status, ...asked }) =>
      page(
        search(tasks.filter(isWithin(asked)), asked)
          .map(shownTask)
          .filter((task) => task.status === status),
        asked,
      ),
    productPull: pulled('productId'),
    customerPull: pulled('customerId'),
    outboundProductPage: ({ taskId }) => findTask(taskId).fed,
    querySoringPackDetail: ({ status, ...asked }) => page(search(packs.filter(isIn(status)).filter(isWithin(asked)), asked), asked),
    sortingPackScan: ({ scanNo }) => scan(scanNo),
    sortingPackTask: pack,
    sortingPackNames: () => ['箱', '托', '捆'],
    sortingPackPrint: () => undefined,
    sortingPackRemove: takeOff,
  },
} satisfies Handlers;
