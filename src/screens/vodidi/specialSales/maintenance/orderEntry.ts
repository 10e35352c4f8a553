import type {
  EquipmentChoice,
  EquipmentService,
  ServiceGoods,
  ServiceItem,
  MaintenanceEntry,
  ServiceType,
} from '@/api/records/specialSales/maintenance';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';

/** The product that is sold, its customer, and the piece of equipment. */
export interface OrderHead {
  product?: Chosen<ServiceGoods & Pick<EquipmentService, 'serviceGoodsId'>>;
  companyName?: Choice;
  equit?: Chosen<EquipmentChoice>;
}

/** One project of the maintenance, as it is entered. */
export interface ItemForm {
  project?: Choice;
  price?: Choice;
}

/** An existing order, as the dialog holds it. */
export function headOf(order: EquipmentService): OrderHead {
  const { serviceGoodsId, serviceGoodsName, taxRate, unitId, unitName, subjectId, subjectName } = order;
  const { customerId, customerName, equiId, equiName, serialNo } = order;
  return {
    product: {
      label: serviceGoodsName ?? '',
      value: serviceGoodsId,
      serviceGoodsId,
      taxRate: taxRate === undefined ? undefined : unit.math.multiply(taxRate, 100),
      unitId,
      unitName,
      subjectId,
      subjectName,
    },
    companyName: { label: customerName ?? '', value: customerId },
    equit: { label: equiName ?? '', value: equiId, strKey: equiId, ext: serialNo },
  };
}

export const priceOf = ({ preferentialPrice, unitPrice }: ServiceItem): ServiceItem['unitPrice'] => preferentialPrice ?? unitPrice;

/** The projects with the entered one. Throws what is wrong with it. */
export function addItem(items: ServiceItem[], { project, price }: ItemForm, others: ServiceItem[] = []): ServiceItem[] {
  const name = String(project?.value ?? '').trim();
  const typed = String(price?.value ?? '').trim();
  if ([...others, ...items].some((item) => item.project === name)) throw '请勿添加重复数据';
  return [...items, { project: name, preferentialPrice: typed }];
}

/** The projects as they are sent. The server expects their price in another field than it gives it. */
export const sentItems = (items: ServiceItem[]): ServiceItem[] =>
  items.map((item) => ({ project: item.project, unitPrice: priceOf(item) }));

/** The order as the server takes it. */
export function orderBody({ product = {}, companyName, equit }: OrderHead, items: ServiceItem[], billType: ServiceType) {
  const { productId, serviceGoodsId, label, taxRate, unitId, unitName, subjectId, subjectName } = product;
  return {
    itemDtoList: sentItems(items),
    customerId: companyName?.value,
    customerName: companyName?.label,
    equiId: equit?.strKey,
    equiName: equit?.label,
    serialNo: equit?.ext,
    serviceGoodsId: productId ?? serviceGoodsId,
    serviceGoodsName: label,
    taxRate: taxRate === undefined ? undefined : unit.math.divide(taxRate, 100),
    unitId,
    unitName,
    subjectId,
    subjectName,
    totalAmount: 0,
    billType,
  } satisfies Omit<MaintenanceEntry, 'pageId'>;
}
