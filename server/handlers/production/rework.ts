import { findGoods, goods } from '../../world/goods';
import {
  addDefective,
  addDismantling,
  cancelDefective,
  cancelDismantling,
  changeDefective,
  changeDismantling,
  closeDismantling,
  currentDefectives,
  currentDismantlings,
  dismantle,
  dispatchDefective,
  dispatchDismantling,
  floorTasks,
  removeDefective,
  removeDismantling,
  workProduct,
} from '../../world/production/rework';
import { stockOf } from '../../world/stock';
import { isWithin, search } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

/** Products with a good or a defective stock, searched for by name. */
const stocked = ({ productName, ...asked }: Body, stockType?: 'DEFECTIVE') => {
  const products = goods
    .map((each) => ({ ...workProduct(each), stock: stockOf(each.productId, stockType) }))
    .filter(({ stock }) => stock > 0);
  return page(search(products, { productName }), asked);
};

const isPast = ['DISPATCHED', 'PRODUCE', 'CLOSED'];

/** Defective goods and scrap, and the products that teams make from them. */
export const rework = {
  vodidiProduction: {
    defectivePage: ({ tabValue, ...asked }) =>
      page(
        search(currentDefectives(), { ...asked, tabValue: tabValue === 'DISPATCHED' ? isPast : tabValue }).filter(isWithin(asked)),
        asked,
      ),
    defectiveDetail: ({ defectiveId }) =>
      currentDefectives().find((order) => String(order.defectiveId) === String(defectiveId)) ?? refuse('单据不存在或已被处理'),
    defectiveAdd: ({ orderDTO }, userName) => void addDefective(orderDTO, userName),
    defectiveEdit: ({ defectiveId, orderDTO }) => changeDefective(defectiveId, orderDTO),
    defectiveCancel: ({ defectiveId }) => cancelDefective(defectiveId),
    defectiveDelete: ({ defectiveId }) => removeDefective(defectiveId),
    defectiveDispatched: dispatchDefective,
    defectiveRepairPage: (asked) => page(search(floorTasks(), asked).filter(isWithin(asked)), asked),

    dismantlingPage: (asked) => page(search(currentDismantlings(), asked).filter(isWithin(asked)), asked),
    dismantlingDetail: ({ dismantlingId }) =>
      currentDismantlings().find((task) => String(task.dismantlingId) === String(dismantlingId)) ?? refuse('单据不存在或已被处理'),
    dismantlingAdd: ({ orderDTO }, userName) => void addDismantling(orderDTO, userName),
    dismantlingEdit: ({ dismantlingId, orderDTO }) => changeDismantling(dismantlingId, orderDTO),
    dismantlingCancel: ({ dismantlingId }) => cancelDismantling(dismantlingId),
    dismantlingDelete: ({ dismantlingId }) => removeDismantling(dismantlingId),
    dismantlingClosed: ({ dismantlingId }) => closeDismantling(dismantlingId),
    dispatched: (dispatch) => void dispatchDismantling(dispatch),
    dismantling: dismantle,
    getProductList: (asked) => stocked(asked),
  },
  vodidiStorage: { stockAllProductList: (asked) => stocked(asked, 'DEFECTIVE') },
  vodidiTechnology: {
    /** The possible parts of a dismantled product: others of its class, or all if there are none. */
    getAllProductListByProductId: ({ productId, productName, ...asked }) => {
      const classId = findGoods(productId)?.classId;
      const others = goods.filter((part) => part.productId !== String(productId));
      const kin = others.filter((part) => part.classId === classId);
      return page(search((kin.length ? kin : others).map(workProduct), { productName }), asked);
    },
  },
} satisfies Handlers;
