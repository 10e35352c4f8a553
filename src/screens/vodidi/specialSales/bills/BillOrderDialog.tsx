import React from 'react';
import { StyleSheet, Text } from 'react-native';
import type { BillOrder, BillOrderEntry } from '@/api/records/specialSales/billOrders';
import { QuantityLines } from '@/components/business/QuantityLines';
import { KtProductListBottomOrder } from '@/components/card/KtProductListBottom';
import { KtTextList } from '@/components/card/KtTextList';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { choiceField } from '@/components/form/lookup';
import { knownPriceDecimals } from '@/components/page/companySettings';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { askFor, type Asked, form } from '@/documents/ask';
import { saleSide } from '@/orders/entry/saleSide';
import { optionalRemarks } from '@/orders/terms/entryRows';
import type { Partner } from '@/orders/goods/orderRecords';
import type { ProductEntry } from '../../saleProjects/kit/productLine';
import { ProductLineForm } from '../../saleProjects/kit/ProductLineForm';
import { addEntry, type EnteredLine, entryFault, goodsOf, lineFault, priceText, toEntered, toSent, totalOf } from './billLines';

interface Props extends Asked<BillOrderEntry> {
  /** The order that is changed. Its customer stays. */
  order?: BillOrder;
  /** The page's permission to search. */
  rel: PermissionRecord;
}

interface Header {
  customer?: Partner;
}

interface State {
  customer?: Partner;
  lines: EnteredLine[];
  remarks: string;
}

const customerOf = ({ purchaseName, purchaseId, purchaseEnterpriseId, connectionFlag, zezevaFlag }: BillOrder): Partner => ({
  label: purchaseName || '-',
  value: purchaseEnterpriseId,
  companyId: purchaseEnterpriseId,
  relationId: purchaseId,
  connectionFlag,
  zezevaFlag,
});

/** Asks which products a customer buys, and at which prices. */
export class BillOrderDialog extends React.Component<Props, State> {
  override state: State = {
    customer: this.props.order && customerOf(this.props.order),
    lines: (this.props.order?.merchandiseList ?? []).map(toEntered),
    remarks: this.props.order?.orderRemarks ?? '',
  };
  private given = [this.state.lines, this.state.remarks];
  private side = saleSide((body) => withRel(body, this.props.rel));
  private header: KtDialogPageList<Header> | null = null;
  private lineForm: ProductLineForm | null = null;

  /** The customer cannot be changed while there are lines, since their prices are for that customer. */
  private headerFields(): FormField<Header>[] {
    const disabled = Boolean(this.props.order) || this.state.lines.length > 0;
    const customers = choiceField('客户名称', 'customer', 'shortname', this.side.partners, { placeholder: '请选择客户名称' });
    return [{ ...customers, required: true, disabled }];
  }

  /** A line that was begun is for this customer alone. */
  private changeHeader = ({ itemValues: { customer } }: FormChange<Header>): void => {
    this.lineForm?.leave(this.state.customer?.companyId);
    this.setState({ customer }, () => this.lineForm?.resume(customer?.companyId));
  };

  private add = async (entry: ProductEntry): Promise<boolean> => {
    const fault = entryFault(entry, knownPriceDecimals());
    if (fault) unit.Toast.show(fault);
    else await new Promise<void>((done) => this.setState(({ lines }) => ({ lines: addEntry(lines, entry) }), done));
    return !fault;
  };

  /** Takes over changed lines. A line with a faulty quantity stays as it was. */
  private changeLines = (changed: EnteredLine[]): void => {
    const { lines } = this.state;
    const wrong = changed.find((line) => !lines.includes(line) && lineFault(line));
    if (wrong) unit.Toast.show(lineFault(wrong));
    this.setState({ lines: changed.map((line, index) => (line === wrong ? { ...lines[index]! } : line)) });
  };

  private askRemarks = (): void =>
    void askFor(form('备注', optionalRemarks, { remarks: this.state.remarks }), ({ remarks }) =>
      this.setState({ remarks: String(remarks?.value ?? '') }),
    );

  private hand(): void {
    const { order } = this.props;
    const { customer = {}, lines, remarks } = this.state;
    if (!lines.length) {
      unit.Toast.show('请添加商品后提交');
      return;
    }
    this.props.onSubmit({
      businessType: 'Order_Sales',
      purchaseEnterpriseId: customer.companyId,
      purchaseId: customer.relationId,
      purchaseName: order ? order.purchaseName : customer.label,
      connectionFlag: customer.connectionFlag ?? 'no_connect',
      zezevaFlag: customer.zezevaFlag,
      managementType: 'SALES',
      merchandiseList: lines.map(toSent),
      orderRemarks: remarks,
    });
  }

  /** Submits the bill. A product that was entered and not added yet is added first. */
  private submit = (): void => this.header?.onSubmit(() => void this.lineForm?.settle().then((isSettled) => isSettled && this.hand()));

  override render(): React.ReactNode {
    const { order, rel, close } = this.props;
    const { customer, lines, remarks } = this.state;
    return (
      <KtDialog
        title={order ? '修改' : '新增'}
        holds={() => !unit.isEqual([lines, remarks], this.given)}
        close={close}
        onSubmit={this.submit}
      >
        <KtDialogPageList<Header>
          ref={(list) => void (this.header = list)}
          list={this.headerFields()}
          itemValue={{ customer }}
          onChange={this.changeHeader}
        />
        <ProductLineForm
          ref={(entry) => void (this.lineForm = entry)}
          products={customer?.companyId ? this.side.products(customer, {}) : undefined}
          refusal={customer?.companyId ? undefined : '请先选择客户名称'}
          packings={(product) => this.side.packings(customer!, product)}
          lastPrice={(product) => this.side.lastPrice(customer!, product)}
          isStocked
          lines={[]}
          rel={rel}
          onAdd={this.add}
        />
        {lines.length > 0 && (
          <>
            <QuantityLines
              lines={lines}
              show={goodsOf}
              noun="下单量"
              unitOf={({ unitName }) => unitName ?? ''}
              renderAbove={(line) => <Text style={styles.price}>{priceText(line)}</Text>}
              faultOf={lineFault}
              onChange={this.changeLines}
            />
            <KtProductListBottomOrder title="总额" total={totalOf(lines)} />
          </>
        )}
        <KtTextList
          title="订单信息"
          list={[{ label: '备注', value: remarks || '添加', edit: true, onPress: this.askRemarks }]}
          style={styles.more}
        />
      </KtDialog>
    );
  }
}

const styles = StyleSheet.create({ price: { fontSize: 14, color: role.ink }, more: { marginTop: 8 } });
