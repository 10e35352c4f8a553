/*
 * Defines the inspection screens for procedures and products as document kinds. A shared builder
 * turns a settings object into a tab of waiting work, plus an optional tab of finished work, and
 * makes one inspect operation from the same settings. That operation is reached either through the
 * card buttons, which also hand it to the file viewer, or as a plain operation of the tab. Former
 * inspections open from the header or from a button on the finished cards. The list of discrete
 * procedures is written out by hand instead, because it has no inspect operation of its own.
 */
import React from 'react';
import { altered, call } from '@/api/endpoint';
import { momQuality } from '@/api/momQuality';
import type { InspectedPieceRecord, InspectionWork, ProductWork } from '@/api/records/mom/processInspections';
import { KtButtonGroup } from '@/components/card/KtButtonGroup';
import { readPage } from '@/components/list/readPage';
import { appStore } from '@/core/store/appStore';
import { asListed, type HeadProps, type Kind, noDetail, type Tab, tab } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { buttonsOf } from '@/documents/run';
import { prepareCaption } from '../../kit/caption';
import { DetailHeader } from '../../kit/inspection/DetailHeader';
import { discreteProcessTest } from '../../kit/inspection/discreteProcessTest';
import { inspectionRules } from '../../kit/inspection/inspectionRules';
import { recordRows, showSubItemRecords, showSubRecordItem } from '../../kit/inspection/records';
import { lineSearch, timeNames, timeSearch } from '../../kit/search';
import { flowInspection, productInspection, recordOf } from './bodies';
import { inspectedCard, shiftText, workDrawing } from './inspectedWork';
import { type Inspecting, inspecting, judgedSheet } from './inspecting';
import { showProcedureFile } from './showProcedureFile';

/** The settings in which the four inspections differ. */
interface Settings<Row, Body> extends Inspecting<Row, Body> {
  title: string;
  /**
   * Either a ready call or a function of the page. The function is needed if the request depends
   * on the route, as for the pieces of one procedure.
   */
  list: Tab<Row>['list'];
  /** False if the list belongs to a single procedure. */
  hasSearch?: boolean;
  /** False if the inspection is about a product, not about a procedure. */
  hasFiles?: boolean;
  /** Opens the list of former inspections. */
  showRecords?: (page: Page) => void;
  /** A tab for former inspections. */
  inspected?: Partial<Tab<Row>> & Pick<Tab<Row>, 'list'>;
}

/** The inspector, with the shift of the first row. */
const inspector = (showRecords?: (page: Page) => void) =>
  function Inspector({ page }: HeadProps): React.ReactNode {
    // getState reads the account at drawing time without subscribing to it, so a later change of
    // the account shows only when the header is drawn again.
    const { staffName, positionName, avatar, picture } = appStore.getState().account.staffInfo;
    // While nothing is listed, or if the list is empty, shiftText is given undefined and has to
    // cope with it.
    const time = `班次：${shiftText(page.listed?.rows[0])}`;
    return (
      <DetailHeader
        user={{ staffName, positionName: `岗位名称:${positionName ?? ''}`, avatar: avatar || picture, time }}
        showRight={Boolean(showRecords)}
        onPress={() => showRecords?.(page)}
      />
    );
  };

/** The buttons for the files of a procedure. They stand on each card, from the right. */
const files = [
  { title: '工艺卡', icon: 'manual', type: 'white' },
  { title: '工序图纸', icon: 'drawing', type: 'white' },
] as const;

/**
 * The inspect operation is made once, so the card button, the file viewer and the tab share the
 * same one. With hasFiles it is drawn by Buttons as part of CardExtra, without hasFiles it goes
 * into operations. The tab gets only one of the two, so the operation isn't offered twice.
 */
