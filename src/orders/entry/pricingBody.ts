import type { OrderEntry, OrderLine } from '@/api/records/ordering/orders';
import { isSame } from '@/core/trees';
import { parsePackings } from '../goods/packing';

/** A line as the server prices it for a partner without system connection. */
export function formatNoConnectSubmitItem(line: OrderLine): OrderLine {
  const { materialId, materialCode, orderQuantity, unitPrice, packageValueList, producePackageJson } = line;
  const packingUnitDTOList = line.packingUnitDTOList?.length ? line.packingUnitDTOList : parsePackings(line.packageJsonValue);
  return {
    materialId,
    materialCode,
    orderQuantity,
    unitPrice,
    packageValueList: packageValueList ?? '',
    packingUnitDTOList,
    producePackageJson: producePackageJson || (packingUnitDTOList.length ? JSON.stringify(packingUnitDTOList) : ''),
    orderMerchandiseDTOList: line.orderMerchandiseDTOList ?? [],
    selectedPolicyList: line.selectedPolicyList ?? [],
    subjectId: line.subjectId ?? '',
    subjectName: line.subjectName ?? '',
    demandDeliveryTime: line.demandDeliveryTime ?? null,
  };
}

/** A line as the server prices it with the partner's policies. Its gifts follow from the policies, and are never sent. */
export function formatConnectSubmitItem(line: OrderLine): OrderLine {
  const { warehouseType, warehouseId, warehouseName } = line;
  return { ...formatNoConnectSubmitItem(line), warehouseType, warehouseId, warehouseName };
}

/** A priced line with the warehouse that was chosen for it: some pricings aren't told the warehouse, and answer without it. */
export function fromWarehouseOf(priced: OrderLine, sent: OrderLine[], at: number): OrderLine {
  const line = [sent[at], ...sent].find((each) => isSame(each?.materialId, priced.materialId));
  if (!line?.warehouseType) return priced;
  const { warehouseType, warehouseId, warehouseName } = line;
  return { ...priced, warehouseType, warehouseId, warehouseName };
}

/** A tied product of a line, as the buyer chose it. */
export const tiedLine = (line: OrderLine): OrderLine => ({
  materialId: line.materialId,
  materialCode: line.materialCode,
  packageValueList: line.packageValueList ?? '',
  packingUnitDTOList: line.packingUnitDTOList ?? [],
  producePackageJson: line.producePackageJson ?? '',
  kind: '1',
  policyType: 'Tying',
  policyId: line.policyId,
  policyInfoId: line.policyInfoId,
  orderQuantity: Number(line.orderQuantity),
  unitPrice: line.unitPrice,
});

const noInstalments = {
  maxPayDayAfterReceipt: '',
  firstPayTime: '',
  secondPayTime: '',
  thirdPayTime: '',
  firstPayMoney: 0,
  secondPayMoney: 0,
  thirdPayMoney: 0,
};

/** The body of a pricing or an order, with defaults for what it leaves out. A plan has only the payments that it names. */
export const getAddParams = ({ paymentTerms, ...body }: OrderEntry): OrderEntry => ({
  customerId: '',
  useCutBillFlag: '',
  zezevaFlag: '',
  orderMerchandiseDTO: [],
  ...body,
  paymentTerms: paymentTerms?.firstPayTime ? { maxPayDayAfterReceipt: '', ...paymentTerms } : { ...noInstalments, ...paymentTerms },
});
