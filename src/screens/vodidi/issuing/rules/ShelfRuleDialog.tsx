import React from 'react';
import type { ShelfGoods } from '@/api/records/issuing/storageRules';
import { product } from '@/api/product';
import type { ProductClass } from '@/api/records/ordering/trade';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { TableColumn } from '@/components/card/KtTable';
import type { Chosen, FormField } from '@/components/form/formField';
import { KtAddBtn } from '@/components/form/KtAddBtn';
import { KtDialog } from '@/components/form/KtDialog';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { choices, select } from '@/components/form/lookup';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { LinesTable } from '@/components/form/LinesTable';
import { settleLine } from '@/components/form/settleLine';
import { addShelfGoods, type ShelfEntry, type ShelfPlace } from './shelfGoods';

interface Props extends Asked<ShelfEntry> {
  title: '新增' | '修改';
  given?: ShelfEntry;
  rel: PermissionRecord;
}

interface State extends ShelfEntry {
  /** The shelf cannot be changed, because goods have been added for it. It can again when they are all removed. */
  isFixed: boolean;
}

type Goods = { goodsName?: Chosen<ProductClass> };

const columns: TableColumn<ShelfGoods>[] = [
  { name: '序号', width: 60, render: ({ index }) => unit.serialNumber(index + 1) },
  { name: '品类名称', render: ({ row }) => row.goodsName ?? '' },
];

/** Enters which categories of goods go on one shelf. */
export class ShelfRuleDialog extends React.Component<Props, State> {
  override state: State = { place: {}, goods: [], ...this.props.given, isFixed: false };
  private place: KtDialogPageList<ShelfPlace> | null = null;
  private goods: KtDialogPageList<Goods> | null = null;

  private withRel = <Body extends object>(body: Body): Body => withRel(body, this.props.rel);

  private warehouses = choices(vodidiStorage.warehouseQuery, 'warehouseName', 'warehouseId', () =>
    this.withRel({ status: 'ENABLE', level: 1 } as const),
  );

  private areas = choices(vodidiStorage.getChildrenWarehouseByParentId, 'warehouseName', 'warehouseId', () =>
    this.withRel({ warehouseParentId: this.state.place.warehouse?.value as string | undefined }),
  );

  private categories = choices(product.pageQueryClassSubject, 'className', 'classId', () => this.withRel({}));

  private get noWarehouse(): string | false {
    return !this.state.place.warehouse?.value && '仓库';
  }

  private get placeFields(): FormField<ShelfPlace>[] {
    const { isFixed } = this.state;
    return [
      {
        ...select('仓库', 'warehouse', 'warehouseName', this.warehouses),
        required: true,
        disabled: isFixed,
        // The areas belong to the warehouse.
        empties: ['storageArea'],
        propose: this.proposeShelf,
      },
      { ...select('库区', 'storageArea', 'warehouseName', this.areas), required: true, disabled: isFixed, waitsFor: this.noWarehouse },
      { type: 'input', title: '货架名称', name: 'shelfName', required: true, disabled: isFixed, attr: { placeholder: '请填写' } },
    ];
  }

  private get goodsFields(): FormField<Goods>[] {
    return [{ ...select('上架品类', 'goodsName', 'className', this.categories), required: true, waitsFor: this.noWarehouse }];
  }

  /** Proposes the name of the warehouse's next shelf. */
  private proposeShelf = async ({ warehouse }: ShelfPlace) =>
    warehouse?.value ? { shelfName: await vodidiStorage.findWarehouseCode(this.withRel({ warehouseId: warehouse.value })) } : undefined;

  /** Adds goods once the shelf is complete: it cannot be changed while it has goods. */
  private submitGoods = (): void => this.place?.onSubmit(() => this.goods?.onSubmit((entered) => this.add(entered)));

  private add = ({ goodsName }: Goods, done?: () => void): void => {
    try {
      this.setState({ goods: addShelfGoods(this.state.goods, goodsName ?? {}), isFixed: true }, done);
    } catch (fault) {
      unit.Toast.show(fault);
    }
    // Empties the field: a category that is listed already would keep the others from being submitted.
    this.goods?.replace();
  };

  private remove = (place: number): void =>
    this.setState(({ goods, isFixed }) => ({
      goods: goods.filter((_entry, index) => index !== place),
      isFixed: isFixed && goods.length > 1,
    }));

  private submit = (): void =>
    this.place?.onSubmit((place) => {
      const hand = (): void => this.props.onSubmit({ place, goods: this.state.goods });
      const add = (): void => this.goods?.onSubmit((entered) => this.add(entered, hand));
      settleLine(this.goods, !this.state.goods.length, add, hand);
    });

  override render(): React.ReactNode {
    const { title, given, close } = this.props;
    return (
      <KtDialog title={title} holds={() => !unit.isEqual(this.state.goods, given?.goods ?? [])} close={close} onSubmit={this.submit}>
        <KtDialogPageList<ShelfPlace>
          ref={(form) => void (this.place = form)}
          list={this.placeFields}
          itemValue={given?.place}
          onChange={({ itemValues }) => this.setState({ place: itemValues })}
        />
        <KtDialogPageList<Goods> ref={(form) => void (this.goods = form)} list={this.goodsFields} />
        <KtAddBtn onPress={this.submitGoods} />
        <LinesTable title="上架品类" columns={columns} lines={this.state.goods} onRemove={this.remove} />
      </KtDialog>
    );
  }
}
