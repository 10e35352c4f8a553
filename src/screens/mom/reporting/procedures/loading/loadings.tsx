import { answered, call } from '@/api/endpoint';
import { momScan } from '@/api/momScan';
import type { BoxReport } from '@/api/records/mom/loadings';
import type { LineProcedureRow, LoadingReportType } from '@/api/records/mom/lineProcedures';
import { UnsavedPage } from '@/components/page/UnsavedPage';
import { dialog, Leading, type Question } from '@/documents/ask';
import { operation, type Page } from '@/documents/operation';
import { checkHeadTail } from '@/screens/mom/kit/headTail';
import { isOneByOne } from '@/screens/mom/kit/rows';
import { named, ProcedureReport } from '../ProcedureReport';
import type { Request } from '../report';
import { AssemblyPage } from './AssemblyPage';
import { type BoxAnswer, BoxesDialog } from './BoxesDialog';
import { BoxScan, type ScannedBox } from './BoxScan';
import { checkWaiting, linesOfBox, linesToFeed, withLines } from './boxes';
import { Loading } from './Loading';
import { LoadingPage } from './LoadingPage';

const withMaterials: (LoadingReportType | null | undefined)[] = ['SCAN_CODE_LOADING_GENERAL', 'SCAN_CODE_LOADING_PAGE'];

const isBoxed = ({ loadingReportType }: LineProcedureRow): boolean => loadingReportType === 'SCAN_CONTAINER_CODE';
const isLoaded = (row: LineProcedureRow): boolean => withMaterials.includes(row.loadingReportType) || isBoxed(row);

/** The unsent loadings of each list, by procedure. */
const inHand = new WeakMap<Page, Map<string, Loading>>();

function loadingOf(row: LineProcedureRow, page: Page): Loading {
  const loadings = inHand.get(page) ?? new Map<string, Loading>();
  inHand.set(page, loadings);
  const procedure = JSON.stringify(named(row));
  const loading = loadings.get(procedure) ?? new Loading(row);
  // Colleagues may have reported some pieces of the procedure since.
  loading.row = row;
  loadings.set(procedure, loading);
  return loading;
}

/** Asks before the list is left while a loading was not submitted. */
export const UnsentLoadings = ({ page }: { page: Page }): React.ReactNode => (
  <UnsavedPage holds={() => [...(inHand.get(page)?.values() ?? [])].some(({ fed, boxes }) => fed.length + boxes.length > 0)} />
);

export const feeding = operation({
  title: '扫码上料',
  point: '查询',
  needed: 'never',
  isSilent: true,
  isFor: (row: LineProcedureRow) => isLoaded(row) || isOneByOne(row),
  ask: async (row: LineProcedureRow, page: Page) => {
    await checkHeadTail(row, page, withMaterials.includes(row.loadingReportType) ? 'INSPECTION_AFTER_LOADING' : undefined);
    return dialog(LoadingPage, { report: new ProcedureReport(row, page), loading: loadingOf(row, page) });
  },
});

/** A question about a turnover box. The box is scanned first. */
const ofBox =
  <Answer,>(report: ProcedureReport, question: (box: ScannedBox) => Question<Answer>): Question<Answer> =>
  (asked) => (
    <Leading {...asked} first={(goOn) => <BoxScan report={report} onSubmit={(box) => goOn(question(box))} close={asked.close} />} />
  );

/** Reports the output of a turnover box by the code of the box. */
export const reportingBox = operation({
  title: '周转箱',
  point: '查询',
  needed: 'never',
  wait: '正在加载中...',
  isFor: isLoaded,
  ask: (row: LineProcedureRow, page: Page) => {
    const report = new ProcedureReport(row, page);
    return ofBox<BoxAnswer>(report, ({ found }) => (asked) => {
      const submit = (answer: BoxAnswer): void => {
        checkWaiting(answer.lines, report.row);
        asked.onSubmit(answer);
      };
      return <BoxesDialog {...asked} report={report} lines={linesOfBox(found)} isReported onSubmit={submit} />;
    });
  },
  send: (_row, { lines, isFaulty, pictures }) => {
    const { content, quantity } = lines[0]!;
    const report: BoxReport = { ...content, usedQuantity: quantity, qualifiedState: isFaulty ? 'NO' : 'YES', picList: pictures };
    return call(momScan.scanContainerCodeReport, report);
  },
});

/** Reports a procedure that works on pieces in turnover boxes, by the quantities that are taken out of the boxes. */
export const reportBoxes = (report: ProcedureReport): Question<Request> =>
  ofBox(report, ({ code, found }) => ({ onSubmit, close }) => {
    const loading = loadingOf(report.row, report.page);
    // The page has already sent the loading itself.
    const submitted = (): void => onSubmit(() => answered(undefined));
    const take = ({ lines }: BoxAnswer): void => {
      checkWaiting(lines, report.row);
      // The new content of the box already shows whether the earlier quantities were booked.
      loading.boxes.forEach((box) => loading.remove(box));
      loading.boxes = withLines([], lines, 'scan');
      loading.found.set(code, found);
    };
    return (
      <Leading<void>
        onSubmit={submitted}
        close={close}
        first={(goOn) => (
          <BoxesDialog
            report={report}
            lines={linesToFeed(found.prodContainerScanCodeDtoList ?? [], [])}
            onSubmit={(answer) => {
              take(answer);
              goOn(dialog(LoadingPage, { report, loading }));
            }}
            close={close}
          />
        )}
      />
    );
  });

/** Puts a product together from scanned components. */
export const assembling = operation({
  title: '扫码装配',
  point: '查询',
  needed: 'never',
  isFor: ({ loadingReportType }: LineProcedureRow) => loadingReportType === 'SCAN_CODE_ASSEMBLY',
  ask: (row: LineProcedureRow, page: Page) => dialog(AssemblyPage, { report: new ProcedureReport(row, page) }),
});
