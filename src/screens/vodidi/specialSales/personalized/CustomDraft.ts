import type { EnteredTerms } from '@/components/business/paymentTerms';
import type {
  CustomClass,
  CustomLine,
  CustomOrder,
  CustomOrderEntry,
  CustomType,
  MaterialFeature,
  SizeName,
} from '@/api/records/specialSales/customOrders';
import { call } from '@/api/endpoint';
import type { Order, PaymentTerms } from '@/api/records/ordering/orders';
import { product } from '@/api/product';
import { vodidiSale } from '@/api/vodidiSale';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { readPage } from '@/components/list/readPage';
import { withRel } from '@/components/page/permissions';
import { appStore } from '@/core/store/appStore';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import type { Page } from '@/documents/operation';
import { getPayTerm, toPayTerm, warehouseOf } from '@/vocabulary/orders';
import { downLimit } from '@/orders/entry/lookups';
import type { Warehouse } from '@/orders/entry/orderSide';
import { partnerOfOrder, warehouseOfOrder } from '@/orders/entry/partnerOfOrder';
import { instalmentsOf, instalmentTerms } from '@/orders/goods/instalments';
import type { Partner } from '@/orders/goods/orderRecords';
import { priceFault, orderQuantityFault } from '@/orders/goods/quantityChecks';
import { planFault, termCode, termsBody } from '@/orders/terms/paymentTerms';
import { sizeFault, sizesOf } from './sizes';

/** The values of the form. */
export interface CustomValues extends Partial<Record<SizeName, Choice>> {
  customer?: Partner;
  warehouse?: Warehouse;
  className?: Chosen<CustomClass>;
  customTypeName?: Chosen<CustomType>;
  stardName?: Choice;
  modelName?: Choice;
  customMateriaName?: Choice;
  colorName?: Choice;
  price?: Choice;
  orderNum?: Choice;
  demandDeliveryTime?: Choice;
}

export type Figures = Pick<CustomValues, 'price' | 'orderNum'>;

/** A raw material with the choices for it. */
export interface Material extends MaterialFeature {
  options: Choice[];
}

const isSameFeature = (one: MaterialFeature, other: MaterialFeature): boolean =>
  (['productId', 'attrId', 'featureId'] as const).every((name) => isSame(one[name], other[name]));

const textOf = (entry?: Choice): string => String(entry?.value ?? '');

interface Agreed {
  terms: PaymentTerms;
  /** The amount for which the instalments were agreed on. */
  planned: number;
}

/** An order for one custom-made product, while it is being entered. If a method rejects, the reason is a text for the user. */
export class CustomDraft {
  values: CustomValues = {};
  warehouses: Warehouse[] = [];
  materials: Material[] = [];
  /** The raw materials that were chosen, by the types of the product. */
  private chosen = new Map<string, MaterialFeature[]>();
  /** The terms of payment: those agreed with the customer, unless others are entered for this order. */
  terms: PaymentTerms = {};
  private planned = 0;
  /** What was entered with each customer, by their ids. */
  private agreed = new Map<unknown, Agreed>();
  /** Why the agreed terms could not be read. */
  termsFault = '';
  deposit = '';
  tax = 0;
  /** The values for which the tax was last asked. */
  private taxQuestion?: CustomValues;
  priceDecimals = 4;

  constructor(
    private page: Page,
    /** The existing order that is being changed. */
    readonly before?: CustomOrder,
  ) {}

  get type(): CustomType | undefined {
    return this.values.customTypeName;
  }

  /** Price times quantity, exactly. A text that is no number counts as 0. */
  get amount(): number {
    const { price, orderNum } = this.values;
    return unit.math.multiply(Number(price?.value) || 0, Number(orderNum?.value) || 0);
  }

  get termsLabel(): string {
    return getPayTerm(this.terms.payTerm);
  }

  /** The order as the dialog for its terms takes it. */
  get priced(): Order {
    const { payTerm, ...terms } = this.terms;
    const { orderId, orderNo, createDate } = this.before ?? {};
    const term = toPayTerm(payTerm);
    return { ...({ orderId, orderNo, createDate } as Order), ...(terms as Order), payTerm: term, orderDealTotalPrice: this.amount };
  }

  // The customer

  /** Changes the customer, whose warehouses and terms replace those of the last one. */
  async changeCustomer(customer: Partner): Promise<void> {
    Object.assign(this, { warehouses: [], terms: {}, termsFault: '' });
    this.values = { ...this.values, customer, warehouse: undefined };
    if (!customer.companyId) return;
    const [warehouses, terms] = await Promise.allSettled([this.findWarehouses(customer), this.findTerms(customer)]);
    if (this.values.customer !== customer) return;
    if (warehouses.status === 'fulfilled') {
      this.warehouses = warehouses.value;
      this.values = { ...this.values, warehouse: this.warehouses[0] };
    }
    if (terms.status === 'fulfilled') ({ terms: this.terms, planned: this.planned } = terms.value);
    else this.termsFault = String(terms.reason);
    const failed = [warehouses, terms].find((answer) => answer.status === 'rejected');
    if (failed) throw failed.reason;
  }

