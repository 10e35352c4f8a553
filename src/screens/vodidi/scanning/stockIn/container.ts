import { isYes } from '@/core/flags';
import { call } from '@/api/endpoint';
import type { Container, ContainerItem, GoodsToReceive, StockInScan } from '@/api/records/scanning/scanning';
import { vodidiBarcode } from '@/api/vodidiBarcode';
import { waitFor } from '@/components/overlay/waitFor';
import { ask, dialog } from '@/documents/ask';
import type { Page } from '@/documents/operation';
import { type DocumentChoice, labelOf } from '../work/documents';
import { isRead, type ScannedLine } from '../work/lines';
import type { Found } from '../work/scanJob';
import { isQuantity } from '@/vocabulary/quantities';
import { ContainerDialog } from './ContainerDialog';
import { documentOf, type InWork, type StockInWork } from './stockInWork';

type Take = NonNullable<Found<GoodsToReceive, StockInWork>['take']>;
/** Finds the document with a number. */
type FindDocument = (number: string, page: Page) => Promise<DocumentChoice | undefined>;

/** The reported goods of a container. Each has the plan's line with which it comes, if the server knows that line. */
export const reportedLines = (
  reported: ContainerItem[],
  { bo, documentCode }: StockInScan<GoodsToReceive>,
  code: string,
): ScannedLine<GoodsToReceive>[] =>
  reported.map(({ quantity = 0, ...item }) => {
    const planned = [bo ?? []]
      .flat()
      .find(
        ({ productId, sourceFromSN }) =>
          String(productId) === String(item.productId) && sourceFromSN === item.orderSn && documentCode === item.manufactureSn,
      );
    return { ...item, ...planned, num: quantity, quantity, barcodeNum: [code] };
  });

/** Takes over a container, of which all goods or a part are reported. That begins new work. */
export const takeContainer =
  (container: Container, findDocument: FindDocument): Take =>
  async (session) => {
    const { page, work } = session;
    const code = container.collectSn ?? '';
    if (!container.containerBarcodeItemBoList?.length) throw '周转箱内没有货品';
    if (work.lines.some(isRead) && !(await session.agreesToLeave())) return;
    await ask(dialog(ContainerDialog, { container }), (reported) =>
      waitFor('数据加载中...', async () => {
        const answer = await page.read(call(vodidiBarcode.scanContainerCode, { ...container, containerBarcodeItemBoList: reported }));
        if (!answer) throw '单据号不存在';
        const lines = reportedLines(reported, answer, code);
        // The unit of the goods is only known now. The dialog has checked the decimals.
        const broken = lines.find(({ quantity, unitType }) => !isQuantity(String(quantity), unitType, { decimals: Infinity }));
        if (broken) throw `【${broken.productName ?? ''}】报产数量输入格式不正确`;
        const number = reported[0]?.manufactureSn ?? '';
        const order = await findDocument(number, page);
        const names = { label: order ? labelOf(order) : number, party: order?.sponsor ?? '' };
        session.begin({ ...documentOf(answer), ...names, sn: code, isContainer: true }, lines);
      }),
    );
  };

/** Throws if the container no longer has the goods: somebody else may have emptied it since it was read. */
export async function checkContainer({ document, lines }: InWork, page: Page): Promise<void> {
  if (!document?.isContainer) return;
  const answers = await Promise.all(
    lines.map(({ orderSn, manufactureSn, productId, quantity }) => {
      const body = { collectSn: document.sn, orderSn, manufactureSn, productId, quantity, submitState: false } as const;
      return page.read(call(vodidiBarcode.submitContainerBarCode, body));
    }),
  );
  if (!answers.every(isYes)) throw '周转箱内货品数量已变化,请重新扫码';
}
