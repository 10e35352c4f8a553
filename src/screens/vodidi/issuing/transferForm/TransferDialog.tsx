import React from 'react';
import { StyleSheet, Text } from 'react-native';
import type { GradeStock, TransferItem, TransferWarehouse } from '@/api/records/issuing/transfers';
import { vodidiStorage } from '@/api/vodidiStorage';
import { QuantityLines } from '@/components/business/QuantityLines';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice, ChoiceLoader } from '@/components/picker/choice';
import { LinesDialog } from '@/components/form/LinesDialog';
import { choices, select } from '@/components/form/lookup';
import { readPage } from '@/components/list/readPage';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { role } from '@/components/theme';
import type { Asked } from '@/documents/ask';
import { pagedAs } from '@/api/endpoint';
import { productLabel } from '@/stock/productLabel';
import { shownProduct } from './shownProduct';
import {
  addLine,
  type EnteredGoods,
  type Places,
  proposedQuantity,
  toGrade,
  type TransferEntry,
  type TransferLine,
  type TransferSettings,
} from './transferLines';

interface Props extends Asked<TransferEntry> {
  title: '新增' | '修改';
  settings: TransferSettings;
  /** The opener's permission to search. */
  rel: PermissionRecord;
  /** The transfer that is changed, and the lines for which it has kept stock. */
  entry?: TransferEntry;
  kept?: TransferItem[];
}

const isAutomatic = ({ type }: Pick<TransferWarehouse, 'type'> = {}): boolean => type === 'AUTOMATIC_WAREHOUSE';

const withoutAutomatic = (load: ChoiceLoader): ChoiceLoader =>
  pagedAs(load, async (params) => {
    const answer = (await load(params)) as { itemList: TransferWarehouse[] };
    return { ...answer, itemList: answer.itemList.filter((warehouse) => !isAutomatic(warehouse)) };
  });

const missingOut = ({ outStock }: Places): string | undefined => (outStock?.value ? undefined : '请先选择移出仓');

/** Enters a transfer: from which warehouse to which, and how much of which goods. */
export class TransferDialog extends React.Component<Props> {
  private withRel = <Body extends object>(body: Body): Body => withRel(body, this.props.rel);

  /** All lines go the same way, which cannot be changed after the first of them. */
  private placeFields = ({ head: places, lines }: TransferEntry): FormField<Places>[] => {
    const { receivesAnywhere } = this.props.settings;
    const warehouses = (more: object = {}): ChoiceLoader =>
      choices(vodidiStorage.warehouseAllListSearchOutAndInput, 'warehouseName', 'warehouseId', () => this.withRel(more));
    const suiting = { warehouseId: places.outStock?.value, nature: places.outStock?.nature };
    const receiving = receivesAnywhere ? warehouses() : withoutAutomatic(warehouses(suiting));
    const rows = [
      select('移出仓', 'outStock', 'warehouseName', withoutAutomatic(warehouses())),
      select('移入仓', 'inStock', 'warehouseName', receiving),
    ];
    const refusal = (name: string) => (name === 'inStock' && !receivesAnywhere ? () => missingOut(places) : undefined);
    return rows.map((row) => ({
      ...row,
      isMarked: true,
      empties: row.name === 'outStock' ? ['inStock'] : [],
      disabled: lines.length > 0,
      attr: { ...row.attr, refusal: refusal(row.name) },
    }));
  };

  /** An automatic warehouse takes good ones only. */
  private fixedType({ inStock }: Places): Choice | undefined {
    return isAutomatic(inStock) ? this.props.settings.stockTypes?.find(({ value }) => value === 'QUALIFIED') : undefined;
  }

  /** The stock that one warehouse can give to the other. */
  private goodsQuery(places: Places, stockType: string | undefined = this.fixedType(places)?.value) {
    const { outStock, inStock } = places;
    return this.withRel({
      warehouseIdOut: outStock?.value,
      warehouseIdInput: inStock?.value,
      ...(stockType && { stockType }),
      ...([outStock, inStock].some((warehouse) => warehouse?.type === 'FIXED_ASSETS') && { warehouseType: 'FIXED_ASSETS' as const }),
    });
  }

