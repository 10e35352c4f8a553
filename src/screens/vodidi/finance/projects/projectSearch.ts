import type { ProjectName } from '@/api/records/finance/constructionProjects';
import { choiceField, choices, type Named } from '@/components/form/lookup';
import type { Endpoint, PageOf } from '@/api/endpoint';

/** The name of a project. Those without one are known by their equipment. */
const nameOf = ({ projectName, equipmentName, equipmentNo }: ProjectName): string =>
  projectName || [equipmentName, equipmentNo].filter(Boolean).join(' ');

const keyOf = ({ projectName, equipmentNo }: ProjectName): unknown => projectName || equipmentNo;

/** The search field for a project. `query` limits the choices. */
export const projectField = <Query extends object>(
  title: '项目名称' | '设备名称',
  load: Endpoint<Query, PageOf<ProjectName> | undefined>,
  query: NoInfer<Query>,
): Named<'project'> => ({
  ...choiceField(title, 'project', title === '项目名称' ? 'projectName' : 'equipmentName', choices(load, nameOf, keyOf, query), {
    placeholder: '请选择',
  }),
});

/** The lists' names for the search field of a project. */
export const projectNames = { 项目名称: { project: 'projectName' }, 设备名称: { project: 'equipmentNo' } } as const;
