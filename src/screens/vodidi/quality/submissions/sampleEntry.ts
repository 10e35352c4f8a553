import { call } from '@/api/endpoint';
import { momCommon } from '@/api/momCommon';
import type { DeliveryTest, DeliveryTestEntry, ManufactureLine, ManufactureOrder } from '@/api/records/quality/deliveryTests';
import { vodidiProduction } from '@/api/vodidiProduction';
import { knownName, knownText, textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import { type Choice, type ChoiceLoader, matching } from '@/components/picker/choice';
import { choices, select } from '@/components/form/lookup';
import { getUnitName } from '@/core/productTexts';
import { isKnown } from '@/core/unit/money';
import { firstOf } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { fitsQuantity, isCounted } from '@/vocabulary/quantities';
import { customerOrders, orderProducts } from './orderProducts';

/** The values of the form for a sample. */
export interface SampleForm {
  manufactureSn: Chosen<ManufactureOrder>;
  trackSn?: Choice;
  product: Chosen<ManufactureLine>;
  batch?: Choice;
  applyNum: Choice;
}

const readOrder = (page: Page, manufactureSn: string): Promise<ManufactureOrder | undefined> =>
  page.read(firstOf(call(vodidiProduction.getManufactureItemPage, { current: 1, size: 20, manufactureSn })));

const productChoice = ({ productId, productName, ...line }: ManufactureLine): SampleForm['product'] => ({
  ...line,
  productId,
  productName,
  label: productName ?? '-',
  value: productId,
});

/** The rows of the form. What they offer depends on the manufacture order, and on the customer's order in it. */
export function sampleRows(page: Page, given: Partial<SampleForm> = {}): FormField<SampleForm>[] {
  const held = { ...given };
  /** Choices from the lines of the chosen order, in one page. */
  const offered =
    (choose: (order?: ManufactureOrder) => Choice[]): ChoiceLoader =>
    async ({ searched }) =>
      matching(choose(await readOrder(page, held.manufactureSn?.value)), searched);
  const ordersOf = (order?: ManufactureOrder): Choice[] => customerOrders(order).flatMap(({ orderSn }) => knownText(orderSn) ?? []);
  const productsOf = (order?: ManufactureOrder): Choice[] => orderProducts(order, held.trackSn?.value).map(productChoice);
  const needsOrder = (): string | undefined => (held.manufactureSn ? undefined : '请先选择制令单号');
  return [
    {
      ...select(
        ...(['制令单号', 'manufactureSn', 'manufactureSn'] as const),
        choices(vodidiProduction.getManufactureItemPage, 'manufactureSn', 'manufactureSn'),
      ),
      required: true,
      onChange: (manufactureSn) => void (held.manufactureSn = manufactureSn),
    },
    {
      ...select('客户订单号', 'trackSn', 'searched', offered(ordersOf)),
      within: { row: 'manufactureSn', as: 'manufactureSn', isNeeded: true },
      onChange: (trackSn) => void (held.trackSn = trackSn),
    },
    {
      type: 'select',
      title: '产品',
      name: 'product',
      required: true,
      attr: { placeholder: '请选择产品', searchName: 'searched', showSearchBar: true, list: offered(productsOf), refusal: needsOrder },
      within: { row: 'trackSn', as: 'orderSn' },
      empties: ['applyNum'],
      onChange: (product) => void (held.product = product),
    },
    {
      type: 'select',
      title: '批次号',
      name: 'batch',
      attr: {
        placeholder: '请选择批次号',
        searchName: 'batchNo',
        showSearchBar: true,
        list: choices(momCommon.selectBatchNo, 'batchNo', 'batchNo'),
      },
      within: { row: 'manufactureSn', as: 'manufactureSn' },
    },
    {
      type: 'input',
      title: '送检量',
      name: 'applyNum',
      required: true,
      number: 'byScreen',
      attr: { placeholder: '请输入', suffix: () => getUnitName(held.product) },
    },
  ];
}

/** A sample as its form holds it. Only the manufacture order tells the planned quantity of the product. */
export async function sampleValues(page: Page, sample: DeliveryTest): Promise<Partial<SampleForm>> {
  const { manufactureNo, groupId, groupName, orderNo, productId, productName, batchNo, planNum } = sample;
  const order = manufactureNo ? await readOrder(page, manufactureNo) : undefined;
  const product = orderProducts(order, orderNo).find((line) => String(line.productId) === String(productId));
  return {
    manufactureSn: manufactureNo ? { label: manufactureNo, value: manufactureNo, groupId, groupName } : undefined,
    trackSn: knownText(orderNo),
    // A product that the order no longer has must be chosen again. If the order cannot be found, the product stays.
    product: order ? product && productChoice(product) : productChoice({ ...sample.productSimpleDTO, productId, productName }),
    batch: knownText(batchNo),
    applyNum: { value: planNum },
  };
}

/** A sample as the server takes it. Throws what is wrong with its quantity. */
export function sampleBody({ manufactureSn, trackSn, product, batch, applyNum }: SampleForm): DeliveryTestEntry {
  const { unitType, scheduleQuantity, value } = product;
  const planNum = textOf(applyNum);
  if (!fitsQuantity(planNum, unitType)) throw isCounted(unitType) ? '11位以下的正整数' : '11位以下的数字(四位小数)';
  if (isKnown(scheduleQuantity) && Number(scheduleQuantity) < Number(planNum)) throw `不能大于订单量：${scheduleQuantity}`;
  return {
    manufactureNo: manufactureSn.value,
    productId: value,
    productName: knownName(product),
    batchNo: batch?.value ?? '',
    planNum,
    groupId: manufactureSn.groupId,
    groupName: manufactureSn.groupName,
    ...(trackSn?.value && { orderNo: trackSn.value }),
  };
}
