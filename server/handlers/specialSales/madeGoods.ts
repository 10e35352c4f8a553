import { madeLike } from '../../world/specialSales/madeGoods';
import type { Handlers } from '../handler';

/** Attributes for goods that are made as a customer describes them. */
export const madeGoods = { product: { getAttrByClass: ({ classId }) => madeLike(classId) } } satisfies Handlers;