function processInspection<Row extends InspectionWork, Body extends object>(settings: Settings<Row, Body>): Kind<Row> {
  const { title, list, hasSearch = true, hasFiles = true, showRecords, inspected } = settings;
  const inspect = inspecting(settings);
  const Buttons: Tab<Row>['CardExtra'] = ({ doc, page }) => (
    <KtButtonGroup
      list={[
        ...buttonsOf([inspect], doc, page),
        ...files.map((file) => ({ ...file, onPress: () => void showProcedureFile(file.title, doc, page, inspect) })),
      ]}
    />
  );
  // If hasSearch is false, spreading false adds no key, so the tab has no search property at all.
  // The finished tab spreads its own settings after these and can therefore override each of them.
  const common = { ...workDrawing, detail: noDetail, ...(hasSearch && { search: lineSearch }) };
  return {
    title,
    prepare: prepareCaption,
    tabs: [
      tab<Row>({
        ...common,
        title: '待检验',
        value: 'WAIT_INSPECT',
        list,
        Head: inspector(showRecords),
        ...(hasFiles ? { CardExtra: Buttons } : { operations: [inspect] }),
      }),
      ...(inspected ? [tab<Row>({ ...common, title: '已检验', value: 'ALREADY_REVIEW', ...inspected })] : []),
    ],
  };
}

/** The records of a piece, or of all output of a procedure. */
const recordsOf = (id?: string, lineSchedulingId?: string) =>
  call(momQuality.selectQualityProcessInspectionStepDetails, { id, lineSchedulingId });

/**
 * Two different ids are in play. The check steps are looked up with
 * qualityDiscreteProcessInspectionId, the toolings with the id of the piece itself. The piece
 * holds its scheduling id as lineSchdulingId, while the request calls it lineSchedulingId, so the
 * two spellings must not be swapped.
 */
const pieceRecords = ({ id, qualityDiscreteProcessInspectionId, lineSchdulingId }: InspectedPieceRecord) => ({
  list: recordsOf(qualityDiscreteProcessInspectionId, lineSchdulingId),
  toolings: call(momQuality.selectQualityTooling, { id }),
});

/** The single pieces of one procedure. */
export const discretePieces = processInspection({
  title: '离散工序检验',
  // The route parameters hold the procedure that was opened, and only its id is sent. Without that
  // id the request can't name the procedure whose pieces are wanted.
  list: ({ routeParams }) => call(momQuality.queryQualityDiscreteProcessInspectionPiece, { id: (routeParams as InspectionWork).id }),
  hasSearch: false,
  isChecked: true,
  ask: discreteProcessTest,
  submit: momQuality.addQualityDiscreteProcessInspection,
  // Records have two levels: first the inspected pieces as cards, then, on a press, the check
  // steps and toolings of that piece.
  showRecords: (page) =>
    showSubItemRecords({
      page,
      list: call(momQuality.queryQualityDiscreteProcessInspectionItem, {}),
      getItemList: inspectedCard,
      onPress: (piece) => showSubRecordItem({ page, ...pieceRecords(piece) }),
    }),
});

/** The procedures whose pieces are inspected one by one. */
export const discreteWork: Kind<InspectionWork> = {
  title: '离散工序检验',
  prepare: prepareCaption,
  tabs: [
    tab<InspectionWork>({
      ...workDrawing,
      title: '待检验',
      value: 'WAIT_INSPECT',
      search: lineSearch,
      list: call(momQuality.queryQualityDiscreteProcessInspection, {}),
      detail: asListed,
    }),
  ],
};

/**
 * Shares the form and the record screens with the discrete pieces, but has its own calls for the
 * list, the check items, the submission and the records. It keeps the default search, since its
 * list isn't bound to one procedure.
 */
