import React from 'react';
import { call, type Change } from '@/api/endpoint';
import type { ProjectService, ServiceQuery, ServiceVersion, SubProjectKey } from '@/api/records/specialSales/maintenance';
import { vodidiOrder } from '@/api/vodidiOrder';
import { KtDetailHeader } from '@/components/card/KtDetailHeader';
import { readPage } from '@/components/list/readPage';
import { switchPoints } from '@/components/page/permissions';
import { confirmation } from '@/documents/ask';
import { toRow } from '@/documents/facts';
import { type BodyProps, type Fact, type Kind, operationsOf, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { type Operation, operation, type Page } from '@/documents/operation';
import { People, versionOf, workersFact } from './serviceFacts';
import { endQuestion, searchFor, startQuestion } from './serviceSearch';
import { SubProjectCard } from './SubProjectCard';

const partsOf = ({ children }: ProjectService) => children ?? [];

interface Moves {
  title: string;
  question: string;
  whole: Change<ServiceVersion>;
  part: Change<SubProjectKey>;
}

/** Starts or ends projects: on a list whole ones, on a detail the chosen part. */
const movingProject = ({ title, question, whole, part }: Moves) =>
  operation({
    needed: 'never',
    point: switchPoints,
    title,
    stays: true,
    ask: (project: ProjectService, page) => {
      if (page.isDetail && !page.chosen(partsOf(project)).length) throw `请至少勾选一项${title}`;
      return confirmation(question);
    },
    send: (project, _answer, page) => {
      if (!page.isDetail) return call(whole, versionOf(project));
      const [chosen] = page.chosen(partsOf(project));
      return call(part, { data: [{ strKey: chosen?.id, strValue: chosen?.version }] });
    },
  });

const startProject = movingProject({
  title: '开始',
  question: startQuestion,
  whole: vodidiOrder.projectserviceStartProject,
  part: vodidiOrder.projectserviceStartSonProject,
});
const endProject = movingProject({
  title: '结束',
  question: endQuestion,
  whole: vodidiOrder.projectserviceEndProject,
  part: vodidiOrder.projectserviceEndSonProject,
});

const projectStates = { 待开始: 2, 作业中: 4, 已结束: 5 } as const;

const projectFacts = ({ billNo, projectName, customerName }: ProjectService): Fact[] => [
  ['项目编号', billNo],
  ['项目名称', projectName],
  ['客户名称', customerName],
];

/** Adds to a project its parts in the tab's state. Work tasks already have them. */
async function withParts(found: ProjectService[], page: Page, query: ServiceQuery): Promise<ProjectService[]> {
  const projects = await withMakers(found);
  if (page.routeParams._sourceType === 'workTasks') return projects;
  const { id: queryId } = projects[0] ?? {};
  const parts = await page.read(call(vodidiOrder.projectImplementList, { queryId, ...query, pageIndex: 1, pageSize: 9999 }));
  return projects.map((project) => ({ ...project, children: readPage(parts ?? {}).rows }));
}

const bodyOf = (isCounted: boolean) =>
  function ProjectBody({ doc, tab: shown, ticks, onTick }: BodyProps<ProjectService>): React.ReactNode {
    const owner = makerOf(doc);
    const parts = partsOf(doc);
    const canMove = operationsOf(shown, doc).length > 0;
    return (
      <>
        {'person' in owner && (
          <KtDetailHeader staff={{ user: owner.person }} textList={[...projectFacts(doc), workersFact(doc)].map(toRow)} />
        )}
        {parts.map((part, index) => (
          <SubProjectCard
            key={part.id ?? index}
            part={part}
            tabTitle={shown.title}
            isChosen={Boolean(ticks[index])}
            onChoose={canMove ? () => onTick(parts.map((_part, place) => place === index)) : undefined}
            isCounted={isCounted}
          />
        ))}
      </>
    );
  };

function projectKind(billType: 21 | 22, title: string, approvalType: string): Kind<ProjectService> {
  const Body = bodyOf(billType === 21);
  const inState = (name: keyof typeof projectStates, operations: Operation<ProjectService>[] = []) => {
    const query = { billType, billStatus: projectStates[name] };
    return tab({
      title: name,
      holds: [String(projectStates[name])],
      list: call(vodidiOrder.projectTaskList, query),
      complete: withMakers,
      detail: ({ id, dispatchNo, _sourceType }) =>
        _sourceType === 'workTasks'
          ? call(vodidiOrder.taskProjectImplementList, { billNo: dispatchNo, pageIndex: 1, pageSize: 20 })
          : call(vodidiOrder.projectserviceSelectById, { id, ...query }),
      search: searchFor(query),
      owner: makerOf,
      facts: projectFacts,
      CardExtra: People,
      operations,
      picksLines: true,
      Body,
      onDetail: { complete: (found, page) => withParts(found, page, query) },
    });
  };
  const tabs = [inState('待开始', [startProject]), inState('作业中', [endProject]), inState('已结束')];
  return {
    title,
    subject: { value: String(billType), approvalType },
    // A project stays in the tab where it was opened, since its parts are in several states.
    keepsTab: true,
    stateName: 'satus',
    tabs,
  };
}

export const installationProjects = projectKind(21, '安装工程项目', 'ENGINEERING_PROJECT_INSTALLATION_ENGINEERING');
export const buildingProjects = projectKind(22, '装修建筑项目', 'ENGINEERING_PROJECT_CONSTRUCTION_ENGINEERING');
