import type { Id } from '../../endpoint';
import type { MadeBill } from './bill';

export type ProcessBomState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'WAITAPPROVE' | 'EFFECT' | 'LOSE';

/** A material of a product, and who provides it if a supplier makes the product. "OURPROVIDE" is this company. */
export interface ProvidedMaterial {
  productId?: Id;
  productName?: string;
  materialProvideWay?: string;
}

export interface ProcessBomEntry {
  processType: 'ENTRUST';
  customerId?: Id;
  customerName: string;
  productId: Id;
  bomId: Id;
  items: Omit<ProvidedMaterial, 'productName'>[];
}

/** What a supplier makes, and whose materials they use. */
export interface ProcessBom extends MadeBill {
  processBomId?: Id;
  applyNo?: string;
  customerId?: Id;
  customerName?: string;
  productId?: Id;
  productName?: string;
  bomId?: Id;
  items?: ProvidedMaterial[];
  status?: ProcessBomState;
}
