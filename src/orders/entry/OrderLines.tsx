import React from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { DeleteIcon } from '@/components/base/DeleteIcon';
import { LineInput } from '@/components/base/LineInput';
import { Lines, type Place } from '@/components/base/Lines';
import { Tick } from '@/components/base/Tick';
import { Touch } from '@/components/base/Touch';
import { noteRefused } from '@/components/base/typed';
import { KtProductItem } from '@/components/card/KtProductItem';
import { KtProductListBottomOrder } from '@/components/card/KtProductListBottom';
import { KtStepper } from '@/components/card/KtStepper';
import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';
import { pictures } from '@/components/pictures';
import { role } from '@/components/theme';
import { getBaseUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { type Amount, isKnown, knownCurrency } from '@/core/unit/money';
import { demandOf, formatItem, type OrderRow } from '../goods/orderLines';
import { isIndefinite, packingFactor } from '../goods/packing';
import type { OrderDraft } from './OrderDraft';

interface Props {
  draft: OrderDraft;
  /** Has the order priced after a change; true when it was accepted. */
  change: (step: () => Promise<void>) => Promise<boolean>;
  /** Further facts of a line. */
  expand: (row: OrderRow) => { label: string; value: string }[];
  /** The goods come from a cart. There is one of each at first, to be counted up, and what is removed leaves the cart, too. */
  isCart?: boolean;
  children?: React.ReactNode;
}

interface State {
  /** The main line to which a product is to be tied, by its place among the main lines: each pricing brings new rows. */
  checked?: number;
  draw: (row: OrderRow, place: Place) => React.ReactNode;
}

const isTied = ({ policyType }: OrderRow): boolean => policyType === 'Tying';

const canBeTied = ({ isMain, selectedPolicyList }: OrderRow): boolean => Boolean(isMain && selectedPolicyList?.includes('Tying'));

/** How many whole packs are in stock, if the line is ordered in packs: only these can be compared with its quantity. */
function packsInStock({ stockQuantity, packingUnitDTOList: packings = [] }: OrderRow, unitName: string): string {
  if (!packings.length || packings.some(isIndefinite)) return '';
  return `（${Math.floor(unit.math.divide(stockQuantity, packingFactor(packings)))}${unitName}）`;
}

/** When a line is wanted, and how much of it is in stock now. `unitName`: in which its quantity counts. */
export function stockAndDemand(row: OrderRow, unitName: string) {
  const { stockQuantity, smallestUnitName = '' } = row;
  const stock = isKnown(stockQuantity) ? `${stockQuantity} ${smallestUnitName}${packsInStock(row, unitName)}` : '';
  return [...demandOf(row), { label: '当前在库量', value: stock }];
}

/** The lines of the order as the server priced them: main lines with their gifts and tied products. */
export class OrderLines extends React.Component<Props, State> {
  override state: State = { draw: (row, place) => this.renderRow(row, place) };
  /** A quantity that was typed and is to be priced. */
  private typed?: { place: Place; text: string };
  /** Typed quantities that their lines do not hold yet: the price is on its way, or was refused. The fields show these. */
  private asked = new WeakMap<OrderRow, string>();
  /** Lines whose quantity is too small to be ordered, and has no price. */
  private held = new WeakSet<OrderRow>();
  private pause?: ReturnType<typeof setTimeout>;

  /** Nothing is priced any more for a form that was left. */
  override componentWillUnmount(): void {
    this.typed = undefined;
  }

  /** A quantity was typed that the order doesn't hold yet. */
  get isUnsaved(): boolean {
    return this.typed !== undefined || this.props.draft.rows.some((row) => this.asked.has(row));
  }

  /** Whether the price of a line belongs to the quantity that stands in its field. */
  private isPriced = (row: OrderRow): boolean =>
    !this.held.has(row) && Number(this.asked.get(row) ?? row.orderQuantity) === Number(row.orderQuantity);

  /** The place among the main lines of the one to which a product is to be tied; -1 without one. */
  get checked(): number {
    const { checked = -1 } = this.state;
    return canBeTied(this.props.draft.mainRows[checked] ?? {}) ? checked : -1;
  }

  /** Lets the press that ended the typing come first: the wait toast would swallow it. Several steps of a counter are priced at once. */
  private enter(place: Place, text: string, pause = 200): void {
    if (this.typed?.place !== place) void this.leaveQuantity();
    this.typed = { place, text };
    clearTimeout(this.pause);
    this.pause = setTimeout(() => void this.leaveQuantity(), pause);
  }

  /** A quantity that the order's own rules refuse stays in its field until it is corrected. It isn't priced, and nothing is submitted. */
  private type(place: Place, text: string): void | false {
    const { draft } = this.props;
    const row = draft.rows[place.index];
    const fault = row && String(row.orderQuantity) !== text && draft.validateOrderNum(row, text);
    if (!fault) return this.enter(place, text);
    unit.Toast.show(fault);
    return false;
  }

  private count(place: Place, quantity: number): void {
    this.enter(place, String(quantity), 500);
    this.drawAgain({});
  }

  /**
   * Has the order priced after a change. If that leaves all lines as they were, their fields have to forget what was typed.
   * False also if the server has changed more than was entered: the user has to read that before the order is placed.
   */
  private async change(step: (draft: OrderDraft) => Promise<string | undefined>, removed?: number): Promise<boolean> {
    const { change, draft } = this.props;
    const { mainRows, rows } = draft;
    let notice: string | undefined;
    const isDone = await change(async () => void (notice = await step(draft)));
    if (isDone) this.followLines(mainRows.filter((_row, place) => place !== removed));
    if (notice) {
      unit.Toast.show(notice);
      noteRefused();
    }
    const isSame = draft.rows.length === rows.length && draft.rows.every((row, index) => row === rows[index]);
    if (isSame) this.drawAgain({});
    return isDone && !notice;
  }

  /** A pricing may bring other records for all lines. A refused quantity stays with its line. */
  private followLines(left: readonly OrderRow[]): void {
    const { mainRows } = this.props.draft;
    left.forEach((row, place) => {
      const text = this.asked.get(row);
      const now = mainRows[place];
      if (text !== undefined && now && Number(now.orderQuantity) === Number(row.orderQuantity)) this.asked.set(now, text);
    });
  }

  /** Lines that have not changed are drawn again only for another function. */
  private drawAgain(changed: Pick<State, 'checked'>): void {
    this.setState({ ...changed, draw: (row, place) => this.renderRow(row, place) });
  }

  /** Has a typed quantity priced. */
  leaveQuantity = async (): Promise<boolean> => {
    const { typed } = this;
    if (!typed) return true;
    this.typed = undefined;
    if (this.props.isCart && !this.isEnough(typed.place.index, Number(typed.text))) return false;
    return this.ask(typed.place.index, typed.text);
  };

  private async ask(index: number, text: string): Promise<boolean> {
    const row = this.props.draft.rows[index];
    if (!row) return true;
    this.asked.set(row, text);
    const isDone = await this.change((draft) => draft.changeQuantity(index, text));
    if (isDone) this.asked.delete(row);
    return isDone;
  }

  /** Has all typed quantities priced before the order is placed. One that was refused is asked about again: it still stands in its field. */
  settle = async (): Promise<boolean> => {
    if (!(await this.leaveQuantity())) return false;
    const { rows } = this.props.draft;
    const index = rows.findIndex((row) => this.asked.has(row));
    return index < 0 || ((await this.ask(index, this.asked.get(rows[index]!)!)) && this.settle());
  };

  /** Has the lines priced if their last price got no answer, or is old. */
  priceHeld = async (): Promise<boolean> => !this.props.draft.needsPricing || this.change((draft) => draft.priceHeld());

  /** Whoever counts up passes quantities that are too small to be ordered. These stay in their field, and have no price. */
  private isEnough(index: number, quantity: number): boolean {
    const { draft } = this.props;
    const row = draft.rows[index];
    const fault = row && draft.validateOrderNum(row, quantity);
    if (!fault) return true;
    draft.holdQuantity(index, quantity);
    this.held.add(draft.rows[index]!);
    this.drawAgain({});
    unit.Toast.show(fault);
    return false;
  }

  private askToRemove(place: Place, row: OrderRow): void {
    if (this.props.isCart && (row.isMain || isTied(row))) ktOperateBtn.delete(() => this.remove(place));
    else this.remove(place);
  }

  private remove(place: Place): void {
    if (this.typed?.place === place) this.typed = undefined;
    void this.leaveQuantity();
    void this.removeLine(place.index);
  }

  private async removeLine(index: number): Promise<void> {
    const { draft } = this.props;
    const { mainRows, rows } = draft;
    const removed = mainRows.indexOf(rows[index]!);
    await this.change((changed) => changed.removeLine(index), removed);
    const { checked = -1 } = this.state;
    if (draft.mainRows.length === mainRows.length || checked < removed) return;
    this.drawAgain({ checked: checked === removed ? undefined : checked - 1 });
  }

  private money = (price: Amount): string => knownCurrency(price, { fixed: this.props.draft.priceDecimals }) ?? '-';

  /** A price is that of a single piece, and says so where the quantity beside it counts in packs. */
  private renderPrice(row: OrderRow, disPrice: Amount): React.ReactNode {
    const { unitPrice, businessDealPrice } = row;
    const deal = businessDealPrice ?? disPrice ?? unitPrice;
    const piece = getBaseUnitName(row);
    const isOther = isKnown(deal) && piece && piece !== this.props.draft.unitOf(row);
    const isReduced = isKnown(unitPrice) && Number(deal) !== Number(unitPrice);
    return (
      <>
        <Text style={styles.price}>
          {this.money(deal)}
          {isOther && `/${piece}`}
        </Text>
        {isReduced && <Text style={styles.facePrice}>{this.money(unitPrice)}</Text>}
      </>
    );
  }

  private renderQuantity(row: OrderRow, place: Place): React.ReactNode {
    const entered = this.typed?.place === place ? this.typed.text : this.asked.get(row);
    const quantity = String(row.orderQuantity ?? '');
    const input = this.props.isCart ? (
      <KtStepper value={entered ?? quantity} min={1} disabled={!row.isMain} onChange={(count) => this.count(place, count)} />
    ) : (
      <LineInput
        accessibilityLabel={`${row.productName ?? ''} 业务量`}
        placeholder="请填写"
        keyboardType="decimal-pad"
        maxLength={12}
        selectTextOnFocus
        disabled={!row.isMain}
        value={entered ?? quantity}
        onEnter={(text) => this.type(place, text)}
        isBoxed
      />
    );
    return (
      <View style={styles.side}>
        {isTied(row) ? <Text style={styles.tiedQuantity}>{quantity}</Text> : input}
        <Text style={styles.text}>{this.props.draft.unitOf(row)}</Text>
      </View>
    );
  }

  private renderCheck(row: OrderRow): React.ReactNode {
    const { draft } = this.props;
    if (!draft.hasTying) return null;
    if (!canBeTied(row)) return <View style={styles.noCheck} />;
    // Lines above this one may be removed before its tick is pressed.
    const placeNow = (): number => draft.mainRows.indexOf(row);
    const isChecked = this.state.checked === placeNow();
    return (
      <Touch
        accessibilityRole="checkbox"
        accessibilityState={{ checked: isChecked }}
        accessibilityLabel={`为${row.productName ?? ''}搭售`}
        onPress={() => this.drawAgain({ checked: isChecked ? undefined : placeNow() })}
      >
        <Tick isChosen={isChecked} style={styles.check} />
      </Touch>
    );
  }

  private renderRow(row: OrderRow, place: Place): React.ReactNode {
    const { expand } = this.props;
    const { diameterRangeStr, lengthRangeStr } = row;
    const item = { ...formatItem(row, true), productExtendList: [diameterRangeStr ?? '', lengthRangeStr ?? ''] };
    return (
      <View style={styles.row}>
        {this.renderCheck(row)}
        <View style={styles.product}>
          <KtProductItem data={item} showPolicy={!isTied(row)} right={this.renderPrice(row, item.disPrice)} />
          <View style={styles.below}>
            <View style={styles.facts}>
              {expand(row).map(({ label, value }) => (
                <Text key={label} style={styles.text}>
                  {label}：{value}
                </Text>
              ))}
            </View>
            {this.renderQuantity(row, place)}
            <DeleteIcon name={row.productName} onPress={() => this.askToRemove(place, row)} />
          </View>
          {isTied(row) && <Image source={pictures.tying} style={styles.badge} accessibilityLabel="搭售商品" />}
        </View>
      </View>
    );
  }

  override render(): React.ReactNode {
    const { draft, isCart, children } = this.props;
    const { rows, total } = draft;
    if (!rows.length) return null;
    const isPriced = !draft.isUnpriced && rows.every(this.isPriced);
    const sum = rows.reduce((before, row) => unit.math.add(before, draft.summedQuantity(row)), 0);
    const quantity = isCart ? rows.length : unit.currency(sum, { prefix: '' });
    return (
      <View style={styles.lines}>
        <Lines key={String(draft.hasTying)} lines={rows} draw={this.state.draw} />
        {children}
        <KtProductListBottomOrder
          title="总额"
          // The last sums belong to other quantities.
          total={isPriced ? total : '-'}
          totalFormat={isPriced}
          totalQuantity={isPriced ? quantity : undefined}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  lines: { marginTop: 8, backgroundColor: role.surface },
  row: { flexDirection: 'row', alignItems: 'center', borderBottomWidth: 1, borderColor: role.line },
  product: { flex: 1 },
  below: { flexDirection: 'row', alignItems: 'center', paddingLeft: 12, paddingBottom: 8 },
  facts: { flex: 1 },
  badge: { position: 'absolute', left: 12, top: 8, width: 28, height: 28 },
  noCheck: { width: 44 },
  check: { marginLeft: 12 },
  price: { fontSize: 14, lineHeight: 20, color: role.ink },
  facePrice: { fontSize: 12, lineHeight: 18, color: role.quiet, textDecorationLine: 'line-through' },
  text: { fontSize: 12, lineHeight: 18, color: role.quiet },
  side: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  tiedQuantity: { fontSize: 14, lineHeight: 24, color: role.ink },
});
