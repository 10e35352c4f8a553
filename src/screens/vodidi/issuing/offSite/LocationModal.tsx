import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { call } from '@/api/endpoint';
import type { MovedGoods, TransferLine } from '@/api/records/issuing/offSiteOrders';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import { waitFor } from '@/components/overlay/waitFor';
import { role } from '@/components/theme';
import type { PermissionRecord } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { send } from '@/documents/run';
import { LinesForm } from '@/components/form/LinesForm';
import { extractFirstValues, type StockLocation } from '@/stock/outbound/stock';
import { getCanInventoryLossBatchStock } from '@/stock/outbound/stockLookups';
import { type Direction, movedEntry, movedFault, openAt, toPlaces, unitOf, withEntry } from './movedGoods';
import { movedName } from './offSiteLines';
import { StockTip } from './StockTip';
import { shownQuantity } from '@/vocabulary/quantities';

interface Props extends Asked<MovedGoods[]> {
  line: TransferLine;
  direction: Direction;
  rel: PermissionRecord;
  /** The entries that were made before. */
  entries: MovedGoods[];
}

interface Values {
  warehouse?: Choice;
  /** The way to the location, from the top. */
  location?: Choice;
  batchNo?: Choice;
  outPlanCount?: Choice;
  /** The locations of the warehouse. They have no row of their own. */
  places?: StockLocation[];
}

interface State {
  /** The first values of the form. The dialog opens once they are known. */
  begun?: Values;
}

/** From which locations one line of a transfer is loaded, or into which it is put. */
export class LocationModal extends React.Component<Props, State> {
  override state: State = {};
  private lines: LinesForm<MovedGoods, Values> | null = null;
  /** How much of the line is held by each location that was looked at. */
  private held = new Map<unknown, number>();

  override componentDidMount(): void {
    void this.open();
  }

  private get warehouses(): Choice[] {
    const { line, direction } = this.props;
    const { warehouseIdAndName, inputWarehouseName, inputWarehouseId } = line;
    if (direction === 'in') return [{ label: inputWarehouseName ?? '', value: inputWarehouseId }];
    return unit.objectArrayReduce<Choice>(warehouseIdAndName, 'value');
  }

  /** Opens the dialog. Fields that have only one choice are filled in. */
  private async open(): Promise<void> {
    const [only, ...others] = this.warehouses;
    const { batch } = this.props.line;
    let values: Values = {};
    const isReady = await waitFor('正在加载中...', async () => {
      if (only && !others.length) {
        const found = await this.placesIn(only);
        values = { warehouse: only, ...found, ...(await this.quantityAt(found, this.props.entries)) };
      }
    });
    if (isReady) this.setState({ begun: { ...values, batchNo: { value: batch ?? '' } } });
    else this.props.close();
  }

  /** Loads the locations of a warehouse, and takes the only one. */
  private async placesIn(warehouse: Choice): Promise<Values> {
    const { line, direction, rel } = this.props;
    const { keyId, customerId, sourceProductId, productInfo, orderSn, gradeProductId, batch } = line;
    const warehouseTopId = warehouse.value;
    const places =
      direction === 'in'
        ? ((await send(call(vodidiStorage.getChildrenWarehouseNoParent, { warehouseTopId }), rel)) ?? [])
        : toPlaces(
            (await send(
              call(vodidiStorage.selectWarehouseInfoByKeyId, {
                warehouseTopId,
                keyId,
                customerId,
                orderSn,
                gradeProductId,
                batch,
                sourceProductId: productInfo?.sourceProductId ?? sourceProductId,
              }),
              rel,
            )) ?? [],
          );
    const path = extractFirstValues(places);
    return { places, ...(path.length && { location: { value: path } }) };
  }

  /** All that can be moved at the chosen location. */
  private async quantityAt({ location }: Values, entries: MovedGoods[]): Promise<Values | undefined> {
    const place = location?.value?.at(-1);
    return place && { outPlanCount: { value: await this.openFor(place, entries) } };
  }

  /** How much can be moved at a location. */
  private async openFor(place: StockLocation, entries: MovedGoods[]): Promise<string> {
    const { line, direction } = this.props;
    const stock = direction === 'in' ? undefined : await this.stockAt(place);
    return String(openAt(line, direction, { placeId: place.value, stock }, entries));
  }

