import type { Alternative } from '@/api/records/issuing/stockOut';
import type { FormField } from '@/components/form/formField';
import { movedUnit } from '@/stock/movedUnit';
import { OutboundModal } from '@/stock/outbound/OutboundModal';
import { OutboundProductItemModal } from '@/stock/outbound/OutboundProductItemModal';
import { OutboundProductModal } from '@/stock/outbound/OutboundProductModal';
import { ReturnModal } from '@/stock/outbound/ReturnModal';
import { ReturnProductModal } from '@/stock/outbound/ReturnProductModal';
import type { StockLocation } from '@/stock/outbound/stock';
import type { OutItem, StockLine } from '@/stock/outbound/stockOut';
import { materialStock } from './materialStock';

/** The form with its quantity in a unit. */
const inUnit = (fields: FormField[], suffix?: string, placeholder = '请填写'): FormField[] =>
  fields.map((field) => (field.type === 'input' ? { ...field, attr: { ...field.attr, placeholder, suffix: suffix ?? '' } } : field));

/** From which locations one material is issued. Production may take more than was planned. */
class MaterialOutboundProductItemModal extends OutboundProductItemModal {
  protected override canExceedPlan = true;
  protected override stockOf = materialStock;

  /** Proposes what manufacturing has planned, but no more than the plan has left. */
  protected override proposed(item: OutItem, location: StockLocation, lines: StockLine[]): number | undefined {
    const { remainingStockOutCount: open, planQuantity } = item;
    return super.proposed({ ...item, remainingStockOutCount: Math.min(Number(planQuantity ?? open), Number(open)) }, location, lines);
  }

  protected override alternativeName({ productName, unitName }: Alternative): string {
    return `${productName ?? ''}${unitName ?? ''}`;
  }

  override getTextList = ({ productName, batchNo, warehouseName, quantity }: StockLine) => [
    { label: '物料信息', value: productName ?? this.props.productItem.productName ?? '' },
    { label: '批号', value: batchNo },
    { label: '仓库名称', value: warehouseName },
    { label: '出库量', value: quantity },
  ];
}

class MaterialOutboundProductModal extends OutboundProductModal {
  protected override ItemModal = MaterialOutboundProductItemModal;

  protected override fieldsOf(item: OutItem): FormField[] {
    const { planQuantity, unitName } = item;
    return inUnit(super.fieldsOf(item), unitName, planQuantity === undefined ? undefined : `生产计划${planQuantity}`);
  }
}

export class MaterialOutboundModal extends OutboundModal {
  protected override ProductModal = MaterialOutboundProductModal;
}

class MaterialReturnProductModal extends ReturnProductModal {
  /** Material with a second unit comes back in that unit. */
  protected override fieldsOf(item: OutItem): FormField[] {
    return inUnit(super.fieldsOf(item), movedUnit(item).unitName);
  }
}

export class MaterialReturnModal extends ReturnModal {
  protected override ProductModal = MaterialReturnProductModal;
}
