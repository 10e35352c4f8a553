import type { WrittenDate } from '@/core/unit/dates';
import type { Id, Typed } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';
import type { Amount } from '@/core/unit/money';
import type { Connection } from '@/vocabulary/orders';
import type { GroupState } from './approvalRequests';
import type { PaymentDates } from '../ordering/orders';
import type { MemberCompany } from './distributions';

/** A product in a saved sale. */
export interface SoldProduct extends ProductNames {
  productId?: Id;
  productCode?: string;
  productName?: string;
  productImg?: string;
  purchaseQuantity?: Amount;
  unitPrice?: Amount;
  productTax?: Amount;
  totalTax?: Amount;
}

interface SaleTerms extends MemberCompany {
  customerId?: Id;
  customerName?: string;
  relationId?: Id;
  payCategory?: string;
  /** Days from the arrival of the goods to the payment. */
  maxPayDayAfterReceipt?: Amount;
  productEntities?: SoldProduct[];
}

/** What the head office sells on behalf of one of its companies. */
export interface ManagerSale extends SaleTerms, PaymentDates {
  id?: Id;
  billNo?: string;
  status?: GroupState;
  createDate?: WrittenDate;
  /** Whether the user may cancel or change the sale. */
  operateFlag?: boolean;
  /** The approver's remarks. */
  approvalRemark?: string;
}

export type SaleEntry = SaleTerms & Pick<ManagerSale, 'id'>;

/** When a sale is paid. */
export interface SalePayInfo extends PaymentDates, Pick<ManagerSale, 'id'> {
  /** The number of the payment term. */
  payTerm?: string;
  maxPayDayAfterReceipt?: Typed;
}

export interface SaleQuery extends Pick<MemberCompany, 'childrenCompanyId'> {
  status: GroupState;
  startTime?: string;
  endTime?: string;
}

/** A line of a new sale, with the price from the server. */
export interface PricedProduct extends ProductNames {
  materialId?: Id;
  materialCode?: string;
  productName?: string;
  orderQuantity?: Amount;
  unitPrice?: Amount;
  picturePath?: string;
  taxRate?: Amount;
  totalTax?: Amount;
  /** Missing in the lines of saved sales. */
  unitType?: string;
}

export interface SaleCheck {
  customerId?: Id;
  connectionFlag?: Connection;
  zezevaFlag?: boolean;
  supplierEnterpriseId?: Id;
  paymentTerms: { payTerm?: string } & Record<string, string | number | undefined>;
  orderMerchandiseDTO: (Pick<PricedProduct, 'materialId' | 'materialCode' | 'orderQuantity' | 'unitPrice'> & {
    warehouseId: '';
    warehouseName: '本仓';
    warehouseType: 'LOCAL_WAREHOUSE';
  })[];
}

export interface CheckedSale {
  orderMerchandiseDTO?: PricedProduct[];
  orderTotalPrice?: Amount;
}
