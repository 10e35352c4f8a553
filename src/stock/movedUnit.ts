import type { Amount } from '@/core/unit/money';

interface Counted {
  unitName?: string;
  unitType?: string;
  convertRatio?: Amount;
  convertUnitName?: string;
  convertUnitType?: string;
}

/** The unit in which goods are taken from a warehouse and come back: their second one, if they have it. */
export const movedUnit = ({ convertRatio, ...goods }: Counted): { unitName: string; unitType?: string } =>
  convertRatio
    ? { unitName: goods.convertUnitName ?? '', unitType: goods.convertUnitType }
    : { unitName: goods.unitName ?? '', unitType: goods.unitType };
