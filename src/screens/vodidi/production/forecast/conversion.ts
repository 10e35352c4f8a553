import type { Forecast, ForecastConversion } from '@/api/records/production/forecasts';
import type { TradePartner } from '@/api/records/ordering/trade';
import type { Instalment } from '@/api/records/ordering/orders';
import { textOf } from '@/components/form/entries';
import type { Chosen, FormValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';
import { fitsQuantity, isNumber } from '@/vocabulary/quantities';
import { getSelectedPackage, isIndefinite, packingFactor } from '@/orders/goods/packing';
import { priceFault, orderQuantityFault } from '@/orders/goods/quantityChecks';
import { termCode } from '@/orders/terms/paymentTerms';
import { type LineOffer, type ProductLineValues, toEntry } from '../../saleProjects/kit/productLine';

export type ServingWarehouse = Chosen<{ warehouseType: ForecastConversion['warehouseType'] }>;

export interface ConversionValues extends ProductLineValues {
  customer?: Chosen<TradePartner>;
  warehouse?: ServingWarehouse;
  /** The unit of the quantity. It has no row of its own. */
  unitName?: Choice;
}

/** The forecast's product with the packings and prices of a warehouse. */
export interface WarehouseOffer extends LineOffer {
  /** How much more a unit costs there. */
  makeUpPrice?: Amount;
}

/** The prices of an order, and its total. */
export interface ConversionSums {
  price: string;
  makePrice: string;
  total: number;
}

export const noSums: ConversionSums = { price: '', makePrice: '', total: 0 };

/** A faulty entry that has to be emptied, with the text for the user. */
export class EntryFault {
  constructor(
    readonly row: 'orderNum' | 'price',
    readonly text: string,
  ) {}
}

/** Whether a packing still has to be chosen, without which nothing can be calculated. */
const lacksPacking = ({ packings, chain }: WarehouseOffer): boolean => packings.length > 0 && !chain.length;

export const isComplete = ({ price, orderNum }: ConversionValues, offer: WarehouseOffer): boolean =>
  Boolean(textOf(price) && textOf(orderNum)) && !lacksPacking(offer);

/** The sums of the entries. Throws an `EntryFault`. */
export function sumsOf(forecast: Forecast, values: ConversionValues, offer: WarehouseOffer, decimals: number): ConversionSums {
  const [quantity, price] = [textOf(values.orderNum), textOf(values.price)];
  const { unitType, number, convertNumber } = forecast;
  if (quantity && !fitsQuantity(quantity, unitType ?? 'Quantity_Unit'))
    throw new EntryFault('orderNum', orderQuantityFault('', unitType, '下单量')!);
  if (price && (price.length > 11 || priceFault(price, decimals))) throw new EntryFault('price', `单价格式不正确,请保留${decimals}位小数`);
  if (!isComplete(values, offer)) return noSums;
  const base = unit.math.multiply(packingFactor(toEntry(values, offer).counted), Number(quantity));
  if (base > unit.math.subtract(Number(number) || 0, Number(convertNumber) || 0))
    throw new EntryFault('orderNum', '下单量不能大于剩余数量');
  const sum = unit.math.multiply(base, Number(price));
  const isElsewhere = values.warehouse?.warehouseType === 'DIFFERENT_WAREHOUSE';
  const markup = isElsewhere ? unit.math.multiply(base, Number(offer.makeUpPrice) || 0) : 0;
  const [shown, more] = [sum, markup].map((amount) => unit.currency(amount, { prefix: '¥', fixed: 2 })) as [string, string];
  const inCents = (text: string): number => Number(text.slice(1));
  return { price: shown, makePrice: isElsewhere ? more : '', total: unit.math.add(inCents(shown), inCents(more)) };
}

/** The terms of payment, as the server takes them. Throws what is wrong. */
export function conversionTerms(values: FormValues, payDetailList: Instalment[] = []): ForecastConversion['paymentTerms'] {
  const payType = values['payType']?.value;
  const payTerm = termCode(payType);
  if (payType !== 'GOODSPAYMONEY') return { payTerm, ...(payDetailList.length > 0 && { payDetailList }) };
  const days = textOf(values['days']);
  if (!isNumber(days, { decimals: 0 })) throw '货到付款天数必须为正整数';
  return { payTerm, maxPayDayAfterReceipt: days };
}

/** The order as the server takes it. */
export function conversionBody(
  { id, productId, productName }: Forecast,
  values: ConversionValues,
  offer: WarehouseOffer,
  paymentTerms: ForecastConversion['paymentTerms'],
): ForecastConversion {
  const { customer, warehouse } = values;
  const { price = '', quantity, packings, counted, demandDeliveryTime = '' } = toEntry(values, offer);
  return {
    customerId: customer?.value,
    customerName: customer?.label,
    paymentTerms,
    warehouseId: warehouse?.value,
    warehouseName: warehouse?.label,
    warehouseType: warehouse?.warehouseType ?? 'LOCAL_WAREHOUSE',
    orderMerchandiseDTO: [
      {
        ids: [id],
        materialId: productId,
        productName,
        orderQuantity: quantity,
        unitPrice: price,
        demandDeliveryTime,
        packingUnitDTOList: getSelectedPackage(counted),
        packageValueList: counted.map(({ value }: Choice) => value).join(' '),
        ...(packings[0] && isIndefinite(packings[0])
          ? { packingConfirm: 'Indefinite_Packing' as const }
          : { packageJsonValue: JSON.stringify(getSelectedPackage(packings)) }),
      },
    ],
  };
}
