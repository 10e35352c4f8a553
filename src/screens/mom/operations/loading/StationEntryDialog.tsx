import React from 'react';
import { call } from '@/api/endpoint';
import { momScan } from '@/api/momScan';
import type { LoadedStation } from '@/api/records/mom/stationLoading';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { choiceField, choices } from '@/components/form/lookup';
import { readPage } from '@/components/list/readPage';
import { waitFor } from '@/components/overlay/waitFor';
import { withRel } from '@/components/page/permissions';
import { scannerLayer } from '@/components/scanner/scannerLayer';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import type { Page } from '@/documents/operation';
import { type Entered, sendChange } from '@/documents/sendOnce';
import { firstPage } from '../../kit/search';
import { batchesOf, enterBatch } from './batches';
import { type Direction, type EntryForm, loadingOf, missingChoice, stationValue, unloading } from './stationEntry';

interface Props extends Asked<void> {
  page: Page;
  direction: Direction;
}

const ofLine: (keyof EntryForm)[] = ['prodLineName'];
const ofSource: (keyof EntryForm)[] = [...ofLine, 'manufactureSn', 'orderSn'];
const ofProduct: (keyof EntryForm)[] = [...ofSource, 'productName'];

const withinLine = { row: 'prodLineName', as: 'prodLineId' };
const withinOrder = [withinLine, { row: 'manufactureSn', as: 'manufactureSn' }];
const withinSource = [...withinOrder, { row: 'orderSn', as: 'orderSn' }];

const stationChoice = (station: LoadedStation) => ({ ...station, label: station.prodLineNodeName ?? '', value: stationValue(station) });

/** Loads a station, or unloads it. The dialog sends by itself, as several entries may follow each other. */
export class StationEntryDialog extends React.Component<Props> {
  private form: KtDialogPageList<EntryForm> | null = null;
  private entered: Entered = {};

  private get values(): EntryForm {
    return this.form?.values ?? {};
  }

  /** The chosen order, as look-ups take it. */
  private get order() {
    const { prodLineName: line, manufactureSn: order, orderSn: source } = this.values;
    const { scanCodeType } = this.props.direction;
    return { scanCodeType, prodLineId: line?.prodLineId, manufactureSn: order?.manufactureSn, orderSn: source?.orderSn };
  }

  /** The chosen order and product, as the look-up of stations takes them. */
  private get product() {
    const { orderSn: source, productName: product } = this.values;
    return { ...this.order, materialProductId: product?.value, productId: source?.productId };
  }

  /** Tells which of the `needed` choices is missing. */
  private refusal = (needed: (keyof EntryForm)[]) => (): string | undefined => missingChoice(this.props.direction, this.values, needed);

  private isReady(needed: (keyof EntryForm)[]): boolean {
    const missing = this.refusal(needed)();
    if (missing) unit.Toast.show(missing);
    return !missing;
  }

  private fields(): FormField<EntryForm>[] {
    const { direction, page } = this.props;
    const { perAddRel, perSearchRel } = page.permissions;
    const { orderSn: source, productName: product } = this.values;
    const { scanCodeType } = direction;
    const add = () => withRel({}, perAddRel);
    const productId = source?.productId;
    const lines = choices(momScan.selectProdLineName, 'prodLineName', 'prodLineId', add);
    const orders = choices(momScan.selectManufactureSn, 'manufactureSn', 'manufactureSn', add);
    const sources = choices(momScan.selectOrderSn, 'orderSn', 'orderSn', add);
    const materials = choices(momScan.selectMaterial, 'productName', 'productId', () => ({ ...add(), productId }));
    const stations = choices(direction.stations, 'prodLineNodeName', stationValue, () => ({ ...add(), scanCodeType, productId }));
    const batches = batchesOf(() => withRel({ manufactureSn: this.order.manufactureSn, productId }, perSearchRel));
    const scanned = {
      title: direction.product.title,
      name: 'productName' as const,
      isMarked: true,
      within: withinSource,
      onScan: this.scanMaterial,
    };
    return [
      { ...choiceField('生产线名称', 'prodLineName', 'prodLineName', lines), isMarked: true },
      {
        ...choiceField('制令单号', 'manufactureSn', 'manufactureSn', orders, { refusal: this.refusal(ofLine) }),
        isMarked: true,
        within: withinLine,
      },
      {
        ...choiceField('来源单号', 'orderSn', 'orderSn', sources, { refusal: this.refusal(['manufactureSn']) }),
        isMarked: true,
        within: withinOrder,
        follow: this.findUnloaded,
        propose: this.proposeNumber,
      },
      {
        type: 'picker',
        title: '类型',
        name: 'state',
        isMarked: true,
        attr: { items: Object.entries(direction.states).map(([value, label]) => ({ label, value })) },
      },
      direction === unloading
        ? { ...scanned, type: 'text', attr: { placeholder: '选择来源单号或扫码' } }
        : {
            ...choiceField(direction.product.title, 'productName', 'productName', materials, { refusal: this.refusal(ofSource) }),
            ...scanned,
            // The quantity may come from a scanned pack of the former material.
            empties: ['numberQuantity'],
          },
      {
        ...choiceField('工位', 'stationName', 'prodLineNodeName', stations, { refusal: this.refusal(ofProduct) }),
        isMarked: true,
        within: [...withinSource, { row: 'productName', as: 'materialProductId' }],
        onScan: () => void this.scanStation(),
      },
      {
        type: 'input',
        title: '产量',
        name: 'numberQuantity',
        isMarked: true,
        within: withinSource,
        number: 'byScreen',
        attr: { suffix: product?.unitName ?? '' },
      },
      { type: 'input', title: '序列号', name: 'sortNo', isMarked: true, within: withinSource },
      {
        type: 'customSelect',
        title: '批次',
        name: 'batchNo',
        isMarked: true,
        within: withinSource,
        attr: {
          list: batches,
          searchName: 'batchNo',
          showSearchBar: true,
          refusal: this.refusal([...ofProduct, 'stationName']),
          onAdd: () => enterBatch(productId),
        },
      },
    ];
  }

