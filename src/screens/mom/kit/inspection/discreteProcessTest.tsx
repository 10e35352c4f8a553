import React from 'react';
import { call } from '@/api/endpoint';
import { momProduction } from '@/api/momProduction';
import { momQuality } from '@/api/momQuality';
import { momTooling } from '@/api/momTooling';
import type { ContainerContents, DiscreteInspection, InspectedProcedure, UsedTooling } from '@/api/records/mom/inspections';
import { readPage } from '@/components/list/readPage';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { filePaths } from '@/components/form/uploads';
import { telling } from '@/components/form/LinesForm';
import { waitFor } from '@/components/overlay/waitFor';
import type { Asked, Question } from '@/documents/ask';
import type { Page } from '@/documents/operation';
import { scan } from '@/documents/scan';
import { inspectionRules } from './inspectionRules';
import { InspectionSheet } from './InspectionSheet';
import { verdictOf } from './judging';
import { consequenceOf, qualityRouteOf } from './qualityRoutes';
import { type Inspected, TestModal } from './TestModal';
import { toolingField } from './ToolingInfoItem';
import { isUsed, piecesOf } from './toolings';

interface Entered {
  toolings?: UsedTooling[];
  container?: Choice;
  approvalInstructions?: Choice;
  pictures?: string[];
}

/** The inspection of a piece as the server takes it. Throws what is wrong. */
export function discreteInspection(row: InspectedProcedure, { result, readings, values }: Inspected<Entered>): DiscreteInspection {
  const remark = String(values.approvalInstructions?.value ?? '');
  if (remark.length > 200) throw '审批说明不能大于200字';
  const used = (values.toolings ?? []).filter(isUsed);
  const { id, procedureAttributeId, sortNo, techTechnologyProcedureAttributeId } = row;
  return {
    id,
    procedureAttributeId,
    sortNo,
    inspectionResult: verdictOf(result),
    qualDiscreteProcInspectionDetailDtos: readings.map(({ item, value, flag }) => ({
      techSemiInspectId: item.techSemiInspectId || item.id,
      inspectIndicatorType: item.inspectIndicatorType,
      indicators: item.inspectIndicator,
      inspectProject: item.inspectProject,
      inspectionValue: item.selfInspectionJudgment,
      selfResult: item.selfResult,
      inspectResult: value,
      inspectFlag: flag,
    })),
    approvalInstructions: remark,
    pictures: filePaths(values.pictures),
    ...(techTechnologyProcedureAttributeId && { techTechnologyProcedureAttributeId }),
    ...(used.length && { toolingInfos: used.map(({ toolingId, toolingName, toolingNo }) => ({ toolingId, toolingName, toolingNo })) }),
  };
}

const containerText = ({ collectSn, productName, quantity, unitName }: ContainerContents): string =>
  [collectSn, productName, quantity && `${quantity}${unitName ?? ''}`].filter(Boolean).join(' ');

/** The field for the turnover box in which a piece lies. The scanned box stays until another one is found. */
export function containerField(
  { procedureAttributeId, manufactureOrderId }: Pick<InspectedProcedure, 'procedureAttributeId' | 'manufactureOrderId'>,
  page: Page,
): FormField<Pick<Entered, 'container'>> {
  const find = ({ onSubmit, close }: Asked<Choice>): React.ReactElement =>
    scan({
      close,
      onSubmit: ({ barcodeNum: collectSn }) =>
        void waitFor('正在加载中...', async () => {
          const asked = { collectSn, procedureAttributeId, manufactureOrderId };
          const found = (await page.read(call(momProduction.getProdContainerMonitor, asked))) ?? {};
          onSubmit({ label: containerText({ collectSn, ...found }), value: found });
        }),
    });
  return { type: 'dialog', title: '周转箱', name: 'container', attr: { placeholder: '请扫码', dialog: find } };
}

interface Settings {
  /** The method that lists the items to inspect. */
  itemsBy?: typeof momQuality.selectQualityDiscreteProcessInspectionStep;
  /** False if pieces lie in no turnover boxes. */
  hasContainer?: boolean;
}

/** The parameters with which the items of a piece are read. */
function askedOf(row: InspectedProcedure) {
  const { id, lineSchedulingId, procedureAttributeId, productId, sortNo, prodLineId, beforeProdLineNodeId, beforeProcedureName } = row;
  return {
    id,
    lineSchedulingId,
    procedureAttributeId,
    productId,
    sortNo,
    prodLineId,
    prodLineNodeId: beforeProdLineNodeId ?? '',
    procedureName: beforeProcedureName ?? '',
  };
}

async function toolingsOf({ prodLineId, productId, procedureAttributeId: processId }: InspectedProcedure, page: Page) {
  const found = await page.read(call(momTooling.getToolingByProcess, { prodLineId, productId, processId, type: 'PROCESS' }));
  return piecesOf(found && readPage(found).rows);
}

/** Asks for the inspection of a single piece, in the form in which the server takes it. */
export async function discreteProcessTest(
  row: InspectedProcedure,
  page: Page,
  { itemsBy = momQuality.selectQualityDiscreteProcessInspectionStep, hasContainer = true }: Settings = {},
): Promise<Question<DiscreteInspection>> {
  const [items, toolings, route] = await Promise.all([
    page.read(call(itemsBy, askedOf(row))),
    toolingsOf(row, page),
    qualityRouteOf(row, 'PROCESS_INSPECTION', page),
  ]);
  const sheet = new InspectionSheet(inspectionRules.discrete, items ?? []);
  const below: FormField<Entered>[] = [
    toolingField('toolings', { hasUnnumbered: true }) as FormField<Entered>,
    { type: 'input', title: '审批说明', name: 'approvalInstructions', attr: { numberOfLines: 3 } },
    { type: 'upload', title: '图片', name: 'pictures', attr: { fileType: 'image', num: 3 } },
    ...(hasContainer ? [containerField(row, page)] : []),
  ];
  return ({ onSubmit, close }) => (
    <TestModal<Entered>
      sheet={sheet}
      below={below}
      values={{ toolings }}
      consequence={consequenceOf(route)}
      onSubmit={(found) => telling(() => onSubmit(discreteInspection(row, found)))}
      close={close}
    />
  );
}
