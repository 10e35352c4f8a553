import React from 'react';
import { StyleSheet, Text } from 'react-native';
import type { GradeStock, TransferItem, TransferWarehouse } from '@/api/records/issuing/transfers';
import { vodidiStorage } from '@/api/vodidiStorage';
import { QuantityLines } from '@/components/business/QuantityLines';
import type { Choice, ChoiceLoader, Chosen, FormField } from '@/components/form/formField';
import type { FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { LinesDialog } from '@/components/form/LinesDialog';
import { choices, select } from '@/components/form/lookup';
import { readPage } from '@/components/list/readPage';
import { waitFor } from '@/components/overlay/waitFor';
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
  type TransferEntry,
  type TransferLine,
  type TransferSettings,
} from './transferLines';

interface Props extends Asked<TransferEntry> {
  title: '新增' | '修改';
  settings: TransferSettings;
  /** The opener's permission to search. */
  rel: PermissionRecord;
  /** What is there already, and the lines for which the transfer has kept stock. */
  entry?: TransferEntry;
  kept?: TransferItem[];
}

type GoodsForm = KtDialogPageList<EnteredGoods>;

const isAutomatic = ({ type }: Pick<TransferWarehouse, 'type'> = {}): boolean => type === 'AUTOMATIC_WAREHOUSE';

const withoutAutomatic = (load: ChoiceLoader): ChoiceLoader =>
  pagedAs(load, async (params) => {
    const answer = (await load(params)) as { itemList: TransferWarehouse[] };
    return { ...answer, itemList: answer.itemList.filter((warehouse) => !isAutomatic(warehouse)) };
  });

const toGrade = (grade: GradeStock): Chosen<GradeStock> => ({
  ...grade,
  label: [grade.diameterRangeStr ?? '', grade.lengthRangeStr ?? ''].join(' '),
  value: grade.gradeProductId,
});

const missingOut = ({ outStock }: Places): string | undefined => (outStock?.value ? undefined : '请先选择移出仓');

/** Enters a transfer: from which warehouse to which, and how much of which goods. */
export class TransferDialog extends React.Component<Props, { grades: Chosen<GradeStock>[] }> {
  /** Those of the chosen product. */
  override state: { grades: Chosen<GradeStock>[] } = { grades: [] };

  private withRel = <Body extends object>(body: Body): Body => withRel(body, this.props.rel);

  /** All lines go the same way, which is settled by the first. */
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
    return rows.map((row) => ({ ...row, isMarked: true, attr: { ...row.attr, disabled: lines.length > 0, refusal: refusal(row.name) } }));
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

  private goodsFields = ({ head: places, begun: { good } }: TransferEntry & { begun: EnteredGoods }): FormField<EnteredGoods>[] => {
    const { stockTypes } = this.props.settings;
    const { grades } = this.state;
    const fixedType = this.fixedType(places);
    const goods = select(
      '商品信息',
      'good',
      'selectName',
      choices(vodidiStorage.stockAllProductListSwap, productLabel, 'sourceProductId', () => this.goodsQuery(places)),
    );
    const refusal = () => missingOut(places) ?? (places.inStock?.value ? undefined : '请先选择移入仓');
    const type: FormField<EnteredGoods> = fixedType
      ? { type: 'text', title: '库存类型', name: 'type', value: fixedType.label, disabled: true }
      : { type: 'picker', title: '库存类型', name: 'type', required: true, attr: { items: stockTypes } };
    const grade: FormField<EnteredGoods> = {
      type: 'select',
      title: '等级/分组',
      name: 'classAttr',
      required: true,
      attr: { list: grades, showSearchBar: false },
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
      { ...goods, required: true, attr: { ...goods.attr, refusal } },
      ...(good?.value && grades.length ? [grade] : []),
      ...(stockTypes ? [type] : []),
      number,
    ];
  };

  private changeGoods = ({ item, itemValues }: FormChange<EnteredGoods>, form: GoodsForm, entered: TransferEntry): void => {
    const { type } = itemValues;
    if (item.name === 'good') void this.chooseGood(form, entered);
    else if (item.name === 'type') void this.chooseType(form, entered);
    else if (item.name === 'classAttr' && (type?.value || !this.asksType(entered))) this.propose(form, entered);
  };

  /** Whether good or defective goods move is for the user to say. */
  private asksType({ head }: TransferEntry): boolean {
    return Boolean(this.props.settings.stockTypes) && !this.fixedType(head);
  }

  /** Another product has other grades. */
  private async chooseGood(form: GoodsForm, entered: TransferEntry): Promise<void> {
    const { good } = form.getValues();
    form.setValues({ good });
    this.setState({ grades: [] });
    if (!good?.value) return;
    const { outStock } = entered.head;
    let grades: GradeStock[] = [];
    if (!this.fixedType(entered.head)) {
      const query = this.withRel({
        warehouseOutTopId: outStock?.value,
        productId: good.sourceProductId,
        ...this.props.settings.gradeQuery,
      });
      const isFound = await waitFor('正在加载中...', async () => {
        grades = (await vodidiStorage.getSwapGradeProductAndQuantity(query)) ?? [];
      });
      // Without its grades nobody knows what the product would leave from.
      if (!isFound) {
        form.setValues();
        return;
      }
      this.setState({ grades: grades.map(toGrade) });
    }
    if (!grades.length && !this.asksType(entered)) this.propose(form, entered);
  }

  /** Good and defective goods are counted apart. */
  private async chooseType(form: GoodsForm, entered: TransferEntry): Promise<void> {
    const { good, type, classAttr } = form.getValues();
    form.setRelationValues({ number: undefined });
    if (!good?.value || !type?.value) return;
    const query = { ...this.goodsQuery(entered.head, type.value), sourceProductId: good.sourceProductId, current: 1, size: 20 };
    const isFound = await waitFor('正在加载中...', async () => {
      const { rows } = readPage(await vodidiStorage.stockAllProductListSwap(query));
      const held = { ...good, [this.props.settings.stockField]: 0, ...rows[0], stockType: type.value };
      form.setRelationValues({ good: held });
    });
    if (!isFound) form.setRelationValues({ type: undefined });
    else if (classAttr?.value || !this.state.grades.length) this.propose(form, entered);
  }

  /** The transfer has kept stock for its lines only where it was to leave from. */
  private keptIn({ outStock }: Places): TransferItem[] {
    const { entry, kept = [] } = this.props;
    return String(outStock?.value) === String(entry?.head.outStock?.value) ? kept : [];
  }

  private typed(values: EnteredGoods, places: Places): EnteredGoods {
    return { ...values, type: this.fixedType(places) ?? values.type };
  }

  /** Proposes all that can move. */
  private propose(form: GoodsForm, { head, lines }: TransferEntry): void {
    const goods = this.typed(form.getValues(), head);
    form.setRelationValues({ number: String(proposedQuantity(goods, lines, this.keptIn(head), this.props.settings)) });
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
        dependents={{ outStock: ['inStock'] }}
        fields={this.goodsFields}
        onChange={this.changeGoods}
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
