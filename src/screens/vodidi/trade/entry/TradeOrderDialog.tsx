/*
 * Asks for a trade order or inquiry in one dialog, where a single set of callbacks serves imports,
 * exports and inquiries, and the given side decides which rows exist and how quantities count. The
 * head is filled in first, and its partner and currency feed the rows of each line. A finished
 * line goes through addLine into the list, which is drawn below with its totals and can be edited
 * there. Two refs outlive the renders, so that a change of currency can empty the price of a line
 * just begun, and returning to the old currency can restore it.
 */
import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { QuantityLines } from '@/components/business/QuantityLines';
import { KtProductListBottom, KtProductListBottomQuantity } from '@/components/card/KtProductListBottom';
import type { Id } from '@/api/endpoint';
import type { FormField } from '@/components/form/formField';
import { type Entered, LinesDialog } from '@/components/form/LinesDialog';
import type { FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { choiceField } from '@/components/form/lookup';
import type { PermissionRecord } from '@/components/page/permissions';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { anyPacking, getPackingUnit } from '@/orders/goods/packing';
import { getRateByName, isLocal } from '../kit/exchangeRates';
import { productLine } from '../kit/productLine';
import { currencies, partyPicker } from '../kit/tradeLookups';
import { withQuantity } from '../kit/typedQuantity';
import type { EntrySide } from './entrySides';
import { termsFields } from './termsFields';
import {
  addLine,
  baseUnitOf,
  enteredIn,
  lineFault,
  lineTotal,
  packsOf,
  type TradeHead,
  type TradeLine,
  type TradeLineValues,
} from './tradeLines';

/**
 * Holds the head and lines as typed. Turning them into what is sent, with the checks of the rate
 * and the terms, is the work of orderEntry, which this dialog doesn't call.
 */
export type EnteredTrade = Entered<TradeHead, TradeLine>;

interface Props extends Asked<EnteredTrade> {
  /**
   * Besides the titles, it decides two things used throughout: without packings there is no
   * packing row, and with isInquiry there are no prices.
   */
  side: EntrySide;
  /** The page's permission to search. */
  rel: PermissionRecord;
}

/** Asks for an order or an inquiry of foreign trade: the partner, the terms, and the goods one after the other. */
export function TradeOrderDialog({ side, rel, onSubmit, close }: Props): React.ReactNode {
  const { party, noun, isInquiry } = side;
  /** The currency for the price of the next line, once it is chosen. */
  const currency = React.useRef<Id>(undefined);
  /** The currency whose price gave way to another one, the line as it stood then, and what brings the price back. */
  const left = React.useRef<{ currency: Id; line: TradeLineValues; bringBack?: () => void }>(undefined);

  // Keeps the price of an unfinished line in step with the currency. Going from dollars to euros
  // empties the price and remembers the dollars; going straight back to dollars restores it.
  const changeHead = ({ item, itemValues }: FormChange<TradeHead>, begun?: KtDialogPageList<TradeLineValues> | null): void => {
    if (item.name !== 'customer' && item.name !== 'moneyType') return;
    const [last, chosen] = [currency.current, itemValues.moneyType?.value];
    // Recorded before the early return below, so the ref follows the choice even when no line has
    // been begun.
    currency.current = chosen;
    // A first choice or an emptied currency leaves the price alone, as does a change of partner
    // that keeps the currency.
    if (!begun || !last || !chosen || last === chosen) return;
    const mistaken = left.current;
    // The values are compared by identity, so the old price returns only while the line is still
    // the very object remembered after the clearing.
    if (mistaken?.line === begun.values && mistaken.currency === chosen) mistaken.bringBack?.();
    else {
      // This has to come before the clearing, while the price is still there to be kept.
      const bringBack = begun.keep();
      begun.clear(['money']);
      // The values are read again after the clearing, because the comparison above needs the line
      // without its price.
      left.current = { currency: last, line: begun.values, bringBack };
    }
  };

  // Both the currency row and the goods row call this, but only the one named by the side refuses:
  // the currency for inquiries, the goods for imports and exports.
  const afterParty = (name: EntrySide['afterParty'], { customer }: TradeHead) => ({
    refusal: () => (name === side.afterParty && !customer?.value ? `请先选择${party.title}` : undefined),
  });

  const headFields = ({ head, lines }: EnteredTrade): FormField<TradeHead>[] => {
    // Each added line carries a price and a currency mark, so partner and currency are locked
    // while there are lines. They open again once the list is empty.
    const isSettled = lines.length > 0;
    const local = isLocal(head.moneyType);
    return [
      {
        type: 'select',
        title: party.title,
        name: 'customer',
        required: true,
        disabled: isSettled,
        attr: partyPicker(party.type),
        empties: ['moneyType'],
      },
      {
        type: 'select',
        title: '货币类型',
        name: 'moneyType',
        required: true,
        disabled: isSettled,
        attr: { ...afterParty('moneyType', head), list: currencies(head.customer), showSearchBar: false },
        empties: ['exchangeRate'],
        // The local currency needs no lookup: an order gets the rate 1, an inquiry an empty one,
        // and the rate row is disabled for both.
        follow: ({ moneyType }) => (moneyType?.value && isLocal(moneyType) ? { exchangeRate: isInquiry ? '' : '1' } : undefined),
        // Another currency has its rate looked up by its label, and the user can still overwrite
        // it, since the row stays enabled.
        propose: ({ moneyType }) =>
          moneyType?.value && !isLocal(moneyType)
            ? getRateByName(moneyType.label ?? '').then((exchangeRate) => ({ exchangeRate }))
            : undefined,
      },
      {
        type: 'input',
        title: '汇率',
        name: 'exchangeRate',
        required: !local,
        disabled: local,
        number: 'byScreen',
        attr: { placeholder: local ? '' : '请填写' },
      },
      ...termsFields(head),
      ...(isInquiry ? [{ type: 'input', title: '备注', name: 'remark', attr: { numberOfLines: 3, maxLen: 200 } } as const] : []),
    ];
  };

  // Built from the line as begun, because the packing row depends on the packings read for the
  // chosen goods, and the suffixes on the goods' units.
  const lineFields = ({
    head,
    begun: { goodsMess, packings = [] },
  }: EnteredTrade & { begun: Partial<TradeLineValues> }): FormField<TradeLineValues>[] => [
    {
      ...choiceField('商品信息', 'goodsMess', 'productName', side.products(head.customer), {
        ...afterParty('goodsMess', head),
        placeholder: '请选择商品信息',
      }),
      required: true,
      empties: ['packagingUnit', 'money', 'number'],
      // The result lands in a value without a row. Once it holds at least one packing, the packing
      // row is enabled; imports have no such query and skip this.
      follow: async (chosen) =>
        chosen.goodsMess && side.packings ? { packings: await side.packings(chosen.goodsMess, head.customer, rel) } : undefined,
    },
    ...(side.packings
      ? [
          {
            type: 'cascader',
            title: '包装单位',
            name: 'packagingUnit',
            disabled: !packings.length,
            waitsFor: !goodsMess && '商品信息',
            attr: anyPacking(packings),
          } as const,
        ]
      : []),
    ...(isInquiry
      ? []
      : [
          {
            type: 'input',
            title: '单价',
            name: 'money',
            required: true,
            number: 'byScreen',
            attr: { placeholder: '请填写', suffix: `${head.moneyType?.label ?? '元'}/${baseUnitOf(goodsMess)}` },
          } as const,
        ]),
    {
      type: 'input',
      title: noun,
      name: 'number',
      required: true,
      number: 'byScreen',
      attr: { placeholder: '请填写', suffix: enteredIn(side, goodsMess) },
    },
  ];

  const renderLines = (lines: TradeLine[], _remove: unknown, change: (lines: TradeLine[]) => void): React.ReactNode => {
    if (!lines.length) return null;
    // Orders with a choice of packings count packs: 240 base units in packs of 24 add 10 to the
    // sum. Inquiries and imports add the 240 base units themselves.
    const quantity = unit.math.add(...lines.map(isInquiry || !side.packings ? (line) => line.quantity : packsOf));
    // Prices are per base unit, so 240 units at 2.5 add 600, however they are packed. The first
    // line's mark can stand for the whole sum because the currency is locked while there are
    // lines.
    const total = unit.currency(unit.math.add(...lines.map(lineTotal)), { prefix: lines[0]?.currencyMark, fixed: 2 });
    // An edited quantity is checked by the same lineFault as a new line, so it can't slip past the
    // rule about full packs. An inquiry has no prices, and therefore shows a sum of quantities
    // without an amount.
    return (
      <>
        <QuantityLines
          lines={lines}
          noun={noun}
          // A quantity has to fill packs.
          show={({ product, packing }) => ({ ...productLine(product), packageValueList: getPackingUnit(packing) })}
          unitOf={({ product }) => baseUnitOf(product)}
          textOf={({ inputCount }) => inputCount}
          renderAbove={({ foreignPrice, currencyMark }) =>
            !isInquiry && <Text style={styles.price}>{unit.currency(foreignPrice, { prefix: currencyMark, fixed: 4 })}</Text>
          }
          enter={(line, text) => withQuantity(line, text.trim(), lineFault(side, line, text.trim()))}
          onChange={change}
        />
        {isInquiry ? (
          <KtProductListBottomQuantity totalQuantity={quantity} formatQuantity={(sum) => `共${sum}单位货品`} />
        ) : (
          <KtProductListBottom total={total} totalFormat={false} totalQuantity={unit.currency(quantity, { prefix: '' })} />
        )}
      </>
    );
  };

  // When something is wrong, addLine throws its text before building a new array, so a refused
  // line leaves the existing ones unchanged.
  return (
    <LinesDialog<TradeHead, TradeLine, TradeLineValues>
      title="新增"
      head={headFields}
      decisive={['customer']}
      onHead={changeHead}
      fields={lineFields}
      add={(lines, values, head) => addLine(side, lines, values, head)}
      renderLines={renderLines}
      refusal="请添加商品"
      onSubmit={onSubmit}
      close={close}
    />
  );
}

const styles = StyleSheet.create({ price: { fontSize: 14, lineHeight: 20, color: role.ink } });
