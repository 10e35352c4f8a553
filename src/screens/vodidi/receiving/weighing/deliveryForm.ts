import type { Params } from '@/api/endpoint';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { Choice, FormField, FormValues } from '@/components/form/formField';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import type { WeighType } from './weighTabs';
import type { Weighing } from './weights';

interface Step {
  name: 'carNo' | 'customerName' | 'consignmentNo' | 'product';
  title: string;
  load: (query: Params) => Promise<unknown>;
  toChoice: (record: any) => Choice;
}

const choicesOf = (putType: number) => (query: Params) => vodidiStorage.getConnectOrderAddIn({ ...query, putType });

/** What a load is, from the car to the product. Each choice narrows the ones after it. */
const steps: Step[] = [
  { name: 'carNo', title: '车牌号', load: choicesOf(1), toChoice: ({ carNo }) => ({ label: carNo, value: carNo }) },
  {
    name: 'customerName',
    title: '客户名称',
    load: choicesOf(2),
    toChoice: ({ customerName, customerId }) => ({ label: customerName, value: customerId }),
  },
  {
    name: 'consignmentNo',
    title: '托运单号',
    load: choicesOf(3),
    toChoice: ({ consignmentNo }) => ({ label: consignmentNo, value: consignmentNo }),
  },
  {
    name: 'product',
    title: '货品名称',
    load: vodidiStorage.getGoodMessInAdd,
    toChoice: (product) => ({ ...product, label: product.productName, value: product.productId }),
  },
];

/** The choices of the entry form. A change of one clears those after it, and takes the next by itself when there is only one. */
export class DeliveryForm {
  private choices: Choice[][] = steps.map(() => []);

  constructor(
    private type: WeighType,
    private rel: PermissionRecord,
  ) {}

  get fields(): FormField[] {
    return steps.map(({ name, title }, index) => ({
      type: 'picker',
      title,
      name,
      required: true,
      attr: { placeholder: `请选择${title}`, items: this.choices[index], disabled: !this.choices[index]?.length },
    }));
  }

  private async load(place: number, values: FormValues): Promise<void> {
    const { carNo, customerName, consignmentNo } = values;
    const chosen = { carNo: carNo?.value, customerId: customerName?.value, consignmentNo: consignmentNo?.value };
    // A step does not depend on itself or on what follows.
    const known = Object.fromEntries(Object.entries(chosen).slice(0, place));
    const { load, toChoice } = steps[place]!;
    const records = (await load(withRel({ ...known, type: this.type }, this.rel))) as object[] | undefined;
    this.choices[place] = (records ?? []).map(toChoice);
  }

  /** Offers the cars for a new record, and for one that is there all its choices. Resolves with what the form holds. */
  async start(weighing?: Weighing): Promise<FormValues> {
    this.choices = steps.map(() => []);
    if (!weighing) {
      await this.load(0, {});
      return {};
    }
    const { carNo, customerId, customerName, consignmentNo, productId, productInfoDTO } = weighing;
    const values: FormValues = {
      carNo: { label: carNo, value: carNo },
      customerName: { label: customerName, value: customerId },
      consignmentNo: { label: consignmentNo, value: consignmentNo },
      product: { ...productInfoDTO, label: productInfoDTO?.productName, value: productId },
    };
    for (const place of steps.keys()) await this.load(place, values);
    // The product's plan is only known from its choice.
    const product = this.choices.at(-1)?.find(({ value }) => String(value) === String(productId));
    return product ? { ...values, product } : values;
  }

  /** What the form holds after a row was chosen. */
  async choose(name: string, values: FormValues): Promise<FormValues> {
    const place = steps.findIndex((step) => step.name === name);
    const kept = Object.fromEntries(steps.slice(0, place + 1).map((step) => [step.name, values[step.name]]));
    steps.slice(place + 1).forEach((_step, index) => void (this.choices[place + 1 + index] = []));
    if (!values[name]?.value || place === steps.length - 1) return kept;
    await this.load(place + 1, kept);
    const [only, ...others] = this.choices[place + 1]!;
    const next = steps[place + 1]!.name;
    return only && !others.length ? this.choose(next, { ...kept, [next]: only }) : kept;
  }
}

/** The load as the server takes it. */
export function deliveryBody(type: WeighType, { carNo, customerName, consignmentNo, product }: FormValues): Params {
  const { value: productId, planCount, sourceId, planId } = (product ?? {}) as Choice;
  return {
    type,
    carNo: carNo?.value,
    customerId: customerName?.value,
    customerName: customerName?.label,
    consignmentNo: consignmentNo?.value,
    ...{ productId, planCount, sourceId, planId },
  };
}
