/*
 * Answers requests about inspections of produced pieces: it lists what waits or is finished, hands
 * out the items to check, and takes in the results. Works of the ways discrete, mutual, flow and
 * product share one list and go out through listed or done, then shown and page, while their
 * results go to inspect. Patrols and articles are kept apart, and their results are written
 * straight into the stored objects here. An article's result is also put into headTailResults,
 * which the reporting handlers read.
 */
import type { DiscreteInspection } from '@/api/records/mom/inspections';
import type { InspectionWork } from '@/api/records/mom/processInspections';
import { headTailResults } from '../../world/mom/production';
import {
  articles,
  findPatrol,
  findWork,
  inspect,
  isWaiting,
  patrols,
  piecesAt,
  type StoredArticle,
  type StoredPatrol,
  type StoredWork,
  type Way,
  works,
} from '../../world/mom/processes';
import { findStaff } from '../../world/staff';
import { search, unique } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { fits } from './production';
import { page } from '../page';

/**
 * Leaves the procedure, items and toolings out of a list row. The records shrink to their ids, and
 * inspectionRecordItem accepts such ids to fetch the full records.
 */
const shown = ({ way: _way, procedure: _procedure, items: _items, records, toolings: _toolings, ...row }: StoredWork) => ({
  ...row,
  ids: records.map(({ id }) => id),
});

/**
 * The request is matched against the procedure of a work, so its dates are compared with the dates
 * of the procedure, not of the inspection. The filter makes a new array, which is why done can
 * sort it without reordering works.
 */
const listed = (way: Way, asked: Body, isOpen = true): StoredWork[] =>
  works.filter((each) => each.way === way && isWaiting(each) === isOpen && fits(asked)(each.procedure));

const dateOf = ({ records }: StoredWork): string => String(records[0]?.createDate);

/** Finished inspections, the newest first. */
const done = (way: Way): StoredWork[] => listed(way, {}, false).sort((one, other) => dateOf(other).localeCompare(dateOf(one)));

/** Finished inspections with the field names that clients expect. The name for the quantity depends on the type. */
const inspected = (way: Way, asked: Body) =>
  page(
    done(way).map((each) => {
      // In a mutual row, an amount of 5 leaves as amountOfInspection: 5 and the key
      // amountOfInspected is absent. The other ways keep the name amountOfInspected.
      const { amountOfInspected, ...row } = shown(each);
      const amounts = way === 'mutual' ? { amountOfInspection: amountOfInspected } : { amountOfInspected };
      return { ...row, ...amounts, qualityDiscreteProcessInspectionId: each.id, lineSchdulingId: each.lineSchedulingId };
    }),
    asked,
  );

/**
 * Both limits are inclusive and compared as text. An empty or absent limit does not restrict
 * anything.
 */
const isMadeIn =
  ({ startDate, endDate }: Body) =>
  ({ createDate }: { createDate?: unknown }): boolean =>
    (!startDate || String(createDate) >= startDate) && (!endDate || String(createDate) <= endDate);

/**
 * Serves discrete and mutual pieces alike, because the id alone finds the work whatever its way
 * is.
 */
const inspectPiece = (found: DiscreteInspection, userName: string): void =>
  inspect(
    findWork(found.id),
    {
      inspectionDetail: found.qualDiscreteProcInspectionDetailDtos,
      inspectResult: found.inspectionResult,
      // An explanation of a failure is not required.
      approvalInstructions: found.approvalInstructions || undefined,
      pic: found.pictures,
      toolings: found.toolingInfos,
    },
    userName,
  );

const shownPatrol = ({ items: _items, ...row }: StoredPatrol) => row;
const shownArticle = ({ items: _items, record: _record, ...row }: StoredArticle) => row;

/**
 * Takes the first article that matches all three keys. The declared return type relies on refuse
 * not returning.
 */
const findArticle = ({ prodLineNodeId, productId, procedureName }: Body): StoredArticle =>
  search(articles, { prodLineNodeId, productId, procedureName })[0] ?? refuse('该检验不存在，请刷新列表');

