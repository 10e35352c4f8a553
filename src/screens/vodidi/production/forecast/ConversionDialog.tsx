import React from 'react';
import { account } from '@/api/account';
import { product as productApi } from '@/api/product';
import type { Forecast, ForecastConversion } from '@/api/records/production/forecasts';
import { vodidiOrder } from '@/api/vodidiOrder';
import { vodidiSale } from '@/api/vodidiSale';
import { PaymentTermsForm } from '@/components/business/PaymentTermsForm';
import { textChoice } from '@/components/form/entries';
import type { FormField, GivenValues } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { telling } from '@/components/form/LinesForm';
import { choiceField, choices } from '@/components/form/lookup';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { getBaseUnitName, yuanPer } from '@/core/productTexts';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { ReadLeft } from '@/documents/changes';
import { numberField, packingField } from '@/orders/entry/entryFields';
import { noOffer } from '@/orders/entry/productOffer';
import { chosenPackings, onlyPacking, packingChoices } from '@/orders/goods/packing';
import { partnerName } from '@/vocabulary/partners';
import { repack, unitNameOf, unitsOf } from '../../saleProjects/kit/productLine';
import { UnitChoice } from '../../saleProjects/kit/UnitChoice';
import {
  conversionBody,
  type ConversionSums,
  conversionTerms,
  type ConversionValues,
  EntryFault,
  isComplete,
  noSums,
  type ServingWarehouse,
  sumsOf,
  type WarehouseOffer,
} from './conversion';

interface Props extends Asked<ForecastConversion> {
  forecast: Forecast;
  /** Reads the forecast again, since colleagues may have ordered a part of it. */
  readForecast: () => Promise<Forecast>;
  /** The number of decimals in prices. */
  decimals: number;
  /** The page's permission to search. */
  rel: PermissionRecord;
}

interface State {
  /** As it was read last. */
  forecast: Forecast;
  /** Undefined until a warehouse is chosen and has answered. Null if it doesn't have the product. */
  offer?: WarehouseOffer | null;
  sums: ConversionSums;
}

/** The rows that are entered for one warehouse. */
const ofWarehouse: (keyof ConversionValues)[] = ['price', 'packageName', 'unitName', 'orderNum', 'demandDeliveryTime'];

/** Makes an order of a customer from a part of the forecast. */
export class ConversionDialog extends React.Component<Props, State> {
  override state: State = { forecast: this.props.forecast, sums: noSums };
  private form: KtDialogPageList<ConversionValues> | null = null;
  private terms: PaymentTermsForm | null = null;
  /** The fault for which a row was emptied last. */
  private fault?: EntryFault;

  private get values(): ConversionValues {
    return this.form?.values ?? {};
  }

  // Choices

  /** The warehouses that serve the customer. */
  private warehouses = async (): Promise<ServingWarehouse[]> => {
    const query = { purchaseEnterpriseId: this.values.customer?.value, orderType: 'SALE', auditStatus: 'Already_Ratify' };
    const { limitFlag, storageWarehouseList } = (await account.downLimit(withRel(query, this.props.rel))) ?? {};
    const elsewhere = (storageWarehouseList ?? []).map(({ warehouseId, warehouseName }): ServingWarehouse => ({
      label: warehouseName,
      value: String(warehouseId),
      warehouseType: 'DIFFERENT_WAREHOUSE',
    }));
    const own: ServingWarehouse = { label: '本仓', value: '0', warehouseType: 'LOCAL_WAREHOUSE' };
    return limitFlag === 'LIMIT_NO' ? [own, ...elsewhere] : elsewhere;
  };

  /** Reads the price and the packings of the product in the chosen warehouse. */
  private followWarehouse = async (held: ConversionValues): Promise<GivenValues<ConversionValues> | undefined> => {
    const { rel, forecast } = this.props;
    const { customer = {}, warehouse } = held;
    const { productId, unitName, unitType } = forecast;
    this.setState({ offer: undefined, sums: noSums });
    if (!warehouse) return undefined;
    const { companyId: purchaserId, connectionFlag, zezevaFlag } = customer;
    const place = { warehouseType: warehouse.warehouseType, warehouseId: warehouse.value };
    const asked = { orderType: 'Sale', purchaserId, connectionFlag } as const;
    const goods = await productApi.getAutonomousOrderProduct(withRel({ ...place, ...asked }, rel));
    const offered = goods?.find((each) => String(each.productId) === String(productId));
    if (!offered) {
      this.setState({ offer: null });
      return undefined;
    }
    const units = await productApi.batchGetFreedomProductUnit(withRel({ ...asked, productIds: [productId], zezevaFlag }, rel));
    const packings = packingChoices(units?.[String(productId)]);
    // Whoever comes back from another warehouse finds the packing and the unit that they had chosen here.
    const chain = held.packageName ? chosenPackings(packings, held.packageName.value) : onlyPacking(packings);
    const product = { productId, unitType, baseUnitName: unitName ?? '' };
    const offer = { ...noOffer, product, makeUpPrice: offered.makeUpPrice ?? 0, packings, chain, unitName: held.unitName?.value };
    this.setState({ offer }, this.count);
    return { packageName: chain.length ? chain : undefined };
  };

