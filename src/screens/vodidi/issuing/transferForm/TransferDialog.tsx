import React from 'react';
import type { GradeStock, TransferItem, TransferWarehouse } from '@/api/records/issuing/transfers';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { Choice, ChoiceLoader, Chosen, FormField } from '@/components/form/formField';
import { KtAddBtn } from '@/components/form/KtAddBtn';
import { KtDialog } from '@/components/form/KtDialog';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { choices, select } from '@/components/form/lookup';
import { readPage } from '@/components/list/readPage';
import { waitFor } from '@/components/overlay/waitFor';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { productLabel } from '../../receiving/installation/installSearch';
import {
  addLine,
  type EnteredGoods,
  type Places,
  proposedQuantity,
  type TransferEntry,
  type TransferLine,
  type TransferSettings,
} from './transferLines';
import { EnteredLines } from './EnteredLines';

interface Props extends Asked<TransferEntry> {
  title: '新增' | '修改';
  settings: TransferSettings;
  /** The opener's permission to search. */
  rel: PermissionRecord;
  /** What is there already, and the lines for which the transfer has kept stock. */
  entry?: TransferEntry;
  kept?: TransferItem[];
}

interface State extends TransferEntry {
  good?: EnteredGoods['good'];
  /** The grades of the chosen product. */
  grades: Chosen<GradeStock>[];
}

const isAutomatic = ({ type }: Pick<TransferWarehouse, 'type'> = {}): boolean => type === 'AUTOMATIC_WAREHOUSE';

const withoutAutomatic =
  (load: ChoiceLoader): ChoiceLoader =>
  async (params) => {
    const answer = (await load(params)) as { itemList: TransferWarehouse[] };
    return { ...answer, itemList: answer.itemList.filter((warehouse) => !isAutomatic(warehouse)) };
  };

const toGrade = (grade: GradeStock): Chosen<GradeStock> => ({
  ...grade,
  label: [grade.diameterRangeStr ?? '', grade.lengthRangeStr ?? ''].join(' '),
  value: grade.gradeProductId,
});

/** Enters a transfer: from which warehouse to which, and how much of which goods. */
export class TransferDialog extends React.Component<Props, State> {
  override state: State = { ...(this.props.entry ?? { places: {}, lines: [] }), grades: [] };
  private placesForm: KtDialogPageList<Places> | null = null;
  private goodsForm: KtDialogPageList<EnteredGoods> | null = null;

  private withRel = <Body extends object>(body: Body): Body => withRel(body, this.props.rel);

  // From where to where

  private missingOut = (): string | undefined => (this.state.places.outStock?.value ? undefined : '请先选择移出仓');

  /** All lines go the same way, which is settled by the first. */
  private placesFields(): FormField<Places>[] {
    const { receivesAnywhere } = this.props.settings;
    const { places, lines } = this.state;
    const warehouses = (more: () => object = () => ({})): ChoiceLoader =>
      choices(vodidiStorage.warehouseAllListSearchOutAndInput, 'warehouseName', 'warehouseId', () => this.withRel(more()));
    const suiting = (): object => ({ warehouseId: places.outStock?.value, nature: places.outStock?.nature });
    const receiving = receivesAnywhere ? warehouses() : withoutAutomatic(warehouses(suiting));
    const rows = [
      select('移出仓', 'outStock', 'warehouseName', withoutAutomatic(warehouses())),
      select('移入仓', 'inStock', 'warehouseName', receiving),
    ];
    const refusal = (name: string) => (name === 'inStock' && !receivesAnywhere ? this.missingOut : undefined);
    return rows.map((row) => ({
      ...row,
      required: true,
      attr: { ...row.attr, disabled: lines.length > 0, refusal: refusal(row.name) },
    }));
  }

  private changePlaces = ({ item, itemValues }: FormChange<Places>): void => {
    // Another warehouse has other goods, which go to other places.
    const isOut = item.name === 'outStock';
    if (isOut) this.placesForm?.clearValues(['inStock']);
    this.setState({ places: isOut ? { outStock: itemValues.outStock } : itemValues }, this.clearGoods);
  };

  // The goods

  /** An automatic warehouse takes good ones only. */
  private get fixedType(): Choice | undefined {
    return isAutomatic(this.state.places.inStock) ? this.props.settings.stockTypes?.find(({ value }) => value === 'QUALIFIED') : undefined;
  }

  private clearGoods = (): void => {
    this.goodsForm?.setValues({ type: this.fixedType });
    this.setState({ good: undefined, grades: [] });
  };

  /** The stock that one warehouse can give to the other. */
  private goodsQuery = (stockType: string | undefined = this.fixedType?.value) => {
    const { outStock, inStock } = this.state.places;
    return this.withRel({
      warehouseIdOut: outStock?.value,
      warehouseIdInput: inStock?.value,
      ...(stockType && { stockType }),
      ...([outStock, inStock].some((warehouse) => warehouse?.type === 'FIXED_ASSETS') && { warehouseType: 'FIXED_ASSETS' as const }),
    });
  };

