/*
 * Adapts the shared order entry form to lines that carry a packaging number, volume and weight of
 * their own. The form's hooks are overridden here: one supplies the side that requests go through,
 * another the draft built on it, others the fields, the conversion of entered values to a line,
 * and the page ids. Once the draft has rows, their summed volume and weight stand above the
 * inherited lines.
 */
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { TextRow } from '@/components/card/KtTextItem';
import type { FormField } from '@/components/form/formField';
import { withRel } from '@/components/page/permissions';
import { role } from '@/components/theme';
import { user } from '@/core/user';
import { unit } from '@/core/unit';
import { appStore } from '@/core/store/appStore';
import type { OrderRow } from '../goods/orderLines';
import type { LineValues } from './draftRecords';
import { numberField, packingField, priceField, productField } from './entryFields';
import { toNewLine } from './NewLineForm';
import { OpenPackingDraft, type OpenPackingLine } from './OpenPackingDraft';
import { openPackingSide } from './openPackingSide';
import { OrderEntryForm, type PageIds } from './OrderEntryForm';
import { type InfoActions, paymentRow, taxRow } from './OrderInfo';
import type { OrderSide } from './orderSide';
import { type ProductOffer, unitOfOffer } from './productOffer';

/** The sales page of companies of the commercial edition, whose accounts are granted it without a menu entry. */
const COMMERCIAL_SALE_PAGE = 204;

/**
 * Missing or non-numeric values count as 0, so rows with 2.5, undefined and 1 add up to 3.5.
 */
const sum = (rows: OrderRow[], field: 'volume' | 'weight'): number =>
  rows.reduce<number>((total, row) => unit.math.add(total, Number(row[field]) || 0), 0);

/** Enters an order whose packing is settled later: every line states its volume and weight. */
export class RandomLengthDialog extends OrderEntryForm {
  protected override maxPayCount = 3;

  /**
   * Each read builds a new side, but perSearchRel is taken from the props only when a request's
   * params are passed through.
   */
  protected override get side(): OrderSide {
    return openPackingSide((params) => withRel(params, this.props.rel.perSearchRel));
  }

  protected override createDraft(): OpenPackingDraft {
    return new OpenPackingDraft(this.side);
  }

  /**
   * The names packagingNumber, volume and weight must match the keys that toNewLine reads from the
   * values, or the entries are lost.
   */
  protected override editListTwo(offer: ProductOffer): FormField<LineValues>[] {
    return [
      productField(this.draft),
      packingField(offer, '包装单位'),
      numberField('包装数量', 'packagingNumber', offer.product?.baseUnitName ?? ''),
      priceField(offer),
      numberField('体积', 'volume', '立方米'),
      numberField('重量', 'weight', 'KG'),
      numberField('业务量', 'orderNum', unitOfOffer(offer)),
    ];
  }

  /**
   * The call inside goes to the imported function, not to this method. Its result is spread first
   * so that the three texts are laid over it; a field left untouched becomes an empty string.
   */
  protected override toNewLine(values: LineValues, offer: ProductOffer): OpenPackingLine {
    const text = (name: 'packagingNumber' | 'volume' | 'weight'): string => String(values[name]?.value ?? '');
    return { ...toNewLine(values, offer), packagingNumber: text('packagingNumber'), volume: text('volume'), weight: text('weight') };
  }

  protected override getOrderInfoList({ onInstalments }: InfoActions): TextRow[] {
    return [paymentRow(this.draft, onInstalments), taxRow(this.draft)];
  }

  /**
   * Commercial accounts take the fixed id, since a lookup by menu path relies on an entry they
   * lack. For others an absent or zero authorityId throws the message as a plain string, so no ids
   * are returned without a sales page.
   */
  protected override getPageIds(): PageIds {
    const isCommercial = appStore.getState().account.userInfo.registrationType === 'COMMERCIAL';
    const salePageId = isCommercial ? COMMERCIAL_SALE_PAGE : user.getPointRelPath('VodidiSaleOrder').authorityId;
    if (!salePageId) throw '账号暂无销售订单访问权限，请到电脑端授权！';
    return { purchasePageId: this.props.pageId, salePageId };
  }

  protected override expandLine({ volume = 0, weight = 0 }: OrderRow) {
    return [
      { label: '体积', value: `${volume}m³` },
      { label: '重量', value: `${weight}kg` },
    ];
  }

  protected override renderLines(): React.ReactNode {
    const { rows } = this.draft;
    if (!rows.length) return null;
    return (
      <>
        <View style={styles.sums}>
          <Text style={styles.text}>总体积：{sum(rows, 'volume')}m³</Text>
          <Text style={styles.text}>总重量：{sum(rows, 'weight')}kg</Text>
        </View>
        {super.renderLines()}
      </>
    );
  }
}

const styles = StyleSheet.create({
  sums: { flexDirection: 'row', gap: 24, marginTop: 8, paddingHorizontal: 12, paddingVertical: 10, backgroundColor: role.surface },
  text: { fontSize: 14, color: role.ink },
});
