import { call } from '@/api/endpoint';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { DeliveredGoods, Delivery, DeliveryEntry, DeliveryQuery, Weighing, WeighType } from '@/api/records/receiving/weighing';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { Page } from '@/documents/operation';

/** What the entry form holds. */
export interface DeliveryValues {
  carNo?: Choice;
  customerName?: Choice;
  consignmentNo?: Choice;
  product?: Chosen<DeliveredGoods>;
}

type Read = Page['read'];

interface Step {
  name: keyof DeliveryValues;
  title: string;
  load: (query: DeliveryQuery, read: Read) => Promise<Choice[]>;
}

/** The look-ups for goods that come and for goods that leave: they stand in different plans. */
const lookUps = {
  INPUT: { deliveries: 'getConnectOrderAddIn', goods: 'getGoodMessInAdd' },
  OUT: { deliveries: 'getConnectOrderAddOut', goods: 'getGoodMessOutAdd' },
} as const;

const choice = (label?: string, value: unknown = label): Choice => ({ label: label ?? '', value });

const ofDeliveries =
  (putType: DeliveryQuery['putType'], toChoice: (delivery: Delivery) => Choice): Step['load'] =>
  async (query, read) =>
    ((await read(call(vodidiStorage[lookUps[query.type].deliveries], { ...query, putType }))) ?? []).map(toChoice);

/** The steps that describe a load, from the car to the product. Each choice narrows the ones after it. */
const steps: Step[] = [
  { name: 'carNo', title: '车牌号', load: ofDeliveries(1, ({ carNo }) => choice(carNo)) },
  { name: 'customerName', title: '客户名称', load: ofDeliveries(2, ({ customerName, customerId }) => choice(customerName, customerId)) },
  { name: 'consignmentNo', title: '托运单号', load: ofDeliveries(3, ({ consignmentNo }) => choice(consignmentNo)) },
  {
    name: 'product',
    title: '货品名称',
    load: async (query, read) =>
      ((await read(call(vodidiStorage[lookUps[query.type].goods], query))) ?? []).map((goods) => ({
        ...goods,
        ...choice(goods.productName, goods.productId),
      })),
  },
];

/** The choices of the entry form. */
export class DeliveryForm {
  /** The choices of each step. They are known once the step before it was chosen. */
  private choices: (Choice[] | undefined)[] = [];

  constructor(
    private type: WeighType,
    private read: Read,
  ) {}

  get fields(): FormField<DeliveryValues>[] {
    return steps.map(({ name, title }, index) => {
      const items = this.choices[index];
      return {
        type: 'picker',
        title,
        name,
        required: true,
        waitsFor: !items && steps[index - 1]?.title,
        disabled: !items?.length,
        attr: { placeholder: items?.length === 0 ? '无' : `请选择${title}`, items },
        empties: steps.slice(index + 1).map((step) => step.name),
        follow: (values) => this.follow(index, values),
      };
    });
  }

  private async load(place: number, { carNo, customerName, consignmentNo }: DeliveryValues): Promise<void> {
    const chosen = { carNo: carNo?.value, customerId: customerName?.value, consignmentNo: consignmentNo?.value };
    // A step does not depend on itself or on what follows.
    const known: Partial<DeliveryQuery> = Object.fromEntries(Object.entries(chosen).slice(0, place));
    this.choices[place] = await steps[place]!.load({ ...known, type: this.type }, this.read);
  }

  /** Offers the cars for a new record, and all choices for an existing one. Resolves with the values of the form. */
  async start(weighing?: Weighing): Promise<DeliveryValues> {
    if (!weighing) {
      await this.load(0, {});
      return {};
    }
    const { carNo, customerId, customerName, consignmentNo, productId, productInfoDTO } = weighing;
    const values: DeliveryValues = {
      carNo: choice(carNo),
      customerName: choice(customerName, customerId),
      consignmentNo: choice(consignmentNo),
      product: { ...productInfoDTO, ...choice(productInfoDTO?.productName, productId) },
    };
    for (const place of steps.keys()) await this.load(place, values);
    // Only the choices tell the product's plan.
    const product = this.choices.at(-1)?.find(({ value }) => String(value) === String(productId));
    return product ? { ...values, product } : values;
  }

  /** Offers the next step, and takes it by itself when there is only one choice. */
  private async follow(place: number, values: DeliveryValues): Promise<DeliveryValues> {
    this.choices = this.choices.slice(0, place + 1);
    const next = steps[place + 1];
    if (!next || !values[steps[place]!.name]?.value) return {};
    await this.load(place + 1, values);
    const [only, ...others] = this.choices[place + 1]!;
    return only && !others.length ? { [next.name]: only } : {};
  }
}

/** The load as the server takes it. */
export function deliveryBody(type: WeighType, { carNo, customerName, consignmentNo, product }: DeliveryValues): DeliveryEntry {
  const { value: productId, planCount, sourceId, planId, inspectionItemId, inspectionId }: Chosen<DeliveredGoods> = product ?? {};
  return {
    type,
    carNo: carNo?.value,
    customerId: customerName?.value,
    customerName: customerName?.label,
    consignmentNo: consignmentNo?.value,
    productId,
    planCount,
    sourceId,
    planId,
    ...(type === 'OUT' && { inspectionItemId, inspectionId }),
  };
}