  /** Proposes the last price that the customer has paid. */
  private proposePrice = async ({ customer = {}, warehouse }: ConversionValues) => {
    const { rel, forecast } = this.props;
    const { productId } = forecast;
    if (!warehouse) return undefined;
    const asked = { productIds: [productId], orderType: 'Sale' as const, connectionFlag: customer.connectionFlag };
    const orderCategory = 'OrderCategory_Autonomous_Pricing_Order';
    const prices = await vodidiOrder.batchQueryProductLaseDealPrice(withRel({ ...asked, customerId: customer.value, orderCategory }, rel));
    return { price: String(prices?.[String(productId)] ?? '') };
  };

  // Entries

  private change = ({ item }: FormChange<ConversionValues>): void => {
    const { offer } = this.state;
    if (item.name === 'packageName' && offer) {
      const packed = repack(offer, item.packageName?.value);
      if (!packed.unitName) this.form?.clear(['orderNum']);
      this.changeOffer(packed);
    } else if (item.name !== 'customer' && item.name !== 'warehouse') this.count();
  };

  private changeOffer(changed: Partial<WarehouseOffer>): void {
    this.form?.set({ unitName: changed.unitName && textChoice(changed.unitName) });
    this.setState(({ offer }) => ({ offer: offer && { ...offer, ...changed } }), this.count);
  }

  /** Calculates the sums. False if an entry is wrong, and had to be emptied. */
  private count = (): boolean => {
    const { forecast, offer } = this.state;
    if (!offer) return true;
    try {
      this.setState({ sums: sumsOf(forecast, this.values, offer, this.props.decimals) });
      return true;
    } catch (fault) {
      if (!(fault instanceof EntryFault)) throw fault;
      unit.Toast.show(fault.text);
      this.fault = fault;
      this.form?.clear([fault.row]);
      this.setState({ sums: noSums });
      return false;
    }
  };

  private submit = (): void =>
    this.form?.onSubmit((values) => {
      const { forecast, onSubmit } = this.props;
      const { offer } = this.state;
      if (!this.count()) return;
      const { fault } = this;
      this.fault = undefined;
      telling(() => {
        if (!offer) throw '该仓库无此产品';
        // Pressing the button has ended the entry, which was then emptied. The user still has to read why.
        if (fault && !values[fault.row]?.value) throw fault.text;
        if (!isComplete(values, offer)) throw '请将选择数据填写完整';
        const { values: terms, instalments } = this.terms!.read();
        onSubmit(conversionBody(forecast, values, offer, conversionTerms(terms, instalments)));
      });
    });

  // Drawing

  private get fields(): FormField<ConversionValues>[] {
    const { forecast, offer, sums } = this.state;
    const { warehouse } = this.values;
    const customers = choices(vodidiSale.getCompanyInfoAll, partnerName, ({ companyId }) => String(companyId));
    const left = unit.math.subtract(Number(forecast.number) || 0, Number(forecast.convertNumber) || 0);
    const shown = (title: string, name: string, value: string): FormField<any> => ({ type: 'text', title, name, value, disabled: true });
    const rows: FormField<ConversionValues>[] = [
      {
        ...choiceField('客户名称', 'customer', 'condition', customers),
        required: true,
        propose: async ({ customer: chosen }) => chosen?.value && { warehouse: (await this.warehouses())[0] },
      },
      {
        type: 'select',
        title: '仓库',
        name: 'warehouse',
        required: true,
        within: { row: 'customer', as: 'customer' },
        empties: ofWarehouse,
        follow: this.followWarehouse,
        propose: this.proposePrice,
        attr: {
          list: async () => ({ itemList: await this.warehouses() }),
          showSearchBar: false,
          emptyText: '没有可供货的仓库',
          refusal: () => (this.values.customer?.value ? undefined : '请选择客户名称'),
        },
      },
      shown('产品信息', 'productName', forecast.productName ?? '-'),
      shown('剩余数量', 'left', `${left}${forecast.unitName ?? ''}`),
    ];
    if (!offer) return offer === null ? [...rows, shown('提示', 'hint', '该仓库无此产品')] : rows;
    const renderUnit = (): React.ReactNode => (
      <UnitChoice units={unitsOf(offer)} unitName={unitNameOf(offer)} onChoose={(unitName) => this.changeOffer({ unitName })} />
    );
    const marked = { required: false, isMarked: true };
    const packing = packingField(offer);
    return [
      ...rows,
      { ...numberField('单价', 'price', yuanPer(getBaseUnitName(offer.product))), ...marked },
      { ...packing, unitFor: undefined, required: false, isMarked: packing.required, attr: { ...packing.attr, changeOnSelect: false } },
      { type: 'input', title: '下单量', name: 'orderNum', isMarked: true, number: 'byScreen', attr: { suffix: renderUnit } },
      { type: 'date', title: '需求交期', name: 'demandDeliveryTime', attr: { placeholder: '请选择需求交期', minDate: new Date() } },
      shown('订单金额', 'sum', sums.price),
      ...(warehouse?.warehouseType === 'DIFFERENT_WAREHOUSE' ? [shown('加价金额', 'markup', sums.makePrice)] : []),
    ];
  }

  override render(): React.ReactNode {
    return (
      <KtDialog title="转订单" holds={false} close={this.props.close} onSubmit={this.submit}>
        <ReadLeft
          read={this.props.readForecast}
          onRead={(now) => this.setState(({ forecast }) => ({ forecast: { ...forecast, ...now } }))}
        />
        <KtDialogPageList<ConversionValues> ref={(form) => void (this.form = form)} list={this.fields} onChange={this.change} />
        <PaymentTermsForm
          ref={(terms) => void (this.terms = terms)}
          item={{ discountPrice: this.state.sums.total }}
          maxPayCount={5}
          firstPayCount={5}
        />
      </KtDialog>
    );
  }
}
