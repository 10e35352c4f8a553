import type { Alternative } from '@/api/records/issuing/stockOut';
import type { FormField } from '@/components/form/formField';
import { getProductShowName } from '@/core/productTexts';
import { OutboundModal } from '@/stock/outbound/OutboundModal';
import { OutboundProductItemModal } from '@/stock/outbound/OutboundProductItemModal';
import { OutboundProductModal } from '@/stock/outbound/OutboundProductModal';
import type { StockLocation } from '@/stock/outbound/stock';
import type { OutItem, StockLine } from '@/stock/outbound/stockOut';
import { goodsName } from '@/stock/productLabel';
import { shownQuantity } from '@/vocabulary/quantities';
import { materialStock } from './materialStock';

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
    return getProductShowName([productName, unitName]);
  }

  override getTextList = ({ productName, batchNo, warehouseName, quantity, unitName }: StockLine) => [
    { label: '物料信息', value: productName ?? goodsName(this.props.productItem) },
    { label: '批号', value: batchNo },
    { label: '仓库名称', value: warehouseName },
    { label: '出库量', value: shownQuantity(quantity, unitName) },
  ];
}

class MaterialOutboundProductModal extends OutboundProductModal {
  protected override ItemModal = MaterialOutboundProductItemModal;

  protected override fieldsOf(item: OutItem): FormField[] {
    const { planQuantity } = item;
    const fields = super.fieldsOf(item);
    if (planQuantity === undefined) return fields;
    const placeholder = `生产计划${planQuantity}`;
    return fields.map((field) => (field.type === 'input' ? { ...field, attr: { ...field.attr, placeholder } } : field));
  }
}

export class MaterialOutboundModal extends OutboundModal {
  protected override ProductModal = MaterialOutboundProductModal;
}