  private findWarehouses = ({ companyId }: Partner): Promise<Warehouse[]> =>
    downLimit(withRel({ supplierEnterpriseId: companyId, orderType: 'SALE' }, this.page.permissions.perSearchRel));

  private async findTerms({ companyId }: Partner): Promise<Agreed> {
    const agreed = this.agreed.get(companyId);
    if (agreed) return agreed;
    const supplierCompanyId = appStore.getState().account.userInfo.cid ?? '';
    const asked = { customerEnterpriseId: companyId, supplierCompanyId, source: 'Sale' } as const;
    const kinds = await this.page.read(call(vodidiSale.payKindSearchByCondition, asked));
    return { terms: { payTerm: kinds?.at(-1)?.codeListId }, planned: 0 };
  }

  // The product

  /** Reads the choices for the raw materials of a type. What was chosen for it before comes back. */
  async changeType(type: Chosen<CustomType> | undefined): Promise<void> {
    this.values = { ...this.values, customTypeName: type };
    this.materials = [];
    const features = type?.materialFeatureDTOList ?? [];
    if (!features.length) return;
    const found = (await this.page.read(call(product.getProductSpecifiedAttr, { customFeatureList: features }))) ?? [];
    if (this.values.customTypeName !== type) return;
    const chosen = this.chosen.get(String(type?.customTypeId)) ?? [];
    this.materials = found.map(({ attrList, ...material }) => {
      const { attrValueId, attrName } = chosen.find((other) => isSameFeature(other, material)) ?? {};
      return {
        ...material,
        attrValueId,
        attrName,
        productName: features.find((feature) => isSameFeature(feature, material))?.productName,
        options: (attrList ?? []).map((option) => ({ label: option.attrName ?? '', value: option.attrValueId })),
      };
    });
  }

  /** Whether a raw material is still to be chosen. Some materials have no choices. */
  get lacksMaterials(): boolean {
    return this.materials.some(({ options, attrValueId }) => options.length > 0 && attrValueId === undefined);
  }

  get hasMaterials(): boolean {
    return this.materials.some(({ attrValueId }) => attrValueId !== undefined);
  }

  chooseMaterials(chosen: (Choice | undefined)[]): void {
    this.materials = this.materials.map((material, index) => {
      const { value: attrValueId, label: attrName } = chosen[index] ?? {};
      return { ...material, attrValueId, attrName };
    });
    this.chosen.set(String(this.type?.customTypeId), this.materials);
  }

  // The price

  enter(values: CustomValues): void {
    this.values = { ...this.values, ...values };
  }

  /** Takes the price and quantity of another product. Its tax is asked for next. */
  changeFigures(figures: Figures): void {
    this.enter(figures);
    this.taxQuestion = undefined;
    this.tax = 0;
  }

  /** Asks the server for the tax. If that fails, the last one stays. */
  async findTax(): Promise<void> {
    const { values } = this;
    this.taxQuestion = values;
    const { className, stardName, modelName, colorName, customMateriaName, customer, price, orderNum } = values;
    const answer = await this.page
      .read(
        call(product.saleQueryTaxRateByProduct, {
          classId: className?.value,
          className: className?.label,
          stardName: textOf(stardName),
          modelName: textOf(modelName),
          colorName: colorName?.label,
          materialName: customMateriaName?.label,
          ...this.sizes,
          relationId: customer?.relationId,
          unitPrice: textOf(price),
          businessQuantity: textOf(orderNum),
        }),
      )
      // oxlint-disable-next-line local/unknown-is-not-none -- the last tax stays.
      .catch(() => ({ taxRate: this.tax }));
    if (this.taxQuestion === values) this.tax = answer?.taxRate ?? 0;
  }

  defineTerms(entered: EnteredTerms): void {
    this.terms = termsBody(this.priced, entered, instalmentTerms).paymentTerms;
    this.planned = this.amount;
    this.agreed.set(this.values.customer?.companyId, { terms: this.terms, planned: this.planned });
  }

  private get sizes(): Pick<CustomLine, SizeName> {
    return Object.fromEntries(sizesOf(this.type).map(({ name }) => [name, textOf(this.values[name])]));
  }

  // Changing and saving