export const momProcessInspections = {
  momQuality: {
    queryQualityDiscreteProcessInspection: (asked) => {
      // Each waiting piece turns into a row about its procedure. Merging rows with equal ids
      // before paging makes a page hold procedures, not single pieces.
      const rows = unique(
        listed('discrete', asked).map((piece): InspectionWork => {
          // The counts come from piecesAt, not from the filtered list. If it gives 5 pieces and 3
          // are waiting, the row tells 3 not inspected and 2 inspected.
          const own = piecesAt(piece.procedureAttributeId);
          const open = own.filter(isWaiting).length;
          return {
            ...shown(piece),
            id: piece.procedureAttributeId,
            sortNo: undefined,
            quantityNotInspected: open,
            amountOfInspected: own.length - open,
          };
        }),
        'id',
      );
      return page(rows, asked);
    },
    // This id is the procedureAttributeId that the discrete list sent out as the id of its row,
    // whereas the step, record and tooling requests expect the id of a work.
    queryQualityDiscreteProcessInspectionPiece: ({ id, ...asked }) => page(piecesAt(id).filter(isWaiting).map(shown), asked),
    queryQualityDiscreteProcessInspectionItem: (asked) => inspected('discrete', asked),
    selectQualityDiscreteProcessInspectionStep: ({ id }) => findWork(id).items,
    addQualityDiscreteProcessInspection: inspectPiece,
    selectQualityProcessInspectionStepDetails: ({ id, ...asked }) => page(findWork(id).records, asked),
    selectQualityTooling: ({ id }) => findWork(id).toolings,

    queryQualityMutualProcessInspection: (asked) => page(listed('mutual', asked).map(shown), asked),
    queryQualityMutualProcessInspectionItem: (asked) => inspected('mutual', asked),
    selectQualityMutualProcessInspectionStep: ({ id }) => findWork(id).items,
    addQualityMutualProcessInspection: inspectPiece,

    // Any state other than WAIT_INSPECT, even a missing one, gives the finished works.
    queryQualityFlowProcessInspection: ({ inspectState, ...asked }) =>
      page(listed('flow', asked, inspectState === 'WAIT_INSPECT').map(shown), asked),
    selectQualityProcessInspectionStep: ({ prodLineNodeId, productId }) =>
      works.find((each) => each.way === 'flow' && each.prodLineNodeId === prodLineNodeId && each.productId === productId)?.items ?? [],
    addQualityFlowProcessInspection: ({ dtos, inspectionResult, ...found }, userName) => {
      const { prodLineNodeId, productId, manufactureId } = found;
      // Searches only waiting works, and with an empty request so that no department or period can
      // hide the match. If none is waiting, the submission is refused.
      const work = listed('flow', {}).find(
        (each) => each.prodLineNodeId === prodLineNodeId && each.productId === productId && each.manufactureId === manufactureId,
      );
      // Everything except the exact text 合格 is stored as a failure, including a missing result.
      const inspectResult = inspectionResult === '合格' ? 'QUALIFIED' : 'UN_QUALIFIED';
      inspect(work ?? refuse('该产品已检验，请刷新列表'), { inspectionDetail: dtos, inspectResult }, userName);
    },

    queryQualityProductInspection: (asked) => page(listed('product', asked).map(shown), asked),
    // The period is taken out of the request because it applies to the inspection records here.
    // One record inside the period is enough to keep the work.
    queryQualityProductInspectionItem: ({ startDate, endDate, ...asked }) =>
      page(
        done('product')
          .filter(({ records }) => records.some(isMadeIn({ startDate, endDate })))
          .map(shown),
        asked,
      ),
    selectItem: ({ productId, lineManufactureOrderId }) =>
      works.find(
        (each) => each.way === 'product' && each.bomProductId === productId && each.lineManufactureOrderId === lineManufactureOrderId,
      )?.items ?? [],
    addQualityProductInspection: ({ id, determineResult, bomProductCheckItemDtoList: inspectionDetail }, userName) =>
      inspect(findWork(id), { inspectionDetail, inspectResult: determineResult === '合格' ? 'QUALIFIED' : 'UN_QUALIFIED' }, userName),
    // Looks through the records of all works regardless of their way, and turns the stored result
    // back into the client's wording. Without ids the page is empty.
    inspectionRecordItem: ({ ids, ...asked }) =>
      page(
        works
          .flatMap(({ records }) => records)
          .filter(({ id }) => ids?.includes(id))
          .map(({ billNo, createDate, inspectResult, inspectionDetail: bomProductCheckItemDtoList }) => ({
            billNo,
            createDate,
            bomProductCheckItemDtoList,
            determineResult: inspectResult === 'QUALIFIED' ? '合格' : '不合格',
          })),
        asked,
      ),

    // A patrol counts as reviewed once it has an inspectionResult, so ALREADY_REVIEW selects those
    // with one and any other state selects those without.
    getPatrolInspectionPage: ({ inspectState, prodLineId, startDate, endDate, ...asked }) =>
      page(
        search(patrols, { prodLineId })
          .filter(({ inspectionResult }) => Boolean(inspectionResult) === (inspectState === 'ALREADY_REVIEW'))
          .filter(isMadeIn({ startDate, endDate }))
          .map(shownPatrol),
        asked,
      ),
    getPatrolInspectionItem: ({ id }) => findPatrol(id).items,
    // Both checks come before the assignment, so a refused request leaves the patrol unchanged. A
    // stored result closes the patrol to further submissions.
    saveInspectionResultItem: ({ id, inspectionResult, prodPatrolInspectionItemDtoList: items }) => {
      const patrol = findPatrol(id);
      if (patrol.inspectionResult) refuse('该检验已完成，请刷新列表');
      if (!items.length) refuse('请填写检验结果');
      Object.assign(patrol, { inspectionResult, items });
    },

    // The department is matched by the start of its id, so a shorter id also covers the longer ids
    // that begin with it. The empty default matches every article.
    getHeadTailInspectionPage: ({ type, productionLineId, departmentId = '', ...asked }) =>
      page(
        search(articles, { type, productionLineId })
          .filter((each) => String((each as Body)['departmentId']).startsWith(departmentId))
          .map(shownArticle),
        asked,
      ),
    getHeadTailInspectionProjectPage: (asked) => findArticle(asked).items,
    getHeadTailInspectionRecord: ({ id }) => articles.find((each) => each.id === id)?.record,
    // Only a QUALIFIED article is closed. One that failed can be submitted again, and the new
    // result and record then replace the old ones.
    addHeadTailInspection: ({ id, inspectionResult, items, picList }, userName) => {
      const article = articles.find((each) => each.id === id) ?? refuse('该检验不存在，请刷新列表');
      if (article.inspectionResult === 'QUALIFIED') refuse('该检验已完成，请刷新列表');
      if (!items.length || !inspectionResult) refuse('请填写检验结果');
      Object.assign(article, { inspectionResult, record: { items, picList }, inspectionStaffName: findStaff(userName)?.staffName });
      // The station may continue only if the result is good.
      headTailResults.set(article.prodLineNodeId ?? '', inspectionResult);
    },
  },
} satisfies Handlers;
