import React from 'react';
import { call } from '@/api/endpoint';
import type { ToolingScrap, ToolingScrapEntry } from '@/api/records/equipment/tooling';
import type { Warehouse } from '@/api/records/receiving/warehouses';
import { vodidiStorage } from '@/api/vodidiStorage';
import { joinedChoice, namedChoice } from '@/components/form/entries';
import type { Choice, Chosen, FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { FormChange } from '@/components/form/KtDialogPageList';
import { choices, matching, select } from '@/components/form/lookup';
import { readPage } from '@/components/list/readPage';
import { waitFor } from '@/components/overlay/waitFor';
import type { PermissionRecord } from '@/components/page/permissions';
import { isSame } from '@/core/trees';
import type { Asked } from '@/documents/ask';
import { send } from '@/documents/run';
import { pieceChoice, type PieceChoice, piecesIn, quantityField, quantityOf, sentPieces, typeField } from './tooling';

export interface ScrapValues {
  toolType?: Chosen<{ unitName?: string }>;
  warehouse?: Choice;
  area?: Choice;
  location?: Choice;
  productName?: Choice;
  quantity?: Choice;
  scrapReason?: Choice;
}

interface Props extends Asked<ScrapValues> {
  title: string;
  scrap?: ToolingScrap;
  rel: PermissionRecord;
}

export const scrapEntry = (values: ScrapValues): ToolingScrapEntry => {
  const { toolType, warehouse, area, location, productName, quantity, scrapReason } = values;
  return {
    frockAttributeTypeId: toolType?.value,
    frockAttributeTypeName: toolType?.label,
    warehouseId: warehouse?.value,
    warehouseName: warehouse?.label,
    warehouseSecondId: area?.value,
    warehouseSecondName: area?.label,
    warehouseOutId: location?.value,
    warehouseOutName: location?.label,
    scrapNum: quantityOf(quantity, productName),
    scrapReason: scrapReason?.value ?? '',
    frockScrapManagerProductEntityList: sentPieces(productName),
  };
};

/** Which pieces are written off, and where they lie. */
export class ScrapDialog extends React.Component<Props, { unitName?: string }> {
  override state = { unitName: this.props.scrap?.frockScrapManagerProductEntityList?.[0]?.unitName };
  private dialog: KtDialog<ScrapValues> | null = null;
  private values: ScrapValues = this.valuesOf(this.props.scrap ?? {});

  private valuesOf(scrap: ToolingScrap): ScrapValues {
    const pieces = scrap.frockScrapManagerProductEntityList?.map(pieceChoice);
    return {
      toolType: namedChoice(scrap.frockAttributeTypeName, scrap.frockAttributeTypeId),
      warehouse: namedChoice(scrap.warehouseName, scrap.warehouseId),
      area: namedChoice(scrap.warehouseSecondName, scrap.warehouseSecondId),
      location: namedChoice(scrap.warehouseOutName, scrap.warehouseOutId),
      productName: pieces && joinedChoice(pieces),
      quantity: namedChoice(scrap.scrapNum, String(scrap.scrapNum)),
      scrapReason: namedChoice(scrap.scrapReason),
    };
  }

  private fill(values: ScrapValues): void {
    this.values = { ...this.values, ...values };
    this.dialog?.setRelationValues(values);
  }

  /** What stands below a place. One without anything below it stands for itself. */
  private async placesBelow(place: Choice | undefined): Promise<Choice[]> {
    const asked = { warehouseParentId: place?.value, current: 1, size: 20_000, isTop: false, isRelation: false };
    const source = { planType: 'PRODUCTION_ORDER', sourceType: 'PRODUCTION_ORDER' };
    const found = await send(call(vodidiStorage.getChildrenWarehouseByParentId, { ...asked, ...source }), this.props.rel);
    const places = readPage<Warehouse>(found).rows.flatMap(
      ({ warehouseName, warehouseId }) => namedChoice(warehouseName, warehouseId) ?? [],
    );
    return places.length || !place ? places : [{ label: place.label, value: place.value }];
  }

  private async loadPieces(): Promise<PieceChoice[]> {
    const { toolType, warehouse, location } = this.values;
    if (!toolType?.value || !warehouse?.value || !location?.value) return [];
    const asked = { attributeTypeId: toolType.value, warehouseTopId: warehouse.value, warehouseId: location.value };
    return ((await send(call(vodidiStorage.findFrockBorrowProductNoByAttributeTypeId2, asked), this.props.rel)) ?? []).map(pieceChoice);
  }

  private choosePieces = (pieces: PieceChoice[]): void =>
    this.fill({ productName: pieces.length ? joinedChoice(pieces) : undefined, quantity: namedChoice(pieces.length) });

  private change = ({ item, itemValues }: FormChange<ScrapValues>): void => {
    this.values = itemValues;
    if (item.name === 'quantity' || item.name === 'scrapReason') return;
    if (item.name === 'productName') {
      this.choosePieces(piecesIn(itemValues.productName));
      return;
    }
    if (item.name === 'toolType') this.setState({ unitName: itemValues.toolType?.unitName });
    this.choosePieces([]);
    void waitFor('正在加载中...', async () => {
      if (item.name === 'warehouse') await this.takeOnlyArea();
      const { toolType, location } = this.values;
      const pieces = await this.loadPieces();
      if (pieces.length === 1 && this.isStill({ toolType, location })) this.choosePieces(pieces);
    });
  };

  /** What was looked up for an earlier choice may come too late. */
  private isStill = (chosen: Pick<ScrapValues, 'toolType' | 'warehouse' | 'location'>): boolean =>
    Object.entries(chosen).every(([name, entry]) => isSame(entry?.value, this.values[name as keyof ScrapValues]?.value));

  private async takeOnlyArea(): Promise<void> {
    const { warehouse } = this.values;
    const [area, ...others] = await this.placesBelow(warehouse);
    if (!area || others.length) return;
    const [location] = await this.placesBelow(area);
    if (this.isStill({ warehouse })) this.fill({ area, location });
  }

  private get rows(): FormField<ScrapValues>[] {
    const within = (row: keyof ScrapValues) => ({ row, as: 'warehouseParentId', isNeeded: true });
    const warehouses = choices(vodidiStorage.findFrockStockWarehousePage, 'warehouseName', 'warehouseId');
    return [
      typeField('toolType'),
      { ...select('仓库名称', 'warehouse', 'warehouseName', warehouses), required: true },
      {
        ...select('库区', 'area', 'houseName', async ({ houseName }) => matching(await this.placesBelow(this.values.warehouse), houseName)),
        required: true,
        within: within('warehouse'),
      },
      {
        ...select('库位', 'location', 'houseName', async ({ houseName }) => matching(await this.placesBelow(this.values.area), houseName)),
        required: true,
        within: within('area'),
      },
      {
        type: 'select',
        title: '工装信息',
        name: 'productName',
        required: true,
        within: within('location'),
        attr: {
          multiple: true,
          searchName: 'productName',
          emptyText: '该库位没有这类工装',
          refusal: () => (this.values.toolType?.value ? undefined : '请先选择工装类型'),
          list: async ({ productName }) => matching(await this.loadPieces(), productName),
        },
      },
      quantityField(this.state.unitName),
      {
        type: 'input',
        title: '报废原因',
        name: 'scrapReason',
        required: true,
        attr: { placeholder: '请填写', numberOfLines: 2, maxLen: 50 },
      },
    ];
  }

  override render(): React.ReactNode {
    const { title, onSubmit, close } = this.props;
    return (
      <KtDialog<ScrapValues>
        ref={(dialog) => void (this.dialog = dialog)}
        title={title}
        list={this.rows}
        values={this.values}
        onChange={this.change}
        onSubmit={onSubmit}
        close={close}
      />
    );
  }
}
