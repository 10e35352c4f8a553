import { findProcedure } from '../../world/mom/production';
import { procedureToolings } from '../../world/mom/inspection';
import { findGoods } from '../../world/goods';
import type { Handlers } from '../handler';
import { refuse } from '../handler';

/** Choices for all inspections in manufacturing. */
export const momInspections = {
  momTooling: { getToolingByProcess: procedureToolings },
  momProduction: {
    getProdContainerMonitor: ({ collectSn, procedureAttributeId }) => {
      if (!/^HZ/i.test(collectSn)) refuse('未找到该周转箱');
      const { productId, productName } = findProcedure(procedureAttributeId);
      return { collectSn, productName, quantity: 24, unitName: findGoods(productId)?.baseUnitName };
    },
  },
} satisfies Handlers;
