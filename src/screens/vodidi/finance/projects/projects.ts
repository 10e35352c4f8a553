import { call } from '@/api/endpoint';
import type { ConstructionProject, ProjectState, ProjectType } from '@/api/records/finance/constructionProjects';
import { vodidiFixedAssets } from '@/api/vodidiFixedAssets';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { approvedKind, bySwitch } from '@/documents/approvedKind';
import { type Kind, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import type { Operation, Page } from '@/documents/operation';
import { ProjectBody } from './ProjectBody';
import { hasParts, numberFact, periodOf, projectTypes } from './projectFacts';
import { acceptBuilding, acceptEquipment, cancelPart, cancelsWhole, clear, edit } from './projectOperations';
import { projectField, projectNames } from './projectSearch';

const { project: api } = vodidiFixedAssets;

/** Whether a project is accepted. From then on, the server finds it by another method. */
const isAccepted = (state: ProjectState): boolean => state === 'ACCEPT' || state === 'SETTLEMENT';

const search = (projectType: ProjectType, projectState: ProjectState) => (): FormField[] => {
  const query = { projectType, projectState };
  const settled = isAccepted(projectState);
  const names = hasParts(projectType)
    ? projectField('项目名称', settled ? api.findSettlementProjectName : api.findProjectName, query)
    : projectField('设备名称', settled ? api.findSettlementEquipmentName : api.selectEquipmentNamePage, query);
  const units = settled
    ? choices(api.settlementImplement, 'implementUnit', 'implementUnitNo', { ...query, assetsClearStatus: 'WAIT' })
    : choices(api.seleimplementListPage, 'implementUnit', 'implementUnitNo', query);
  return [names, choiceField('实施单位', 'implementUnit', 'implementUnit', units, { placeholder: '请选择' }), periodField];
};

/** Adds the fields of the acceptance to a project. Its files replace those of the project. */
const withSettlement =
  (projectType: ProjectType) =>
  (project: ConstructionProject): ConstructionProject => ({ projectType, ...project, ...project.settlement });

const inState = (projectType: ProjectType) => (title: string, projectState: ProjectState) =>
  tab<ConstructionProject>({
    title,
    value: projectState,
    list: call(api.findProjectPage, { projectType, projectState }),
    complete: withMakers,
    search: search(projectType, projectState),
    searchNames: { ...projectNames[hasParts(projectType) ? '项目名称' : '设备名称'], implementUnit: 'implementUnitNo' },
    // An approval names the state that the project had then.
    detail: ({ applyNo, dispatchNo, tabValue, auditState, projectState: found }) =>
      call(api.findProjectDetail, { applyNo: applyNo ?? dispatchNo, state: tabValue ?? (auditState && found) }),
    approvals: ({ applyNo }) => ({ billNo: applyNo, approvalType: 'projectContent' }),
    owner: makerOf,
    facts: (project) =>
      hasParts(projectType)
        ? [numberFact(project, projectState), ['项目名称', project.projectName], ['项目周期', periodOf(project)]]
        : [numberFact(project, projectState), ['项目周期', periodOf(project)], ['设备名称', project.equipmentName]],
    picksLines: true,
    Body: ProjectBody,
    onDetail: { complete: (found) => withMakers(found.map(withSettlement(projectType))) },
  });

function projectsOf(projectType: ProjectType): Kind<ConstructionProject> {
  const tabOf = inState(projectType);
  const key = ({ projectId }: ConstructionProject, { pageId }: Page) => ({ projectId, projectType, pageId });
  const accept = hasParts(projectType) ? acceptBuilding(projectType) : acceptEquipment(projectType);
  return approvedKind({
    title: projectTypes[projectType],
    pageId: 1772,
    // A task doesn't name the type of its project.
    subject: { value: projectType, has: (project) => project.projectType === projectType },
    tabs: [
      tabOf('待提交', 'WAIT_SUBMIT'),
      tabOf('已驳回', 'ALREADY_REJECT'),
      tabOf('待审批', 'WAIT'),
      tabOf('待开始', 'CONFIRM'),
      ...(projectType === 'equipmentImprove' ? [tabOf('已清理', 'CLEAR')] : []),
      tabOf('进行中', 'UNDERWAY'),
      tabOf('待验收', 'END'),
      tabOf('已验收', 'ACCEPT'),
      tabOf('已结算', 'SETTLEMENT'),
      tabOf('已取消', 'CANCEL'),
    ],
    stateName: 'projectState',
    states: { waiting: 'WAIT', passed: 'CONFIRM', failed: 'CANCEL' },
    canReject: true,
    edit,
    steps: { ...bySwitch, cancel: cancelsWhole },
    submit: ({ projectId }, { pageId }) => call(api.batchSubmit, { ids: [projectId], pageId }),
    cancel: (project, page) => call(api.cancelProject, key(project, page)),
    approve: (project, { next, remark }, page) =>
      call(api.waitSuperior, { ...key(project, page), projectState: next, approvalRemark: remark }),
    remove: (project, page) => call(api.deleteProject, key(project, page)),
    operations: ({ cancel, submit, approve }) => {
      const cancels = cancel && [cancel, cancelPart(projectType, cancel)];
      const entered = [...(cancels ?? []), edit, submit];
      const plain = cancels?.map((each): Operation<ConstructionProject> => ({ ...each, type: undefined }));
      return {
        WAIT_SUBMIT: entered,
        ALREADY_REJECT: entered,
        WAIT: [...(cancels ?? []), approve],
        CONFIRM: projectType === 'equipmentImprove' ? [cancel, clear] : plain,
        END: [accept],
      };
    },
  });
}

/** Projects to build, install or improve something, from the request to the new asset. */
export const constructionProjects = [
  projectsOf('constructionProject'),
  projectsOf('installProject'),
  projectsOf('finacingEquipment'),
  projectsOf('equipmentImprove'),
];