  private async stockAt(place: StockLocation): Promise<number> {
    const known = this.held.get(place.value);
    if (known !== undefined) return known;
    const { batch, gradeProductId, sourceProductId, productId = '', orderSn } = this.props.line;
    const about = { stockType: 'QUALIFIED', updateType: 'CUSTOMER_STOCK', warehouseId: place.value };
    const goods = { batch: batch ?? '', gradeProductId: gradeProductId || 0, sourceProductId: sourceProductId || productId };
    const query = { moduleEnum: 'OFFSITE_TRANSFER_WAREHOUSE', batchStockParam: [{ ...goods, ...about, orderSn: orderSn ?? '' }] };
    const [held] = await getCanInventoryLossBatchStock(query, this.props.rel);
    const stock = Math.min(place.stock ?? 0, held ? (held.stock ?? 0) : Infinity);
    this.held.set(place.value, stock);
    return stock;
  }

  private add = async (values: Values, entries: MovedGoods[], take: (entries: MovedGoods[]) => void): Promise<void> => {
    const { warehouse = {}, location, outPlanCount } = values;
    const path: StockLocation[] = location?.value ?? [];
    const text = String(outPlanCount?.value ?? '');
    const { line } = this.props;
    await waitFor('正在加载中...', async () => {
      const fault = movedFault(text, line, Number(await this.openFor(path.at(-1)!, entries)));
      if (fault) throw fault;
      take(withEntry(entries, movedEntry(line, warehouse, path, Number(text))));
    });
  };

  private fields = (entries: MovedGoods[], { warehouse, places = [] }: Values): FormField<Values>[] => [
    {
      type: 'select',
      title: '仓库名称',
      name: 'warehouse',
      required: true,
      attr: { placeholder: '请选择仓库名称', showSearchBar: false, list: this.warehouses },
      empties: ['places', 'location'],
      follow: async (held) => (held.warehouse?.value ? this.placesIn(held.warehouse) : undefined),
    },
    {
      type: 'cascader',
      title: '库位',
      name: 'location',
      required: true,
      waitsFor: !warehouse?.value && '仓库名称',
      attr: { placeholder: '请选择库位', data: places, changeOnSelect: false },
      propose: (held) => this.quantityAt(held, entries),
    },
    { type: 'input', title: '批号', name: 'batchNo', disabled: true, attr: { placeholder: '无批号' } },
    {
      type: 'input',
      title: '移库量',
      name: 'outPlanCount',
      required: true,
      number: 'byScreen',
      attr: {
        placeholder: '请填写',
        suffix: (
          <>
            <Text style={styles.unit}>{unitOf(this.props.line)}</Text>
            {/* Locations into which goods are put don't say what they hold. */}
            {this.props.direction === 'out' && places.length > 0 && <StockTip places={places} line={this.props.line} />}
          </>
        ),
      },
    },
  ];

  private submit = (): void => this.lines?.submit((entries) => this.props.onSubmit(entries));

  override render(): React.ReactNode {
    const { line, entries, close } = this.props;
    const { orderSn, batch } = line;
    const { begun } = this.state;
    if (!begun) return null;
    const { warehouse, places, batchNo } = begun;
    return (
      <KtDialog title={movedName(line) || '添加货品信息'} holds={false} onSubmit={this.submit} close={close}>
        <LinesForm<MovedGoods, Values>
          ref={(lines) => void (this.lines = lines)}
          fields={this.fields}
          begun={begun}
          valuesFor={() => ({ warehouse, places, batchNo })}
          selected={entries}
          add={(values, before, take) => void this.add(values, before, take)}
          titleOf={(index) => `移库商品${unit.serialNumber(index + 1, 2)}`}
          describe={({ warehouseName, locationName, quantity }) => [
            { label: '订单号', value: orderSn ?? '' },
            { label: '仓库位置', value: warehouseName },
            { label: '库位', value: locationName },
            { label: '批号', value: batch ?? '' },
            { label: '移库量', value: shownQuantity(quantity, unitOf(line)) },
          ]}
        />
      </KtDialog>
    );
  }
}

const styles = StyleSheet.create({ unit: { fontSize: 14, color: role.quiet } });
