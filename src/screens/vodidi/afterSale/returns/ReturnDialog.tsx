import React from 'react';
import { StyleSheet } from 'react-native';
import { QuantityLines } from '@/components/business/QuantityLines';
import type { FormField } from '@/components/form/formField';
import { type FormChange, type GivenValues, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { type Entered, LinesDialog } from '@/components/form/LinesDialog';
import { knownPriceDecimals } from '@/components/page/companySettings';
import type { PermissionRecord } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { deliveredProducts, type Invoices, isCertified, isComing, orderField, partnerField, type PriceChoice } from '../returnable/lookups';
import { type ReasonForm, reasonFields } from '../returnable/reason';
import { excessFault } from '../returnable/returnLines';
import {
  addReturned,
  type EnteredLine,
  type EnteredReturn,
  type GivenReturn,
  invoiceOf,
  invoicesOf,
  isInvoiced,
  type LineForm,
  pricesOf,
  type ReturnHead,
  returnRule,
} from './returnEntry';
import { LinePrice, returnedProduct } from './returnItems';
import type { ReturnSide } from './returnSides';

interface Props extends Asked<EnteredReturn> {
  side: ReturnSide;
  /** A return that is changed. */
  given?: GivenReturn;
  /** The page's permission to search. */
  rel: PermissionRecord;
}

type Fill = (values: GivenValues<ReturnHead>) => void;

const isCut = ({ returnMethod }: ReturnHead): boolean => returnMethod?.value === 'Cut_Account_Return_Of_Goods';

const none: Invoices = { statuses: [], numbers: [] };

interface State {
  /** Those of the order. Nothing while they are being read: what may go back depends on them. */
  invoices?: Invoices;
  prices: PriceChoice[];
}

/** Goods that go back: whose, from which order, and how much of each at which price. */
export class ReturnDialog extends React.Component<Props, State> {
  override state: State = { invoices: this.props.given?.invoices ?? none, prices: [] };
  private reason: KtDialogPageList<ReasonForm> | null = null;
  /** The last order and product that were asked about: only answers about these count. */
  private asked: { head?: ReturnHead; product?: LineForm['product'] } = {};

  private headFields = ({ head, lines }: Entered<ReturnHead, EnteredLine>): FormField<ReturnHead>[] => {
    const { side, rel } = this.props;
    const { statuses, numbers } = this.state.invoices ?? none;
    const isSettled = lines.length > 0;
    // With one number there is nothing to choose as long as part of the order has no invoice.
    const hasNumbers = isCertified(head.invoiceStatus) && numbers.length > (statuses.length > 1 ? 1 : 0);
    const fields: FormField<ReturnHead>[] = [
      { ...partnerField(side, 'customer', rel), required: true, disabled: isSettled },
      {
        ...{ type: 'picker', title: '退货方式', name: 'returnMethod', required: true, disabled: isSettled },
        attr: { placeholder: '请选择', items: [...side.methods] },
      },
      {
        ...orderField(side, 'order', 'customer', rel),
        required: side.orderType === 'Sale',
        disabled: isSettled || !head.customer?.value,
      },
      {
        ...{ type: 'picker', title: '发票状态', name: 'invoiceStatus', disabled: isSettled || !isInvoiced(head) || !statuses.length },
        attr: { items: statuses },
      },
    ];
    const number: FormField<ReturnHead> = {
      ...{ type: 'picker', title: '税号', name: 'taxNo', required: isCertified(head.invoiceStatus), disabled: isSettled || !hasNumbers },
      attr: { items: numbers },
    };
    return isInvoiced(head) ? [...fields, number] : fields;
  };

  private lineFields = ({ head }: Entered<ReturnHead, EnteredLine>): FormField<LineForm>[] => {
    const { side, rel } = this.props;
    const { prices, invoices } = this.state;
    const { customer, returnMethod, order } = head;
    const isFromOrder = order?.value && invoices && (!isCertified(head.invoiceStatus) || !isInvoiced(head) || invoiceOf(head));
    const isReady = customer?.value && returnMethod?.value && (isFromOrder || (!order?.value && isCut(head)));
    const products = deliveredProducts(
      () => ({
        ...{
          [side.partner]: customer?.value,
          invoice: side.orderType === 'Sale' ? '' : 0,
          orderType: side.orderType,
          orderNo: order?.value,
        },
        ...(isCertified(head.invoiceStatus) && { invoiceNo: invoiceOf(head) }),
      }),
      rel,
    );
    return [
      {
        ...{ type: 'select', title: '商品信息', name: 'product', required: true, disabled: !isReady },
        attr: {
          placeholder: isReady ? '请选择商品信息' : `请先选择${side.orderTitle}`,
          ...{ list: products, searchName: 'condition', currentPageName: 'currentPage', params: { pageSize: 20 } },
        },
      },
      {
        ...{ type: 'picker', title: '成交价', name: 'price', required: true, disabled: !prices.length },
        attr: { placeholder: '请选择', items: prices },
      },
      {
        ...{ type: 'input', title: '数量', name: 'orderNum', required: true, disabled: !prices.length },
        attr: { placeholder: '请填写', keyboardType: 'numeric' },
      },
    ];
  };

  /** Other rows follow from the order, and from what is done with it. */
  private changeHead = ({ item, itemValues: head }: FormChange<ReturnHead>, fill: Fill): void => {
    this.setState({ prices: [] });
    if (item.name === 'invoiceStatus') this.fillNumber(head, this.state.invoices, fill);
    else if (item.name !== 'taxNo') void this.readInvoices(head, fill);
  };

  private fillNumber(head: ReturnHead, { numbers }: Invoices = none, fill: Fill): void {
    fill({ taxNo: isInvoiced(head) && isCertified(head.invoiceStatus) && numbers.length === 1 ? numbers[0] : undefined });
  }

  private async readInvoices(head: ReturnHead, fill: Fill): Promise<void> {
    const { side, rel } = this.props;
    this.asked = { head };
    const show = (invoices?: Invoices): void => {
      const [invoiceStatus] = invoices?.statuses ?? [];
      this.setState({ invoices });
      fill({ invoiceStatus });
      this.fillNumber({ ...head, invoiceStatus }, invoices, fill);
    };
    const isAsked = head.returnMethod?.value && head.order?.value;
    show(isAsked ? undefined : none);
    if (!isAsked) return;
    const [invoices, isOpen] = await Promise.all([invoicesOf(head, side, rel).catch(() => none), isComing(side, head.order?.label, rel)]);
    if (this.asked.head !== head) return;
    show(isOpen ? none : invoices);
    if (!isOpen) return;
    fill({ order: undefined });
    unit.Toast.show('该采购单还有未结案的入库单，不能退货');
  }

  private changeLine = ({ item, itemValues }: FormChange<LineForm>, form: KtDialogPageList<LineForm>, head: ReturnHead): void => {
    if (item.name === 'price') form.setRelationValues({ orderNum: String(itemValues.price?.businessQuantity ?? '') });
    if (item.name === 'product') void this.readPrices(itemValues.product, form, head);
  };

  private async readPrices(product: LineForm['product'], form: KtDialogPageList<LineForm>, head: ReturnHead): Promise<void> {
    const { side, rel, given } = this.props;
    this.asked.product = product;
    form.clearValues(['price', 'orderNum']);
    this.setState({ prices: [] });
    if (!product?.materialCode) return;
    try {
      const prices = await pricesOf(head, [product.materialCode], side, rel, knownPriceDecimals(), given?.changed);
      if (this.asked.product !== product) return;
      const [only, ...others] = prices;
      this.setState({ prices });
      if (only && !others.length) form.setRelationValues({ price: only, orderNum: String(only.businessQuantity) });
    } catch (message) {
      unit.Toast.show(message);
    }
  }

  private add = (lines: EnteredLine[], values: LineForm): EnteredLine[] => {
    const added = addReturned(lines, values, this.props.side);
    this.setState({ prices: [] });
    return added;
  };

  /** A quantity that is more than may go back is not taken. */
  private changed = (before: EnteredLine[], after: EnteredLine[]): EnteredLine[] =>
    after.map((line) => {
      const fault = before.includes(line) ? undefined : excessFault(line.quantity, line, returnRule);
      if (!fault) return line;
      unit.Toast.show(fault);
      const { quantity } = before[after.indexOf(line)]!;
      return { ...line, quantity };
    });

  override render(): React.ReactNode {
    const { side, given, onSubmit, close } = this.props;
    return (
      <LinesDialog<ReturnHead, EnteredLine, LineForm>
        title={given ? '修改' : '新增'}
        head={this.headFields}
        onHead={this.changeHead}
        fields={this.lineFields}
        onChange={this.changeLine}
        add={this.add}
        given={given}
        renderLines={(lines, _remove, replace) =>
          lines.length > 0 && (
            <QuantityLines
              lines={lines}
              show={returnedProduct}
              renderAbove={(line) => <LinePrice price={line.businessDealPrice} />}
              onChange={(after) => replace(this.changed(lines, after))}
            />
          )
        }
        onSubmit={(entered) => onSubmit({ ...entered, reason: this.reason?.getValues() ?? {} })}
        close={close}
      >
        {side.hasReason && (
          <KtDialogPageList<ReasonForm>
            ref={(form) => void (this.reason = form)}
            list={reasonFields()}
            itemValue={given?.reason}
            style={styles.reason}
          />
        )}
      </LinesDialog>
    );
  }
}

const styles = StyleSheet.create({ reason: { marginTop: 8 } });
