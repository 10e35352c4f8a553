import React from 'react';
import { StyleSheet } from 'react-native';
import { QuantityLines } from '@/components/business/QuantityLines';
import { type FormChange, type GivenValues, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { type Entered, LinesDialog } from '@/components/form/LinesDialog';
import { knownPriceDecimals } from '@/components/page/companySettings';
import type { PermissionRecord } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { type Invoices, isComing, noInvoices } from '../returnable/lookups';
import { type ReasonForm, reasonFields } from '../returnable/reason';
import { excessFault, formatFault } from '../returnable/returnLines';
import {
  addReturned,
  type EnteredLine,
  type EnteredReturn,
  type GivenReturn,
  invoicesOf,
  type LineForm,
  onlyNumber,
  pricesOf,
  type ReturnHead,
  returnRule,
} from './returnEntry';
import { headFields, type Known, lineFields } from './returnFields';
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

/** Goods that go back: whose, from which order, and how much of each at which price. */
export class ReturnDialog extends React.Component<Props, Known> {
  override state: Known = { invoices: this.props.given?.invoices ?? noInvoices, prices: [] };
  private reason: KtDialogPageList<ReasonForm> | null = null;
  /** The last order and product that were asked about: only answers about these count. */
  private asked: { head?: ReturnHead; product?: LineForm['product'] } = {};

  /** Other rows follow from the order, and from what is done with it. */
  private changeHead = ({ item, itemValues: head }: FormChange<ReturnHead>, fill: Fill): void => {
    this.asked.product = undefined;
    this.setState({ prices: [] });
    if (item.name === 'invoiceStatus') fill({ taxNo: onlyNumber(head, this.state.invoices ?? noInvoices) });
    else if (item.name !== 'taxNo') void this.readInvoices(head, fill);
  };

  private async readInvoices(head: ReturnHead, fill: Fill): Promise<void> {
    const { side, rel } = this.props;
    this.asked = { head };
    const show = (invoices?: Invoices): void => {
      const [invoiceStatus] = invoices?.statuses ?? [];
      this.setState({ invoices });
      fill({ invoiceStatus, taxNo: onlyNumber({ ...head, invoiceStatus }, invoices ?? noInvoices) });
    };
    const isAsked = head.returnMethod?.value && head.order?.value;
    show(isAsked ? undefined : noInvoices);
    if (!isAsked) return;
    const [invoices, isOpen] = await Promise.all([
      // oxlint-disable-next-line local/unknown-is-not-none -- goods can go back without an invoice.
      invoicesOf(head, side, rel).catch(() => noInvoices),
      isComing(side, head.order?.label, rel),
    ]);
    if (this.asked.head !== head) return;
    show(isOpen ? noInvoices : invoices);
    if (!isOpen) return;
    fill({ order: undefined });
    unit.Toast.show('该采购单还有未结案的入库单，不能退货');
  }

  private changeLine = (
    { item, itemValues }: FormChange<LineForm>,
    form: KtDialogPageList<LineForm>,
    { head }: Entered<ReturnHead, EnteredLine>,
  ): void => {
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

  private add = (lines: EnteredLine[], values: LineForm): EnteredLine[] => addReturned(lines, values, this.props.side);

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
        head={(entered) => headFields(entered, { ...this.props, ...this.state })}
        onHead={this.changeHead}
        fields={(entered) => lineFields(entered, { ...this.props, ...this.state })}
        onChange={this.changeLine}
        add={this.add}
        given={given}
        renderLines={(lines, _remove, replace) =>
          lines.length > 0 && (
            <QuantityLines
              lines={lines}
              show={returnedProduct}
              renderAbove={(line) => <LinePrice price={line.businessDealPrice} />}
              faultOf={(line) => formatFault(line, returnRule)}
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
