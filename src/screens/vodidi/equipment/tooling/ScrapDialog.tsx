import React from 'react';
import { call } from '@/api/endpoint';
import type { ToolingScrap, ToolingScrapEntry } from '@/api/records/equipment/tooling';
import type { Warehouse } from '@/api/records/receiving/warehouses';
import { vodidiStorage } from '@/api/vodidiStorage';
import { joinedChoice, namedChoice, knownText } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import { type Choice, matching } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import { choices, select } from '@/components/form/lookup';
import { readPage } from '@/components/list/readPage';
import type { PermissionRecord } from '@/components/page/permissions';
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

/** Asks which pieces are written off, and for their place. */
export class ScrapDialog extends React.Component<Props> {
  private unitName = this.props.scrap?.frockScrapManagerProductEntityList?.[0]?.unitName;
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
      scrapReason: knownText(scrap.scrapReason),
    };
  }

  private hold = (values: ScrapValues): void => {
    this.values = values;
    this.forceUpdate();
  };

  /** The places below a place. If there are none, the place itself. */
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

  /** Proposes the piece if there is only one at the place. */
  private proposePiece = async (): Promise<ScrapValues | undefined> => {
    const pieces = await this.loadPieces();
    return pieces.length === 1 ? { productName: joinedChoice(pieces) } : undefined;
  };

  /** Proposes the area if the warehouse has only one, with its first location. */
  private proposePlace = async ({ warehouse }: ScrapValues): Promise<ScrapValues | undefined> => {
    if (!warehouse?.value) return undefined;
    const [area, ...others] = await this.placesBelow(warehouse);
    return area && !others.length ? { area, location: (await this.placesBelow(area))[0] } : undefined;
  };

  private get rows(): FormField<ScrapValues>[] {
    const within = (row: keyof ScrapValues) => ({ row, as: 'warehouseParentId', isNeeded: true });
    const warehouses = choices(vodidiStorage.findFrockStockWarehousePage, 'warehouseName', 'warehouseId');
    return [
      { ...typeField('toolType'), empties: ['productName'], propose: this.proposePiece },
      { ...select('仓库名称', 'warehouse', 'warehouseName', warehouses), required: true, propose: this.proposePlace },
      {
        ...select('库区', 'area', 'houseName', async ({ houseName }) => matching(await this.placesBelow(this.values.warehouse), houseName)),
        required: true,
        within: within('warehouse'),
      },
      {
        ...select('库位', 'location', 'houseName', async ({ houseName }) => matching(await this.placesBelow(this.values.area), houseName)),
        required: true,
        within: within('area'),
        propose: this.proposePiece,
      },
      {
        type: 'select',
        title: '工装信息',
        name: 'productName',
        required: true,
        within: within('location'),
        follow: ({ productName }) => ({ quantity: knownText(piecesIn(productName).length) }),
        attr: {
          multiple: true,
          searchName: 'productName',
          emptyText: '该库位没有这类工装',
          refusal: () => (this.values.toolType?.value ? undefined : '请先选择工装类型'),
          list: async ({ productName }) => matching(await this.loadPieces(), productName),
        },
      },
      quantityField(this.values.toolType?.unitName ?? this.unitName),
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
        title={title}
        list={this.rows}
        values={this.values}
        onChange={({ itemValues }) => this.hold(itemValues)}
        onFill={this.hold}
        onSubmit={onSubmit}
        close={close}
      />
    );
  }
}
