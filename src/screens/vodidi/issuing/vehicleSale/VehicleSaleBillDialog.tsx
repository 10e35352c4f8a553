import React from 'react';
import { vodidiSale } from '@/api/vodidiSale';
import { vodidiStorage } from '@/api/vodidiStorage';
import { DismissKeyboard } from '@/components/base/DismissKeyboard';
import type { FormField } from '@/components/form/formField';
import { KtAddBtn } from '@/components/form/KtAddBtn';
import { KtDialog } from '@/components/form/KtDialog';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { choices, select } from '@/components/form/lookup';
import { settleLine } from '@/components/form/settleLine';
import type { PermissionRecords } from '@/components/page/permissions';
import { getDistinctProductName, yuanPer } from '@/core/productTexts';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { partnerName } from '@/vocabulary/partners';
import { addLine, type Bill, billFault, type BillLine, type EnteredProduct, type Parties } from './bill';
import { BillLines } from './BillLines';
import { enterCustomer } from './enterCustomer';
import { countedIn } from './soldGoods';
import { vehicleWarehouses } from './vehicleWarehouses';
import { shownQuantity } from '@/vocabulary/quantities';

interface Props extends Asked<Bill> {
  title: '开单' | '修改';
  bill: Bill;
  rel: PermissionRecords;
}

interface State extends Bill {
  product?: EnteredProduct['product'];
}

const keyOf = ({ customer, warehouse }: Parties): string => `${customer?.value} ${warehouse?.value}`;

/** Enters which goods are sold from a vehicle, and to whom. */
export class VehicleSaleBillDialog extends React.Component<Props, State> {
  override state: State = this.props.bill;
  private parties: KtDialogPageList<Parties> | null = null;
  private goods: KtDialogPageList<EnteredProduct> | null = null;
  /** What brings back the products that were begun for other customers, or from other vehicles. */
  private begun = new Map<string, (() => void) | undefined>();

  /** A bill has one customer and one vehicle, which cannot be changed after the first product. */
  private partyFields(): FormField<Parties>[] {
    const { rel } = this.props;
    const disabled = this.state.lines.length > 0;
    const customers = choices(vodidiSale.getAuthSupplierNew, partnerName, 'relationId', { resourceType: 'NOT_AGENT' });
    return [
      {
        type: 'customSelect',
        title: '客户名称',
        name: 'customer',
        required: true,
        disabled,
        attr: {
          placeholder: disabled ? '-' : '请选择客户名称',
          list: customers,
          searchName: 'shortname',
          showSearchBar: true,
          onAdd: () => enterCustomer(rel.perAddRel),
        },
      },
      {
        type: 'select',
        title: '车辆仓库',
        name: 'warehouse',
        required: true,
        disabled,
        attr: { placeholder: disabled ? '-' : '请选择车辆仓库', list: vehicleWarehouses(), searchName: 'warehouseName' },
      },
    ];
  }

  private goodsFields(): FormField<EnteredProduct>[] {
    const { parties, product } = this.state;
    const isReady = Boolean(parties.customer?.value && parties.warehouse?.value);
    const stock = choices(vodidiStorage.stockProductByCompanyIdAndSourceProductId, getDistinctProductName, 'productId', () => ({
      vehicleWarehouseId: this.state.parties.warehouse?.value,
    }));
    const products = select('商品信息', 'product', 'productName', stock);
    const placeholder = isReady ? '请选择商品信息' : '请先选择客户和车辆仓库';
    return [
      { ...products, required: true, disabled: !isReady, attr: { ...products.attr, placeholder }, empties: ['orderNum', 'price'] },
      {
        type: 'input',
        title: '销售量',
        name: 'orderNum',
        required: true,
        number: 'byScreen',
        disabled: this.isSoldOut,
        attr: {
          placeholder: product ? `不能超出库存量:${shownQuantity(product.stock)}` : '请填写销售量',
          suffix: product ? countedIn(product) : '',
        },
      },
      {
        type: 'input',
        title: '单价',
        name: 'price',
        required: true,
        number: 'byScreen',
        attr: { suffix: yuanPer(product && countedIn(product)) },
      },
    ];
  }

  /** Forgets the chosen product: other goods are offered to another customer, or from another vehicle. Whoever comes back finds it again. */
  private changeParties = ({ itemValues }: FormChange<Parties>): void => {
    const { parties, product } = this.state;
    const bringBack = product && this.goods?.keep();
    this.begun.set(keyOf(parties), bringBack && (() => this.setState({ product }, bringBack)));
    if (product) this.goods?.replace();
    this.setState({ parties: itemValues, product: undefined }, this.begun.get(keyOf(itemValues)));
  };

  private changeGoods = ({ item, itemValues }: FormChange<EnteredProduct>): void => {
    if (item.name === 'product') this.setState({ product: itemValues.product });
  };

  private add = (entered: EnteredProduct, done?: () => void): void => {
    try {
      const { lines, fault } = addLine(this.state.lines, entered, this.state.parties.warehouse);
      this.setState({ lines });
      if (fault) throw fault;
      this.goods?.replace();
      this.setState({ product: undefined }, done);
    } catch (fault) {
      unit.Toast.show(fault);
    }
  };

  private hand = (): void => {
    const { parties, lines } = this.state;
    const fault = billFault({ parties, lines });
    if (fault) unit.Toast.show(fault);
    else this.props.onSubmit({ parties, lines });
  };

  /** A product that is sold out takes no quantity, so it cannot be part of the bill. */
  private get isSoldOut(): boolean {
    const { product } = this.state;
    return product !== undefined && !(Number(product.stock) > 0);
  }

  private submit = (): void =>
    this.parties?.onSubmit(() => {
      const add = (): void => this.goods?.onSubmit((entered) => this.add(entered, this.hand));
      if (this.isSoldOut) this.hand();
      else settleLine(this.goods, !this.state.lines.length, add, this.hand);
    });

  private changeLines = (lines: BillLine[]): void => this.setState({ lines });

  override render(): React.ReactNode {
    const { title, close, bill } = this.props;
    const { lines } = this.state;
    return (
      <KtDialog title={title} holds={() => !unit.isEqual(lines, bill.lines)} close={close} onSubmit={this.submit}>
        <KtDialogPageList<Parties>
          ref={(list) => void (this.parties = list)}
          list={this.partyFields()}
          itemValue={bill.parties}
          onChange={this.changeParties}
        />
        <KtDialogPageList<EnteredProduct> ref={(list) => void (this.goods = list)} list={this.goodsFields()} onChange={this.changeGoods} />
        <KtAddBtn onPress={() => this.goods?.onSubmit((entered) => this.add(entered))} />
        {lines.length > 0 && (
          <DismissKeyboard>
            <BillLines lines={lines} onChange={this.changeLines} />
          </DismissKeyboard>
        )}
      </KtDialog>
    );
  }
}