export const mutualInspection = processInspection({
  title: '工序互检',
  list: call(momQuality.queryQualityMutualProcessInspection, {}),
  isChecked: true,
  // The third argument swaps the source of the check items and switches the container off. The
  // form is otherwise the one for discrete pieces.
  ask: (row, page) => discreteProcessTest(row, page, { itemsBy: momQuality.selectQualityMutualProcessInspectionStep, hasContainer: false }),
  submit: momQuality.addQualityMutualProcessInspection,
  showRecords: (page) =>
    showSubItemRecords({
      page,
      list: call(momQuality.queryQualityMutualProcessInspectionItem, {}),
      getItemList: inspectedCard,
      onPress: (piece) =>
        showSubRecordItem({
          page,
          ...pieceRecords(piece),
          // The serial number belongs to the pressed piece and not to the record, so it is added
          // here as a last group of its own.
          topOf: (record) => [...recordRows(record), [{ label: '序列号', value: piece.sortNo }]],
        }),
    }),
});

/** The output of a flow procedure is inspected as a whole. */
export const flowInspections = processInspection({
  title: '流程工序检验',
  list: call(momQuality.queryQualityFlowProcessInspection, { inspectState: 'WAIT_INSPECT' }),
  isChecked: true,
  ask: judgedSheet(
    inspectionRules.flow,
    ({ prodLineNodeId, procedureName, productId, prodLineId }: InspectionWork) =>
      call(momQuality.selectQualityProcessInspectionStep, { prodLineNodeId, procedureName, productId, prodLineId }),
    flowInspection,
  ),
  submit: momQuality.addQualityFlowProcessInspection,
  inspected: {
    list: call(momQuality.queryQualityFlowProcessInspection, { inspectState: 'ALREADY_REVIEW' }),
    // Here the row stands for the whole output, so its own id goes into the lookup that the piece
    // records make with qualityDiscreteProcessInspectionId.
    CardExtra: ({ doc: { id, lineSchedulingId }, page }) => (
      <KtButtonGroup
        list={[
          {
            title: '查看详细',
            type: 'white',
            onPress: () => showSubRecordItem({ page, list: recordsOf(id, lineSchedulingId), rules: inspectionRules.soleRecord }),
          },
        ]}
      />
    ),
  },
});

/**
 * Wraps the record call so that its rows arrive in the form that the record screen is given
 * elsewhere. The wrapper is passed to call like an ordinary endpoint.
 */
const productRecords = altered(momQuality.inspectionRecordItem, async (asked) => {
  // The page size stands after the spread, so 99 replaces whatever size was asked for.
  const answer = await momQuality.inspectionRecordItem({ ...asked, pageSize: 99 });
  const records = readPage(answer ?? []).rows.map(recordOf);
  // A page object keeps its other fields, gives up itemList and carries the converted rows as
  // records. A plain array or a missing answer becomes the bare list of converted rows, because
  // there are no page fields to keep.
  return answer && !Array.isArray(answer) ? { ...answer, itemList: undefined, records } : records;
});

/**
 * The row names its product bomProductId, and the check items are requested with that value as
 * productId. As hasFiles is false, the inspect operation goes into the operations of the tab and
 * no file buttons are drawn.
 */
export const productInspections = processInspection({
  title: '补充产品检验',
  list: call(momQuality.queryQualityProductInspection, {}),
  hasFiles: false,
  ask: judgedSheet(
    inspectionRules.product,
    ({ bomProductId: productId, prodLineId, lineManufactureOrderId }: ProductWork) =>
      call(momQuality.selectItem, { productId, prodLineId, lineManufactureOrderId }),
    productInspection,
  ),
  submit: momQuality.addQualityProductInspection,
  showRecords: (page) =>
    showSubItemRecords({
      page,
      list: call(momQuality.queryQualityProductInspectionItem, {}),
      getItemList: inspectedCard,
      search: [timeSearch],
      searchNames: timeNames,
      // The records are looked up with the ids field of the pressed product, not with a single id
      // as for the pieces.
      onPress: (product) =>
        showSubRecordItem({
          page,
          list: call(productRecords, { ids: product.ids }),
          rules: inspectionRules.soleRecord,
          topOf: (record) => recordRows(record, '检验单号'),
        }),
    }),
});
