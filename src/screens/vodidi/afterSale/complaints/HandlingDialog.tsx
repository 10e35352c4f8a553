import { isYes } from '@/core/flags';
import React from 'react';
import type { Complaint } from '@/api/records/afterSale/complaints';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { TableColumn } from '@/components/card/KtTable';
import type { FormField, GivenValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { type Entered, LinesDialog } from '@/components/form/LinesDialog';
import { LinesTable } from '@/components/form/LinesTable';
import { behindWait } from '@/components/overlay/waitFor';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { getDocumentProductName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { ask, type Asked, confirmation } from '@/documents/ask';
import { type Invoices, isCertified, noInvoices, type PriceChoice, readInvoices, returnablePrices } from '../returnable/lookups';
import { shownQuantity } from '@/vocabulary/quantities';
import { openBeside, type ReturnLine } from '../returnable/returnLines';
import type { ComplaintSide } from './complaintSide';
import { addHandled, type HandledForm, type HandlingHead, methodListOne, methodListTwo } from './handling';

interface Props extends Asked<Entered<HandlingHead, ReturnLine>> {
  side: ComplaintSide;
  complaint: Complaint;
  /** The number of decimals in prices. */
  decimals: number;
  rel: PermissionRecord;
}

interface State {
  invoices: Invoices;
  /** The prices at which the goods can go back. Undefined until they are read. */
  prices?: PriceChoice[];
  proposed?: GivenValues<HandledForm>;
}

const isReturn = ({ dealwithMethod }: HandlingHead): boolean => dealwithMethod?.value === 'Return_Goods';

/** Whether several invoices were chosen. They belong together, and all of their goods go back. */
const isJoined = (head: HandlingHead): boolean => isReturn(head) && String(head.taxNo?.value ?? '').includes('/');

const loading = '正在加载中...';

/** A price, with all that no line has of it yet. */
const proposalOf = (price: PriceChoice | undefined, lines: ReturnLine[] = []) => ({ price, number: price && openBeside(lines, price) });

/** Asks how the goods of a complaint are dealt with, and how many of them. */
export class HandlingDialog extends React.Component<Props, State> {
  override state: State = { invoices: noInvoices };
  /** The invoice for which the prices were read. */
  private taken?: Choice;

  private head = ({ head, lines }: Entered<HandlingHead, ReturnLine>): FormField<HandlingHead>[] => {
    const { statuses, numbers } = this.state.invoices;
    const isSettled = lines.length > 0;
    const isNumbered = isCertified(statuses[0]);
    const items = isYes(this.props.complaint.customFlag) ? methodListTwo : methodListOne;
    const invoice: FormField<HandlingHead>[] = [
      { type: 'picker', title: '发票状态', name: 'taxType', disabled: true, attr: { items: statuses, placeholder: '--' } },
      {
        type: 'picker',
        title: '发票号码',
        name: 'taxNo',
        required: isNumbered,
        disabled: isSettled || !isNumbered,
        attr: { items: numbers, placeholder: isNumbered ? '请选择' : '--' },
        propose: this.takeInvoice,
      },
    ];
    return [
      {
        type: 'picker',
        title: '处理方式',
        name: 'dealwithMethod',
        required: true,
        disabled: isSettled,
        attr: { items },
        empties: ['taxType', 'taxNo'],
        follow: this.followMethod,
      },
      ...(isReturn(head) ? invoice : []),
    ];
  };

  private fields = ({ head, lines }: Entered<HandlingHead, ReturnLine>): FormField<HandledForm>[] => {
    const { prices, invoices } = this.state;
    const placeholder = prices && !prices.length ? '没有可处理的商品' : '请选择';
    const [row, chosen] = isCertified(invoices.statuses[0]) ? ['发票号码', head.taxNo] : ['处理方式', head.dealwithMethod];
    // The prices for this choice could not be read, so it has to be made again.
    const missing = `请${chosen?.value ? '重新' : '先'}选择${row}`;
    const suffix = this.props.complaint.complaintBillDetailDTOList?.[0]?.smallestUnitName ?? '';
    return [
      {
        type: 'picker',
        title: '成交价',
        name: 'price',
        required: true,
        disabled: prices?.length === 0,
        attr: { items: prices, placeholder, refusal: () => (prices ? undefined : missing) },
        propose: ({ price }) => proposalOf(price, lines),
      },
      {
        type: 'input',
        title: '处理量',
        name: 'number',
        required: true,
        number: 'byScreen',
        disabled: isJoined(head),
        attr: { placeholder: '请输入', suffix },
      },
    ];
  };

  /** Reads the invoices of the order, if goods go back. */
  private followMethod = async (head: HandlingHead) => {
    const { side, complaint, rel } = this.props;
    this.taken = undefined;
    this.setState({ prices: undefined, proposed: {}, invoices: noInvoices });
    if (!head.dealwithMethod?.value) return undefined;
    if (!isReturn(head)) return this.readPrices();
    const numbers = { customerId: complaint[side.partnerId], orderOn: complaint.orderNo };
    const invoices = await readInvoices(side.invoicesOf(complaint), numbers, rel);
    const [taxType] = invoices.statuses;
    this.setState({ invoices });
    if (!isCertified(taxType)) await this.readPrices();
    return { taxType, taxNo: invoices.numbers.length === 1 ? invoices.numbers[0] : undefined };
  };

  /** Takes an invoice. If its tax was certified this month, the user has to agree. If the server can't tell, it is taken at once. */
  private takeInvoice = async ({ taxNo }: HandlingHead) => {
    const { side, rel } = this.props;
    if (!taxNo?.value) return undefined;
    const asked = (): Promise<string | undefined> => vodidiOrder.isStepMonth(withRel({ invoiceNo: taxNo.value }, rel));
    // oxlint-disable-next-line local/unknown-is-not-none -- the invoice is then taken without a question.
    const month = side.asksMonth && (await behindWait(loading, asked).catch(unit.Toast.show));
    const isAgreed = month !== 'CurrentMonth' || (await ask(confirmation('发票为本月已认证确定是否添加?'), async () => true));
    if (!isAgreed) return { taxNo: this.taken };
    this.taken = taxNo;
    this.setState({ prices: undefined, proposed: {} });
    await behindWait(loading, () => this.readPrices(taxNo.value));
    return undefined;
  };

  private async readPrices(invoiceNo = ''): Promise<void> {
    const { side, complaint, decimals, rel } = this.props;
    const productCodes = (complaint.complaintBillDetailDTOList ?? []).map(({ materialCode }) => materialCode);
    const { orderType, partner, partnerId } = side;
    const query = { orderNo: complaint.orderNo, [partner]: complaint[partnerId], orderType, invoiceNo, productCodes };
    const prices = await returnablePrices(query, rel, decimals);
    this.setState({ prices, proposed: prices.length === 1 ? proposalOf(prices[0]) : {} });
  }

  private goodsOf = (line: ReturnLine) =>
    this.props.complaint.complaintBillDetailDTOList?.find(({ materialCode }) => materialCode === line.materialCode);

  private columns: TableColumn<ReturnLine>[] = [
    { name: '商品', render: ({ row }) => getDocumentProductName(this.goodsOf(row)) },
    { name: '成交价', width: 96, render: ({ row }) => unit.currency(row.businessDealPrice, { fixed: this.props.decimals }) },
    { name: '处理量', width: 80, render: ({ row }) => shownQuantity(row.quantity, this.goodsOf(row)?.smallestUnitName) },
  ];

  override render(): React.ReactNode {
    const { side, decimals, onSubmit, close } = this.props;
    return (
      <LinesDialog<HandlingHead, ReturnLine, HandledForm>
        title="处理"
        head={this.head}
        fields={this.fields}
        proposed={this.state.proposed}
        add={(lines, values) => addHandled(lines, values, side.ruleOf(decimals))}
        renderLines={(lines, remove) => <LinesTable columns={this.columns} lines={lines} onRemove={remove} />}
        refusal="请添加数据"
        onSubmit={onSubmit}
        close={close}
      />
    );
  }
}