  private fill(values: { [Name in keyof EntryForm]?: unknown }): void {
    this.form?.set(values);
    this.forceUpdate();
  }

  /** When a station is unloaded, the product follows from the order. */
  private findUnloaded = async ({ orderSn: source }: EntryForm) => {
    const { direction, page } = this.props;
    if (!source || direction !== unloading) return undefined;
    const found = await momScan.selectUnloadingProduct(withRel({ ...firstPage, ...this.order }, page.permissions.perAddRel));
    return found ? { productName: { ...found, label: found.productName, value: found.productId } } : undefined;
  };

  /** Proposes the next serial number. */
  private proposeNumber = async ({ orderSn: source }: EntryForm) =>
    source && { sortNo: (await momScan.getSortNo(withRel({ scanCodeLoadingId: source.id }, this.props.page.permissions.perAddRel))) ?? '' };

  /** Chooses the material of the scanned pack, with the whole quantity that is left in the pack. */
  private scanMaterial = (): void => {
    if (!this.isReady(ofSource)) return;
    const find = async (barcodeNum: string): Promise<void> => {
      const { order, values, props } = this;
      const found = await momScan.selectScanMaterial(withRel({ ...order, barcodeNum }, props.page.permissions.perSearchRel));
      if (!found) return;
      const { productId, productName, quantity } = found;
      this.fill({
        productName: { ...found, label: productName, value: productId },
        numberQuantity: quantity ?? '',
        // Another material may need another station.
        ...(productId !== values.productName?.value && { stationName: undefined }),
      });
    };
    scannerLayer.showScanner(({ barcodeNum }) => void waitFor('正在加载中...', () => find(barcodeNum)));
  };

  /** Chooses the station by its code. Refused if there is only one station. */
  private scanStation = async (): Promise<void> => {
    if (!this.isReady(ofProduct)) return;
    const { direction, page } = this.props;
    const { perAddRel, perSearchRel } = page.permissions;
    const { product } = this;
    let count = 0;
    const isCounted = await waitFor('正在加载中...', async () => {
      count = readPage(await direction.stations(withRel({ ...firstPage, ...product }, perAddRel))).rows.length;
    });
    if (!isCounted) return;
    if (count < 2) {
      unit.Toast.show('多工位才可扫码！ ');
      return;
    }
    const find = async (stationCode: string): Promise<void> => {
      const found = await momScan.selectScanUnloadingStation(withRel({ ...product, stationCode }, perSearchRel));
      if (found) this.fill({ stationName: stationChoice(found) });
    };
    scannerLayer.showScanner(({ barcodeNum }) => void waitFor('正在加载中...', () => find(barcodeNum)));
  };

  private submit = (isLast: boolean) => (): void => this.form?.onSubmit((values) => void this.send(values, isLast));

  private async send(values: EntryForm, isLast: boolean): Promise<void> {
    const { direction, onSubmit } = this.props;
    try {
      const isSent = await sendChange(this.entered, call(direction.send, loadingOf(direction, values)));
      if (isSent && isLast) onSubmit();
      else if (isSent) this.beginAgain();
    } catch (fault) {
      unit.Toast.show(fault);
    }
  }

  private beginAgain(): void {
    unit.Toast.show('操作成功');
    this.form?.replace();
    this.forceUpdate();
  }

  override render(): React.ReactNode {
    const { direction, close } = this.props;
    const buttons = [
      { title: '取消', type: 'white', goesBack: true } as const,
      { title: '继续', type: 'white', onPress: this.submit(false) } as const,
      { title: '提交', onPress: this.submit(true) },
    ];
    return (
      <KtDialog title={direction.title} holds={false} close={close} BottomComponent={<KtDetailButton list={buttons} />}>
        <KtDialogPageList<EntryForm>
          ref={(form) => void (this.form = form)}
          list={this.fields()}
          onChange={() => this.forceUpdate()}
          onFill={() => this.forceUpdate()}
        />
      </KtDialog>
    );
  }
}