  private goodsFields = (entered: TransferEntry & { begun: EnteredGoods }): FormField<EnteredGoods>[] => {
    const { stockTypes } = this.props.settings;
    const { head: places, begun } = entered;
    const { good, grades = [] } = begun;
    const fixedType = this.fixedType(places);
    const goods = select(
      '商品信息',
      'good',
      'selectName',
      choices(vodidiStorage.stockAllProductListSwap, productLabel, 'sourceProductId', () => this.goodsQuery(places)),
    );
    const propose = (held: EnteredGoods) => this.proposed(held, entered);
    const refusal = () => missingOut(places) ?? (places.inStock?.value ? undefined : '请先选择移入仓');
    const type: FormField<EnteredGoods> = fixedType
      ? { type: 'text', title: '库存类型', name: 'type', value: fixedType.label, disabled: true }
      : {
          type: 'picker',
          title: '库存类型',
          name: 'type',
          required: true,
          attr: { items: stockTypes },
          empties: ['number'],
          follow: (held) => this.followType(held, entered),
          propose,
        };
    const grade: FormField<EnteredGoods> = {
      type: 'select',
      title: '等级/分组',
      name: 'classAttr',
      required: true,
      attr: { list: grades, showSearchBar: false },
      empties: ['number'],
      propose,
    };
    const number: FormField<EnteredGoods> = {
      type: 'input',
      title: '数量',
      name: 'number',
      required: true,
      number: 'byScreen',
      attr: { placeholder: '请填写', suffix: good?.unitName ?? '' },
    };
    return [
      {
        ...goods,
        required: true,
        attr: { ...goods.attr, refusal },
        empties: ['type', 'classAttr', 'number'],
        follow: (held) => this.followGood(held, entered),
        propose,
      },
      ...(good?.value && grades.length ? [grade] : []),
      ...(stockTypes ? [type] : []),
      number,
    ];
  };

  /** Whether the user has to choose between good and defective goods. */
  private asksType({ head }: TransferEntry): boolean {
    return Boolean(this.props.settings.stockTypes) && !this.fixedType(head);
  }

  private async gradesOf(good: EnteredGoods['good'], { outStock }: Places): Promise<Chosen<GradeStock>[]> {
    const query = { warehouseOutTopId: outStock?.value, productId: good?.sourceProductId, ...this.props.settings.gradeQuery };
    return ((await vodidiStorage.getSwapGradeProductAndQuantity(this.withRel(query))) ?? []).map(toGrade);
  }

  /** Reads the grades of the chosen product. Without them it isn't known from which stock goods would leave. */
  private followGood = async (held: EnteredGoods, entered: TransferEntry) => {
    if (!held.good?.value) return undefined;
    const grades = this.fixedType(entered.head) ? [] : await this.gradesOf(held.good, entered.head);
    // The type may have been chosen first.
    return { grades, ...(await this.followType(held, entered)) };
  };

  /** Good and defective goods have separate stocks. */
  private followType = async (held: EnteredGoods, entered: TransferEntry) => {
    const { good, type } = held;
    if (!good?.value || !type?.value) return undefined;
    const query = { ...this.goodsQuery(entered.head, type.value), sourceProductId: good.sourceProductId, current: 1, size: 20 };
    const { rows } = readPage(await vodidiStorage.stockAllProductListSwap(query));
    return { good: { ...good, [this.props.settings.stockField]: 0, ...rows[0], stockType: type.value } };
  };

  /** The lines for which the transfer has kept stock. It did so only in the warehouse that it was to leave. */
  private keptIn({ outStock }: Places): TransferItem[] {
    const { entry, kept = [] } = this.props;
    return String(outStock?.value) === String(entry?.head.outStock?.value) ? kept : [];
  }

  private typed(values: EnteredGoods, places: Places): EnteredGoods {
    return { ...values, type: this.fixedType(places) ?? values.type };
  }

  /** Proposes all that can move, once product, type and grade are known. */
  private proposed(held: EnteredGoods, entered: TransferEntry): { number: string } | undefined {
    const { good, type, classAttr, grades = [] } = held;
    if (!good?.value || (this.asksType(entered) && !type?.value) || (grades.length && !classAttr?.value)) return undefined;
    const { head, lines } = entered;
    return { number: String(proposedQuantity(this.typed(held, head), lines, this.keptIn(head), this.props.settings)) };
  }

  private stockType = ({ stockType }: TransferLine): React.ReactNode => {
    const type = this.props.settings.stockTypes?.find(({ value }) => value === stockType);
    return type && <Text style={styles.type}>{type.label}</Text>;
  };

  override render(): React.ReactNode {
    const { title, settings, entry, onSubmit, close } = this.props;
    return (
      <LinesDialog<Places, TransferLine, EnteredGoods>
        title={title}
        head={this.placeFields}
        decisive={['outStock', 'inStock']}
        fields={this.goodsFields}
        add={(lines, values, places) => addLine(lines, this.typed(values, places), this.keptIn(places), settings)}
        given={entry}
        renderLines={(lines, _remove, replace) =>
          lines.length > 0 && (
            <QuantityLines
              lines={lines}
              show={shownProduct}
              unitOf={({ unitName }) => unitName ?? ''}
              textOf={({ inputCount }) => inputCount}
              renderAbove={this.stockType}
              enter={(line, text) => ({ ...line, inputCount: text.trim() })}
              onChange={replace}
            />
          )
        }
        onSubmit={onSubmit}
        close={close}
      />
    );
  }
}

const styles = StyleSheet.create({ type: { fontSize: 14, lineHeight: 20, color: role.quiet } });
