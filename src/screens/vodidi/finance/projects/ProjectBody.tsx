import React from 'react';
import { StyleSheet, View } from 'react-native';
import type { ConstructionProject, ProjectPart, ProjectState } from '@/api/records/finance/constructionProjects';
import { KtApprovalLine } from '@/components/card/KtApprovalLine';
import { KtDetailHeader } from '@/components/card/KtDetailHeader';
import { KtPartCard } from '@/components/card/KtPartCard';
import { KtProductList } from '@/components/card/KtProductList';
import type { TextRow } from '@/components/card/KtTextItem';
import { KtTextList } from '@/components/card/KtTextList';
import { unit } from '@/core/unit';
import { isKnown, yuan } from '@/core/unit/money';
import { toRow } from '@/documents/facts';
import { type BodyProps, valueOf } from '@/documents/kind';
import { makerOf } from '@/documents/makers';
import { FileItem } from '@/components/viewer/FileItem';
import { assetCategoryOf } from '../assets/kit/assetStates';
import {
  budgetRow,
  equipmentLine,
  hasParts,
  headRows,
  implementationOf,
  implementationRow,
  numberFact,
  periodRow,
  plainSpentRow,
  spentRow,
  totalsOf,
} from './projectFacts';
import { partsOf } from './projectOperations';

type States = readonly ProjectState[];
const accepted: States = ['ACCEPT', 'SETTLEMENT'];
const carriedOut: States = ['UNDERWAY', 'END'];
/** The states in which a project can still be cancelled, and in which no asset was taken off the books for it. */
const open: States = ['WAIT_SUBMIT', 'ALREADY_REJECT', 'WAIT', 'CONFIRM'];

const clearedRow = ({ clearAmount }: ConstructionProject): TextRow => ({ label: '清理后价值', value: yuan(clearAmount) });

function fileRows({ attList }: ConstructionProject): TextRow[] {
  const files = (attList ?? []).filter(({ attUrl }) => attUrl);
  return files.map(({ attName, attUrl }, index) => ({
    label: index ? ' ' : '附件',
    render: () => (
      <View style={styles.file}>
        <FileItem name={attName} path={attUrl} />
      </View>
    ),
  }));
}

/** The rows beside the applicant. */
function headOf(project: ConstructionProject, state: ProjectState, isBuilding: boolean): TextRow[] {
  const number = toRow(numberFact(project, state));
  const period = periodRow('项目周期', project);
  if (isBuilding) return [number, toRow(['项目名称', project.projectName]), period];
  if (!accepted.includes(state)) return [];
  const implementation = implementationOf(project);
  return [number, period, { ...implementationRow(implementation), label: '实施单位' }, ...headRows(implementation)];
}

function partRows(part: ProjectPart, state: ProjectState): TextRow[] {
  const isUnderway = carriedOut.includes(state);
  const isAccepted = accepted.includes(state);
  return [
    ...(isUnderway || isAccepted ? [] : [budgetRow(part)]),
    periodRow('子项目周期', part),
    implementationRow(part),
    ...headRows(part),
    ...(isUnderway ? [spentRow('支出金额', part)] : []),
    ...(isAccepted ? [plainSpentRow('金额', part)] : []),
  ];
}

/** The rows about a project for equipment: its period, who carries it out, and its costs. */
function businessRows(project: ConstructionProject, state: ProjectState): TextRow[] {
  const implementation = implementationOf(project);
  const isCleared = project.projectType === 'equipmentImprove' && !open.includes(state);
  return [
    periodRow('项目周期', project),
    implementationRow(implementation),
    ...headRows(implementation),
    ...(isCleared ? [clearedRow(project)] : []),
    ...(carriedOut.includes(state) ? [spentRow('支出金额', project)] : []),
    ...(carriedOut.includes(state) || state === 'ALREADY_REJECT' ? [] : [budgetRow(project)]),
  ];
}

/** The rows about the asset that the project has made. */
function acceptanceRows(project: ConstructionProject, isBuilding: boolean): TextRow[] {
  const { className, assetsCategory, equipmentName, residualsRate, useTime, departmentName, staffName, projectType } = project;
  const named = isBuilding
    ? [toRow(['资产名称', className]), toRow(['资产类别', assetCategoryOf(assetsCategory)])]
    : [...(projectType === 'equipmentImprove' ? [clearedRow(project)] : []), toRow(['设备名称', equipmentName])];
  const rate = unit.currency(unit.math.multiply(residualsRate, 100), { prefix: '' });
  return [
    ...named,
    toRow(['残值率', isKnown(residualsRate) ? `${rate}%` : '']),
    toRow(['使用年限', useTime ? `${useTime}个月` : '']),
    toRow(['使用部门', departmentName]),
    toRow(['责任人', staffName]),
    spentRow('总金额', totalsOf(project)),
  ];
}

/** The details of a project: its parts or its equipment with the costs, and the asset that it has made. */
export function ProjectBody({ doc, tab, steps, ticks, onTick }: BodyProps<ConstructionProject>): React.ReactNode {
  const state = valueOf(tab) as ProjectState;
  const isBuilding = hasParts(doc.projectType!);
  const isAccepted = accepted.includes(state);
  const owner = makerOf(doc);
  const number = toRow(numberFact(doc, state));
  const parts = isBuilding ? partsOf(doc) : [];
  // At most one part is ticked. A second press removes the tick.
  const choose = (place: number) => (): void => onTick(parts.map((_part, index) => index === place && !ticks[place]));
  return (
    <>
      {'person' in owner && (
        <KtDetailHeader staff={{ user: owner.person }} textList={[...headOf(doc, state, isBuilding), ...fileRows(doc)]} />
      )}
      {parts.map((part, index) => (
        <KtPartCard
          key={part.implementId ?? index}
          number={part.sonProjectNo}
          isChosen={Boolean(ticks[index])}
          onChoose={open.includes(state) ? choose(index) : undefined}
          rows={partRows(part, state)}
          equipment={(part.arrEquipmentInfo ?? []).map(equipmentLine)}
          isCounted
        />
      ))}
      {!isBuilding && !isAccepted && (
        <>
          <KtProductList title={{ left: `${number.label} ${String(number.value)}` }} list={[equipmentLine(doc)]} style={styles.equipment} />
          <KtTextList title="业务信息" list={businessRows(doc, state)} />
        </>
      )}
      {isAccepted && <KtTextList title="验收信息" list={acceptanceRows(doc, isBuilding)} />}
      <KtApprovalLine list={steps} row={{ createDate: doc.createDate }} />
    </>
  );
}

const styles = StyleSheet.create({
  equipment: { marginBottom: 8 },
  // The file has a margin that the row already has.
  file: { marginLeft: -12 },
});
