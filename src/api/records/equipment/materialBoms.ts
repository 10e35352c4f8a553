import type { Amount } from '@/core/unit/money';
import type { Id } from '@/api/endpoint';
import type { MadeBill } from './bill';

export type MaterialBomState = 'PENDING_APPROVAL' | 'EFFECTIVE' | 'USED' | 'EXPIRED' | 'ALREADY_REJECT';

/** The type of a custom-made order: closed or open for the customer's own wishes. */
export type CustomizeBomType = 'NON_OPEN_CUSTOM_MADE_ORDER' | 'OPEN_CUSTOM_MADE_ORDER';

/** A product that is made, with its share of the quantity and of the costs. */
interface BomShare {
  sortNum?: Amount;
  productName?: string;
  meterScale?: Amount;
  costScale?: Amount;
}

/** The list of materials of which a product is made. */
export interface MaterialBom extends MadeBill {
  /** Special primary lists have `id` instead. */
  bomId?: Id;
  id?: Id;
  bomNo?: string;
  productId?: Id;
  productName?: string;
  status?: MaterialBomState;
  shares?: BomShare[];
}

export interface MaterialBomQuery extends Pick<MaterialBom, 'bomId' | 'id' | 'bomNo'> {
  status?: MaterialBomState;
  customizeBomType?: CustomizeBomType;
}

export type BomProduct = Pick<MaterialBom, 'bomId' | 'productId' | 'productName'>;
export type BomProductQuery = Omit<MaterialBomQuery, 'bomId' | 'id' | 'bomNo'> & { condition?: string };

export type BomVerdict = 'Already_Ratify' | 'Already_Fail' | 'ALREADY_REJECT';
export interface BomApproval {
  bomIdList: MaterialBom['bomId'][];
  auditStateEnum: BomVerdict;
  approvalRemark: string;
}
