import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { PurchaseDemand } from '@/api/records/purchasing/demands';
import { product } from '@/api/product';
import { vodidiOrder } from '@/api/vodidiOrder';
import { Lines, type Place } from '@/components/base/Lines';
import { Tick } from '@/components/base/Tick';
import { Touch } from '@/components/base/Touch';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { choiceField, choices } from '@/components/form/lookup';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { withoutForbidden } from '@/orders/entry/lookups';
import { type SupplierAgreement, SupplierTerms } from '../kit/SupplierTerms';
import { usualTerms } from '../kit/usualTerms';
import { lineAmount, type LineForm, toggled, toLines, type TransferLine, withSharedDays } from './transfer';

interface Props extends Asked<TransferLine[]> {
  demand: PurchaseDemand;
  rel: PermissionRecord;
}

/** Asks for a supplier of each demanded product. */
export class ProductTransferDialog extends React.Component<Props, { lines: TransferLine[] }> {
  override state = { lines: toLines(this.props.demand) };
  private given = this.state.lines;
  private forms: (KtDialogPageList<LineForm> | null)[] = [];

  /** The forms hold the agreed terms as well: these come back with their supplier. */
  override componentDidUpdate(): void {
    this.state.lines.forEach(({ agreed }, index) => {
      if (this.forms[index]?.values.agreed !== agreed) this.forms[index]?.set({ agreed });
    });
  }

  private fieldsOf({ product: demanded }: TransferLine): FormField<LineForm>[] {
    const { materialId, unitName, productName } = demanded;
    const suppliers = choices(product.getNoLinkSupplierByProduct, 'companyName', 'companyId', () => ({
      productId: materialId,
      accessVerifyFlag: true,
    }));
    const told = (title: string) => ({ required: true, requiredMsg: `${productName || '商品'}的${title}` });
    return [
      { type: 'text', title: '商品信息', name: 'productName' },
      {
        ...choiceField('供应商名称', 'supplierName', 'supplierName', withoutForbidden(suppliers), { placeholder: '请选择供应商名称' }),
        ...told('供应商名称'),
        // Price and terms were those of the last supplier.
        empties: ['price', 'agreed'],
        propose: (held) => this.proposed(demanded, held),
      },
      { type: 'input', title: '单价', name: 'price', ...told('单价'), number: 'byScreen', attr: { suffix: '元' } },
      { type: 'input', title: '数量', name: 'number', ...told('数量'), number: 'byScreen', attr: { suffix: unitName || '单位' } },
      { type: 'date', title: '到货时间', name: 'date', attr: { minDate: new Date() } },
    ];
  }

  private changeLine(index: number, change: (line: TransferLine) => TransferLine): void {
    this.setState(({ lines }) => ({ lines: lines.map((line, place) => (place === index ? change(line) : line)) }));
  }

  private enter(index: number, { item, itemValues: values }: FormChange<LineForm>): void {
    this.changeLine(index, (line) => {
      // The supplier's own terms replace what was agreed on before there was a supplier.
      const isFirst = item.name === 'supplierName' && !line.values.supplierName;
      return { ...line, values, usual: values.usual, agreed: isFirst ? undefined : values.agreed };
    });
  }

  /** Reads the supplier's last price, the day of its delivery, and its usual terms of payment. */
  private async proposed({ materialId: productId, enterpriseId }: TransferLine['product'], { supplierName }: LineForm) {
    const { demand, rel } = this.props;
    const supplierId = supplierName?.value;
    if (!supplierId) return undefined;
    const [price, delivery, usual] = await Promise.all([
      vodidiOrder.getDemandLastPrice(withRel({ productId, customerId: supplierId, orderType: 'Purchase' }, rel)),
      vodidiOrder.queryDeliveryTime(withRel({ productId, supplierId }, rel)),
      usualTerms(enterpriseId ?? demand.enterpriseId, supplierId, rel),
    ]);
    const date = delivery?.deliveryDate && unit.formatDate(delivery.deliveryDate, 'YYYY-MM-DD');
    return { usual, ...(price && { price: String(price) }), ...(date && { date }) };
  }

  /** Takes over the proposals for a line. Agreed terms of a supplier hold for all of its lines. */
  private takeProposed(index: number, values: LineForm): void {
    this.setState(({ lines }) => {
      const found = lines.map((line, place) => (place === index ? { ...line, values, usual: values.usual } : line));
      const isSame = (line: TransferLine): boolean => line.values.supplierName?.value === values.supplierName?.value;
      const other = found.find((line, place) => place !== index && line.agreed && isSame(line));
      return { lines: withSharedDays(found, other ?? found[index]) };
    });
  }

  private toggle(index: number): void {
    if (this.state.lines[index]?.isChosen) this.forms[index]?.clear(['price', 'supplierName', 'date']);
    this.changeLine(index, toggled);
  }

  private agree(index: number, agreed: SupplierAgreement): void {
    this.setState(({ lines }) => {
      const changed = lines.map((line, place) => (place === index ? { ...line, agreed } : line));
      return { lines: withSharedDays(changed, changed[index]) };
    });
  }

  private submit = (): void => {
    const { lines } = this.state;
    if (lines.some(({ isChosen }, index) => isChosen && this.forms[index]?.requiredForm())) return;
    this.props.onSubmit(lines.map((line, index) => ({ ...line, values: this.forms[index]?.values ?? line.values })));
  };

  private renderLine = (line: TransferLine, { index }: Place): React.ReactNode => {
    const { isChosen, values, usual, agreed } = line;
    const title = `商品${String(index + 1).padStart(2, '0')}`;
    return (
      <View style={styles.line}>
        <Touch
          accessibilityRole="checkbox"
          accessibilityState={{ checked: isChosen }}
          accessibilityLabel={title}
          onPress={() => this.toggle(index)}
          style={styles.head}
        >
          <Tick isChosen={isChosen} />
          <Text style={styles.title}>{title}</Text>
        </Touch>
        <KtDialogPageList<LineForm>
          ref={(form) => void (this.forms[index] = form)}
          list={this.fieldsOf(line)}
          itemValue={values}
          onChange={(change) => this.enter(index, change)}
          onFill={(filled) => this.takeProposed(index, filled)}
        />
        <SupplierTerms
          total={lineAmount(line)}
          supplierId={values.supplierName?.value}
          usual={usual}
          agreed={agreed}
          rel={this.props.rel}
          onAgree={(terms) => this.agree(index, terms)}
        />
      </View>
    );
  };

  override render(): React.ReactNode {
    return (
      <KtDialog title="转采购" holds={this.state.lines !== this.given} close={this.props.close} onSubmit={this.submit}>
        <Lines lines={this.state.lines} draw={this.renderLine} />
      </KtDialog>
    );
  }
}

const styles = StyleSheet.create({
  line: { marginBottom: 8 },
  head: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 12, backgroundColor: role.surface },
  title: { fontSize: 16, fontWeight: '600', color: role.ink },
});