  /** Fills in an existing order. It keeps its own terms, whatever is agreed with the customer now. */
  async takeUp(): Promise<void> {
    const { before = {} } = this;
    const [line, ...others] = before.orderMerchandiseDTO ?? [];
    if (!line) throw '没有读到订单的商品，请刷新后重试';
    // The form has room for one product only, so the others would be lost.
    if (others.length) throw '该订单有多个商品，请到电脑端修改！';
    const customer = partnerOfOrder(before, 'Sale');
    const { classId, className, customTypeId, customTypeName, colorId, customMateriaId, materialFeatureDTOList } = line;
    const asked = { classId, typeCondition: customTypeName ?? '', currentPage: 1, pageSize: 20 };
    const [warehouses, types] = await Promise.all([
      this.findWarehouses(customer),
      this.page.read(call(product.pageQueryCustomClassTypeByOrder, asked)),
    ]);
    const type = readPage<CustomType>(types).rows.find((each) => isSame(each.customTypeId, customTypeId)) ?? line;
    const entry = (value: unknown): Choice | undefined => (value ? { label: String(value), value } : undefined);
    this.warehouses = warehouses;
    this.values = {
      customer,
      warehouse: warehouseOfOrder(before),
      className: { classId, unitType: line.unitType, label: className ?? '', value: classId },
      stardName: entry(line.stardName),
      modelName: entry(line.modelName),
      ...(line.customMateriaName && { customMateriaName: { label: line.customMateriaName, value: customMateriaId } }),
      ...(line.colorName && { colorName: { label: line.colorName, value: colorId } }),
      ...Object.fromEntries(sizesOf(type as CustomType).map(({ name }) => [name, entry(line[name])])),
      price: entry(line.unitPrice),
      orderNum: entry(line.businessQuantity),
      demandDeliveryTime: line.demandDeliveryTime ? entry(unit.formatDate(line.demandDeliveryTime, 'YYYY-MM-DD')) : undefined,
    };
    const { payTerm, maxPayDayAfterReceipt } = before;
    this.terms = { payTerm, maxPayDayAfterReceipt, ...instalmentTerms(instalmentsOf(before)) };
    this.planned = planFault(before as Order) ? 0 : this.amount;
    this.deposit = Number(before.earnestMoney) ? String(before.earnestMoney) : '';
    this.tax = Number(before.tax) || 0;
    const chosenType = { ...(type as CustomType), label: customTypeName ?? '', value: customTypeId };
    this.chosen.set(String(customTypeId), materialFeatureDTOList ?? []);
    await this.changeType(chosenType);
  }

  /** The first fault that keeps the order from being saved. */
  fault(): string | undefined {
    const { values, terms, termsFault, type } = this;
    if (termsFault) return termsFault;
    const term = toPayTerm(terms.payTerm);
    if (!term || term === 'UnKnown') return '请设置付款条件!';
    return (
      priceFault(textOf(values.price), this.priceDecimals) ??
      orderQuantityFault(textOf(values.orderNum), values.className?.unitType, '数量') ??
      sizesOf(type)
        .map((size) => sizeFault(size, textOf(values[size.name])))
        .find(Boolean) ??
      (this.lacksMaterials ? '请设置关键原料信息' : undefined) ??
      (term === 'Installment' && (!terms.firstPayTime || this.planned !== this.amount) ? '请先定义完整的付款条件' : undefined)
    );
  }

  /** The order as it is sent. Throws its first fault. */
  body(): CustomOrderEntry {
    const fault = this.fault();
    if (fault) throw fault;
    const { values, before, materials } = this;
    const { customer, warehouse, className, customTypeName, customMateriaName, colorName, demandDeliveryTime: day } = values;
    const { payTerm, ...terms } = this.terms;
    const [made] = before?.orderMerchandiseDTO ?? [];
    const line: CustomLine = {
      // An existing line keeps its id.
      ...(made && { id: made.id, itemId: made.itemId }),
      classId: className?.value,
      className: className?.label,
      customTypeId: customTypeName?.value,
      customTypeName: customTypeName?.label,
      sizeType: customTypeName?.sizeType,
      stardName: textOf(values.stardName),
      modelName: textOf(values.modelName),
      customMateriaId: customMateriaName?.value,
      customMateriaName: customMateriaName?.label,
      colorId: colorName?.value,
      colorName: colorName?.label,
      ...this.sizes,
      materialFeatureDTOList: materials.map(({ options: _options, ...material }) => material),
      unitPrice: textOf(values.price),
      orderQuantity: textOf(values.orderNum),
      demandDeliveryTime: day?.value ? `${unit.formatDate(day.value, 'YYYY-MM-DD')} 00:00:00` : null,
      ...warehouseOf(warehouse),
    };
    return {
      // These fields are for those who buy the order in: its project, and the place where it is installed.
      ...(before && {
        orderId: before.orderId,
        orderNo: before.orderNo,
        itemNumber: before.itemNumber,
        customizeInstallAddressDTO: before.customizeInstallAddressDTO,
      }),
      customerId: customer?.relationId,
      orderCategory: 'CUSTOM_SALE_MADE_ORDER',
      ...(!before && { customOrderType: 'UnStoreCustomers' }),
      paymentTerms: { payTerm: termCode(payTerm), ...terms },
      earnestMoney: this.deposit,
      orderMerchandiseDTO: [line],
    };
  }
}
