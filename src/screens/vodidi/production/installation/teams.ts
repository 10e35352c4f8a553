import { call } from '@/api/endpoint';
import type { InstallTeam } from '@/api/records/production/installation';
import { vodidiProduction } from '@/api/vodidiProduction';
import { approvedKind } from '@/documents/approvedKind';
import { dialog } from '@/documents/ask';
import type { Fact } from '@/documents/kind';
import { adding, editing } from '@/documents/usual';
import { staffLabel } from '@/vocabulary/staff';
import { billStates, billTabs, installRules, billFacts, submission, verdictBody } from './installBills';
import { TeamDialog } from './TeamDialog';
import { teamBody, teamEntry } from './teamLines';

const idOf = ({ installTeamId }: InstallTeam) => ({ installTeamId });
const idsOf = ({ installTeamId }: InstallTeam) => ({ installTeamIdList: [installTeamId] });

const add = adding({
  needed: 'never',
  ask: () => dialog(TeamDialog, { title: '新增' }),
  send: (entry) => call(vodidiProduction.installTeamAdd, teamBody(entry)),
});

const edit = editing({
  needed: 'never',
  type: 'white',
  ask: (team: InstallTeam) => dialog(TeamDialog, { title: '修改', given: teamEntry(team) }),
  send: (team, entry) => call(vodidiProduction.installTeamEdit, { ...teamBody(entry), ...idOf(team) }),
});

const members = ({ installTeamItemDTOList }: InstallTeam): Fact[] =>
  (installTeamItemDTOList ?? []).map(({ departmentName, installTeamItemList }) => [
    departmentName || '部门',
    (installTeamItemList ?? []).map(staffLabel).join('、'),
  ]);

/** The teams that install customers' projects. */
export const teams = approvedKind({
  ...installRules,
  title: '安装班组',
  tabs: billTabs({
    approvalType: 'INSTALL_TEAM',
    list: vodidiProduction.installTeamPage,
    idOf,
    facts: (team) => [...billFacts(team), ['班组负责人', staffLabel(team)], ...members(team)],
  }),
  stateName: 'status',
  states: billStates,
  add,
  edit,
  submit: ({ installTeamId }, { pageId }) => call(vodidiProduction.installTeamSubmit, submission(installTeamId, pageId)),
  cancel: (team) => call(vodidiProduction.installTeamCancel, idOf(team)),
  approve: (team, verdict) => call(vodidiProduction.installTeamapprovApprove, { ...verdictBody(verdict), ...idsOf(team) }),
  remove: (team) => call(vodidiProduction.installTeamDelete, idsOf(team)),
  operations: (usual) => ({ APPROVED: [usual.edit, usual.cancel] }),
});
