import { madeLike } from '../../world/specialSales/madeGoods';
import type { Handlers } from '../handler';

/** Goods that are made as a customer describes them. */
export const madeGoods = { product: { getAttrByClass: ({ classId }) => madeLike(classId) } } satisfies Handlers;
