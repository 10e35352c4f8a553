import type { Installer, SiteChoice, TeamEntry, TeamLine } from '@/api/records/production/installation';
import type { Department } from '@/api/records/people/departments';
import { staffChoice } from '@/components/business/staffFields';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { Entered } from '@/components/form/LinesDialog';
import { installerOf, withInstallers } from './installers';
import { siteChoice, siteOf } from './installBills';

/** The project and the leader of a team. */
export interface TeamHead {
  projectNo?: Chosen<SiteChoice>;
  staffName?: Chosen<Installer>;
}

/** Members from one department. */
export interface TeamValues {
  departmentName?: Chosen<Department>;
  staff?: Choice;
}

/** The departments with more members. Each department is listed once. Throws what is wrong. */
export function addMembers(lines: TeamLine[], { departmentName: department, staff }: TeamValues): TeamLine[] {
  if (!department?.value) throw '部门名称不能为空';
  if (!staff?.value?.length) throw '员工姓名不能为空';
  const line = lines.find(({ departmentId }) => String(departmentId) === String(department.value));
  const installTeamItemList = withInstallers(line?.installTeamItemList ?? [], staff, '请勿重复添加');
  if (line) return lines.map((each) => (each === line ? { ...line, installTeamItemList } : each));
  return [...lines, { departmentId: department.value, departmentName: department.departmentName ?? department.label, installTeamItemList }];
}

export const teamBody = ({ head: { projectNo, staffName }, lines }: Entered<TeamHead, TeamLine>): TeamEntry => ({
  ...siteOf(projectNo),
  ...installerOf(staffName ?? {}),
  installTeamItemDTOList: lines,
});

/** A team as its dialog holds it. */
export const teamEntry = (team: TeamEntry): Entered<TeamHead, TeamLine> => ({
  head: { projectNo: siteChoice(team), staffName: staffChoice(installerOf(team)) },
  lines: team.installTeamItemDTOList ?? [],
});
