import type { FormField } from '@/components/form/formField';
import { movedUnit } from '../movedUnit';
import { batchField, OutboundProductModal } from './OutboundProductModal';
import { ReturnProductItemModal } from './ReturnProductItemModal';
import { batchChoices, checkoutWarehouse } from './stockLookups';
import { openToReturn, type OutItem } from './stockOut';

/** The issued goods of a plan, each of which is returned in a dialog of its own. */
export class ReturnProductModal extends OutboundProductModal {
  protected override ItemModal = ReturnProductItemModal;

  protected override openText(item: OutItem): string {
    const open = `可退回量：${openToReturn(item, [])}${movedUnit(item).unitName}`;
    // The same goods may have left by several batches.
    return this.props.showBatch && item.batchNo ? `${open}，批号：${item.batchNo}` : open;
  }

  protected override fieldsOf(item: OutItem): FormField[] {
    const { rowItem, planType, showBatch, rel } = this.props;
    const { storageOutItemId, sourceProductId, batchNo, batchNoList = [{ batch: batchNo }] } = item;
    const place = { warehouseId: rowItem._warehouse?.value, storageOutItemId, sourceProductId, planType };
    return [
      {
        type: 'cascader',
        title: '仓库位置',
        name: 'warehouse',
        required: true,
        attr: { placeholder: '请选择仓库位置', data: () => checkoutWarehouse(place, rel) },
      },
      ...(showBatch ? [batchField({ list: batchChoices(batchNoList) })] : []),
      {
        type: 'input',
        title: '退回量',
        name: 'outAmount',
        required: true,
        number: 'byScreen',
        attr: { placeholder: '请填写', suffix: movedUnit(item).unitName },
      },
    ];
  }
}
