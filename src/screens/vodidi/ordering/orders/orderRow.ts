import type { BusinessFlags } from '@/components/page/permissions';
import type { Order, OrderLine } from '../kit/orderRecords';

/** An order or a consignment as the lists show it. */
export interface OrderRowRecord extends Order, BusinessFlags {
  /** The state tab under which it is listed. */
  tabValue?: string;
  deliveryApplyNo?: string;
  returnApplyNo?: string;
  createDate?: string | number;
  createUser?: string;
  whetherCancle?: boolean;
  supplierId?: number | string;
  supplierName?: string;
  supplierEnterpriseId?: number | string;
  customerName?: string;
  customerId?: number | string;
  purchaseEnterpriseId?: number | string;
  agentCompanyId?: number | string;
  zezevaDemandConnection?: string;
  connectionFlag?: string;
  orderCategory?: string;
  sourceOrderEnum?: string;
  packingConfirm?: string;
  payTerm?: string;
  /** The seller may not ship this one. */
  flag?: boolean;
  logisticsCompanyType?: string;
  remoteTransferId?: number | string;
  /** The consignment bills of a consignment. */
  orderMerchandiseDTOS?: (OrderLine & { orderConsignmentBillId?: number | string })[];
  /** Chosen for a common shipment. */
  check?: boolean;
}

export const linesOf = (row: OrderRowRecord): OrderLine[] => row.orderMerchandiseDTO ?? row.orderMerchandiseDTOS ?? [];

export const allLinesOf = (row: OrderRowRecord): OrderLine[] =>
  linesOf(row).flatMap((line) => [line, ...(line.orderMerchandiseDTOList ?? [])]);

/** 3*20+5 reads: three packs of twenty, and five more. */
export function packsText({ calculationFormula, unitName = '', smallestUnitName = '' }: OrderLine): string {
  const [packs, rest] = [String(calculationFormula ?? '').split('*')[0], String(calculationFormula ?? '').split('+')[1]];
  if (!calculationFormula) return '';
  return `${packs}${unitName}${rest ? rest + smallestUnitName : ''}`;
}
