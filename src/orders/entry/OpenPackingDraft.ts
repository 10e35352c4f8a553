import type { OrderEntry, OrderLine } from '@/api/records/ordering/orders';
import { getBaseUnitName } from '@/core/productTexts';
import { getPackingUnit } from '../goods/packing';
import { isAmount, minimumFault, orderQuantityFault } from '../goods/quantityChecks';
import type { NewLine } from './draftRecords';
import { OrderDraft } from './OrderDraft';
import { formatConnectSubmitItem, getAddParams } from './pricingBody';
import { paymentTermsOf, submittedLine } from './submitBody';

/** A line whose packing is not fixed states what a pack holds, and what the line measures. */
export interface OpenPackingLine extends NewLine {
  packagingNumber: string;
  volume: string;
  weight: string;
}

const measures = ({ volume, weight }: OrderLine): OrderLine => ({ volume, weight });

/** An order that is placed before its packing is settled. */
export class OpenPackingDraft extends OrderDraft {
  override get typesPrice(): boolean {
    return true;
  }

  override validateDialog(line: OpenPackingLine): string | undefined {
    if (!this.paymentKind.codeListId) return '请设置付款条件!';
    if (!isAmount(line.packagingNumber)) return '包装数量格式不正确';
    if (!isAmount(line.price)) return '单价格式不正确';
    if (!isAmount(line.volume)) return '体积格式不正确';
    if (!isAmount(line.weight)) return '重量格式不正确';
    if (line.hasPackings && !line.packings.length) return '包装规格不能为空';
    return this.quantityFault(line);
  }

  private quantityFault(line: OpenPackingLine): string | undefined {
    const { quantity, product } = line;
    const { unitType, lowVolume } = product;
    const packings = this.toLine(line).packingUnitDTOList;
    const isTooLittle = this.hasMinimum && minimumFault({ quantity, lowVolume, packings, unitType, unitName: getBaseUnitName(product) });
    return isTooLittle || orderQuantityFault(quantity, unitType);
  }

  protected override get hasMinimum(): boolean {
    return false;
  }

  /** One piece of the chosen packing holds `packagingNumber` of the product's own units, whatever packings lie in between. */
  protected override toLine({ packagingNumber, volume, weight, packings, ...line }: OpenPackingLine): OrderLine {
    const [smallest] = packings;
    const { smallUnitId, smallUnitName, smallUnitType } = smallest ?? {};
    const filled = packings.slice(-1).map((packing) => {
      const stated = { ...packing, smallUnitId, smallUnitName, smallUnitType, packageValue: packagingNumber };
      return { ...stated, label: getPackingUnit(stated) };
    });
    return { ...super.toLine({ ...line, packings: filled }), volume, weight };
  }

  /** Lines of the same product measure differently, so each stands for itself. */
  protected override isOneLine(): boolean {
    return false;
  }

  protected override formatSubmitItem(line: OrderLine): OrderLine {
    return { ...formatConnectSubmitItem(line), ...measures(line) };
  }

  protected override addParams(lines: OrderLine[]): OrderEntry {
    const { useCutBillFlag: _cutBill, ...body } = super.addParams(lines);
    return body;
  }

  protected override toBody(): OrderEntry {
    const { partner, rows, editing } = this;
    const lines = rows.map((row) => ({ ...submittedLine(row), orderMerchandiseDTOList: [], selectedPolicyList: [], ...measures(row) }));
    const { useCutBillFlag: _cutBill, ...body } = getAddParams({
      customerId: partner.relationId,
      zezevaFlag: partner.zezevaFlag,
      paymentTerms: paymentTermsOf(this),
      orderMerchandiseDTO: lines,
      ...editing,
    });
    return body;
  }
}