  private goodsFields(): FormField<EnteredGoods>[] {
    const { stockTypes } = this.props.settings;
    const { places, good, grades } = this.state;
    const goods = select(
      '商品信息',
      'good',
      'selectName',
      choices(vodidiStorage.stockAllProductListSwap, productLabel, 'sourceProductId', this.goodsQuery),
    );
    const refusal = () => this.missingOut() ?? (places.inStock?.value ? undefined : '请先选择移入仓');
    const types: FormField<EnteredGoods> = {
      type: 'picker',
      title: '库存类型',
      name: 'type',
      required: true,
      attr: { items: stockTypes, disabled: Boolean(this.fixedType), placeholder: '请选择' },
    };
    const grade: FormField<EnteredGoods> = {
      type: 'select',
      title: '等级/分组',
      name: 'classAttr',
      required: true,
      attr: { list: grades, showSearchBar: false, placeholder: '请选择' },
    };
    const number: FormField<EnteredGoods> = {
      type: 'input',
      title: '数量',
      name: 'number',
      required: true,
      attr: { type: 'number', placeholder: '请填写', suffix: good?.unitName ?? '' },
    };
    return [
      { ...goods, required: true, attr: { ...goods.attr, refusal } },
      ...(grades.length ? [grade] : []),
      ...(stockTypes ? [types] : []),
      number,
    ];
  }

  private changeGoods = ({ item, itemValues }: FormChange<EnteredGoods>): void => {
    const { good, type, classAttr } = itemValues;
    if (item.name === 'good') void this.chooseGood(good);
    else if (item.name === 'type') void this.chooseType(good, type, classAttr);
    else if (item.name === 'classAttr' && (type?.value || !this.props.settings.stockTypes)) this.propose();
  };

  /** Another product has other grades. */
  private async chooseGood(good: EnteredGoods['good']): Promise<void> {
    const { gradeQuery, stockTypes } = this.props.settings;
    const { fixedType } = this;
    this.goodsForm?.setValues({ good, type: fixedType });
    this.setState({ good, grades: [] });
    if (!good?.value) return;
    let grades: GradeStock[] = [];
    if (!fixedType) {
      const query = this.withRel({
        warehouseOutTopId: this.state.places.outStock?.value,
        productId: good.sourceProductId,
        ...gradeQuery,
      });
      const isFound = await waitFor('正在加载中...', async () => {
        grades = (await vodidiStorage.getSwapGradeProductAndQuantity(query)) ?? [];
      });
      // Without its grades nobody knows what the product would leave from.
      if (!isFound) {
        this.clearGoods();
        return;
      }
      this.setState({ grades: grades.map(toGrade) });
    }
    if (!grades.length && (fixedType || !stockTypes)) this.propose();
  }

  /** Good and defective goods are counted apart. */
  private async chooseType(good: EnteredGoods['good'], type?: Choice, classAttr?: Choice): Promise<void> {
    this.goodsForm?.setRelationValues({ number: undefined });
    if (!good?.value || !type?.value) return;
    const query = { ...this.goodsQuery(type.value), sourceProductId: good.sourceProductId, current: 1, size: 20 };
    const isFound = await waitFor('正在加载中...', async () => {
      const { rows } = readPage(await vodidiStorage.stockAllProductListSwap(query));
      const held = { ...good, [this.props.settings.stockField]: 0, ...rows[0], stockType: type.value };
      this.goodsForm?.setRelationValues({ good: held });
    });
    if (!isFound) this.goodsForm?.setRelationValues({ type: undefined });
    else if (classAttr?.value || !this.state.grades.length) this.propose();
  }

  /** The transfer has kept stock for its lines only where it was to leave from. */
  private get kept(): TransferItem[] {
    const { entry, kept = [] } = this.props;
    return String(this.state.places.outStock?.value) === String(entry?.places.outStock?.value) ? kept : [];
  }

  /** Proposes all that can move. */
  private propose(): void {
    const entered = this.goodsForm?.getValues() ?? {};
    this.goodsForm?.setRelationValues({ number: String(proposedQuantity(entered, this.state.lines, this.kept, this.props.settings)) });
  }

  // The lines

  private add = (done?: () => void): void =>
    this.goodsForm?.onSubmit((entered) => {
      try {
        this.setState({ lines: addLine(this.state.lines, entered, this.kept, this.props.settings) }, () => {
          this.clearGoods();
          done?.();
        });
      } catch (fault) {
        unit.Toast.show(fault);
      }
    });

  private enter = (changed: TransferLine, inputCount: string): void =>
    this.setState(({ lines }) => ({ lines: lines.map((line) => (line === changed ? { ...line, inputCount } : line)) }));

  private remove = (removed: TransferLine): void => this.setState(({ lines }) => ({ lines: lines.filter((line) => line !== removed) }));

  /** What was entered and not added yet counts, too. */
  private submit = (): void => {
    const hand = (): void => this.props.onSubmit({ places: this.state.places, lines: this.state.lines });
    const { good, number } = this.goodsForm?.getValues() ?? {};
    if (good?.value || number?.value) this.add(hand);
    else hand();
  };

  override render(): React.ReactNode {
    const { title, settings, close } = this.props;
    const { places, lines } = this.state;
    return (
      <KtDialog opened title={title} close={close} onSubmit={this.submit}>
        <KtDialogPageList<Places>
          ref={(form) => void (this.placesForm = form)}
          list={this.placesFields()}
          itemValue={places}
          onChange={this.changePlaces}
        />
        <KtDialogPageList<EnteredGoods>
          ref={(form) => void (this.goodsForm = form)}
          list={this.goodsFields()}
          itemValue={{ type: this.fixedType }}
          onChange={this.changeGoods}
        />
        <KtAddBtn onPress={() => this.add()} />
        <EnteredLines lines={lines} stockTypes={settings.stockTypes} onEnter={this.enter} onRemove={this.remove} />
      </KtDialog>
    );
  }
}
