import type { ImplementUnit, ProjectName } from '@/api/records/finance/constructionProjects';
import { math } from '@/core/unit/money';
import {
  carryOn,
  charge,
  constructionProjects as projects,
  findProject,
  handle,
  shownProject,
  spentOn,
  type StoredProject,
  tasksIn,
} from '../../world/finance/projects';
import { dateTime } from '../../world/dates';
import { categoryOf, changeAsset, enterAsset, ledgerAssets } from '../../world/finance/assets';
import { priceOfMaterial, projectMaterials, requisitions, toRequisition } from '../../world/finance/projectRequisitions';
import { findStaff } from '../../world/staff';
import { approvedBills } from '../approvedBills';
import { isWithin, search, unique } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

const course = approvedBills({
  rows: projects,
  id: 'projectId',
  billNo: 'applyNo',
  state: 'projectState',
  states: { entered: 'WAIT_SUBMIT', waiting: 'WAIT', passed: 'CONFIRM', failed: 'CANCEL' },
  kind: {
    type: 'projectContent',
    name: '在建工程',
    path: 'VodidiAssetsProject',
    opens: ({ projectType, projectState }) => ({ type: projectType, projectState }),
  },
});

const drawing = approvedBills({
  rows: requisitions,
  id: 'receiveId',
  billNo: 'receiveNo',
  state: 'receiveStatus',
  states: { entered: 'WAIT_SUBMIT', waiting: 'WAIT', passed: 'CONFIRM', failed: 'CANCEL' },
  kind: { type: 'projectReceive', name: '工程领料', path: 'VodidiAssetsProjectRequisition' },
});

/** The projects that fit the request. One condition is the unit that carries them out. */
const matching = ({ implementUnitNo, ...asked }: Body): StoredProject[] =>
  search(projects, asked)
    .filter(isWithin(asked))
    .filter(({ parts }) => !implementUnitNo || parts.some(({ implementUnit }) => implementUnit === implementUnitNo));

const named = <Row extends ProjectName>(rows: Row[], asked: Body) =>
  page(
    unique(
      search(rows, { projectName: asked['projectName'], equipmentName: asked['equipmentName'] }),
      rows[0]?.projectName ? 'projectName' : 'equipmentNo',
    ),
    asked,
  );

const names = ({ projectType, projectState, ...asked }: Body) => named(matching({ projectType, projectState }), asked);

const units = ({ projectType, projectState, implementUnit, ...asked }: Body) => {
  const found = matching({ projectType, projectState }).flatMap(({ parts }) => parts);
  // The client searches for a unit by its number, which is the same as its name here.
  const rows = found.map((part): ImplementUnit => ({ implementUnit: part.implementUnit, implementUnitNo: part.implementUnit }));
  return page(unique(search(rows, { implementUnit }), 'implementUnit'), asked);
};

const taskNames = ({ projectType, implementWays, projectState, ...asked }: Body) =>
  named(tasksIn({ projectType, implementWays, projectState }), asked);

const partsOf = ({ projectId, projectState, implementWays }: Body) =>
  findProject(projectId).parts.filter(
    (part) => (!projectState || part.state === projectState) && (!implementWays || part.implementWays === implementWays),
  );

const improvedAsset = ({ equipmentNo }: StoredProject) => ledgerAssets().find(({ assetsNo }) => assetsNo && assetsNo === equipmentNo);

/** Takes the old asset out of use, as the project replaces it. */
const retire = (asset: ReturnType<typeof improvedAsset>, useStatus: 'CLEARED' | 'IMPROVED', userName: string): void => {
  if (asset) changeAsset(asset.fixedId, { useStatus, operator: findStaff(userName)?.staffName, businessTime: dateTime() });
};

/** Retires the equipment that a project has improved. Returns its last value. */
function improve(project: StoredProject, userName: string): number {
  const old = improvedAsset(project);
  if (old?.useStatus !== 'CLEARED') retire(old, 'IMPROVED', userName);
  return Number(project.clearAmount ?? old?.netValue ?? 0);
}

/** Accepts a finished project, which becomes an asset. */
function accept({ projectId, closeAmount, implementSettlements = [], ...asset }: Body, userName: string): void {
  const project = findProject(projectId);
  if (project.projectState !== 'END') refuse('项目状态已变更，请刷新后重试');
  for (const { implementId, settlementMoney } of implementSettlements) {
    const part = project.parts.find((each) => each.implementId === String(implementId));
    if (part?.implementWays === 'OTHER_WAYS') part.outExpense = Number(settlementMoney);
  }
  if (closeAmount) project.parts[0]!.outExpense = Number(closeAmount);
  const { className, residualsRate, useTime, departmentName, staffName } = asset;
  const category = asset['assetsCategory'] ? categoryOf(asset['assetsCategory']) : { assetsCategory: 'MACHINE', subjectName: '机器设备' };
  const { assetsCategory } = category;
  project.projectState = 'ACCEPT';
  project.settlement = { className, assetsCategory, residualsRate, useTime, departmentName, staffName };
  const isImproved = project.projectType === 'equipmentImprove';
  enterAsset({
    ...category,
    assetsName: className ?? project.equipmentName,
    useStatus: 'ACCEPTED',
    assetsSource: isImproved ? 'IMPROVE' : 'PROCESSPROJECT',
    depreciationTerm: Number(useTime),
    remainsRate: Number(residualsRate),
    departmentName,
    staffName,
    originValue: math.add(spentOn(project), isImproved ? improve(project, userName) : 0),
  });
}

function refuseBegun({ projectState }: StoredProject): void {
  if (!['WAIT_SUBMIT', 'ALREADY_REJECT', 'WAIT', 'CONFIRM'].includes(projectState)) refuse('项目已经开始，不能取消');
}

const end = ({ implementId, arrConductContent }: Body): void => handle(implementId, arrConductContent);

/** Projects that still need purchases or materials. */
const openProjects = (): StoredProject[] => projects.filter(({ projectState }) => ['CONFIRM', 'CLEAR', 'UNDERWAY'].includes(projectState));

/** Projects that become assets, their progress and their materials. */
export const constructionProjects = {
  vodidiFixedAssets: {
    project: {
      findProjectPage: (asked: Body) => page(matching(asked).map(shownProject), asked),
      findProjectDetail: ({ applyNo, state }) => {
        const found = projects.find((project) => project.applyNo === applyNo && (!state || project.projectState === state));
        return found && shownProject(found);
      },
      findProjectName: names,
      findSettlementProjectName: names,
      selectEquipmentNamePage: names,
      findSettlementEquipmentName: names,
      seleimplementListPage: units,
      settlementImplement: units,
      findImplementInfoByProjectId: partsOf,
      findImplementAndEquipment: partsOf,
      batchSubmit: ({ ids }) => course.submit(ids),
      cancelProject: ({ projectId }) => {
        refuseBegun(findProject(projectId));
        course.revoke(projectId);
      },
      deleteById: ({ implementId }) => {
        const project =
          projects.find(({ parts }) => parts.some((part) => part.implementId === String(implementId))) ?? refuse('子项目不存在');
        refuseBegun(project);
        project.parts = project.parts.filter((part) => part.implementId !== String(implementId));
      },
      waitSuperior: ({ projectId, projectState, approvalRemark }, userName) =>
        course.decide(projectId, projectState, userName, approvalRemark),
      deleteProject: ({ projectId }) => course.remove(projectId),
      clearEquipment: ({ projectId, clearAmount }, userName) => {
        const project = findProject(projectId);
        if (project.projectState !== 'CONFIRM') refuse('项目状态已变更，请刷新后重试');
        Object.assign(project, { projectState: 'CLEAR', clearAmount });
        retire(improvedAsset(project), 'CLEARED', userName);
      },
      canProjectSettlement: ({ projectId }) => {
        const { projectNo } = findProject(projectId);
        if (requisitions.some(({ comeNo, receiveStatus }) => comeNo === projectNo && receiveStatus === 'WAIT'))
          refuse('该项目还有待审批的领料单，暂不能验收');
      },
      projectSettlement: accept,
      equipmentSettlement: accept,
    },
    task: {
      findTaskPage: ({ projectId, sonProjectId, projectNo, projectName, equipmentNo, ...asked }: Body) => {
        const found = tasksIn(asked as Parameters<typeof tasksIn>[0]).filter(isWithin(asked));
        return page(search(found, { projectId, sonProjectId, projectNo, projectName, equipmentNo }), asked);
      },
      findProjectManagementName: taskNames,
      equipmentWithoutDim: taskNames,
      find: ({ projectNo, sonProjectNo }) =>
        projects
          .flatMap((project) => project.parts.map((part) => ({ ...part, projectNo: project.projectNo })))
          .filter((part) => (sonProjectNo ? part.sonProjectNo === sonProjectNo : part.projectNo === projectNo))
          .flatMap(({ items }) => items),
      start: (asked) => carryOn(asked, 'CONFIRM', 'UNDERWAY'),
      withoutEnd: (asked) => carryOn(asked, 'UNDERWAY', 'END'),
      withoutRightEnd: (asked) => carryOn(asked, 'UNDERWAY', 'END'),
      internalEnd: end,
      batchEndInternalContent: end,
      findProjectNoInfoOdd: ({ queryProjectNo, ...asked }: Body) => page(search(openProjects(), { projectNo: queryProjectNo }), asked),
    },
    collar: {
      findReceivePage: ({ productId, receiveStatus, receiveId, receiveNo, departmentId, ...asked }: Body) => {
        const found = search(requisitions, { receiveStatus, receiveId, receiveNo, departmentId })
          .filter(isWithin(asked))
          .filter(({ goodsList }) => !productId || goodsList.some((line) => String(line.productId) === String(productId)));
        return page(
          found.map(({ goodsList, ...receiveInfo }) => ({ receiveInfo, goodsList })),
          asked,
        );
      },
      goodsMessageDownShowPage: ({ receiveStatus, selectName, ...asked }: Body) => {
        const lines = search(requisitions, { receiveStatus }).flatMap(({ goodsList }) => goodsList);
        return page(unique(search(lines, { productName: selectName }), 'productId'), asked);
      },
      findSourceNoPage: ({ comeNo, ...asked }: Body) =>
        page(
          search(
            openProjects().map(({ projectNo, projectName, equipmentName }) => ({
              comeNo: projectNo,
              projectName: projectName ?? equipmentName,
            })),
            { comeNo },
          ),
          asked,
        ),
      findGoodsPage: ({ selectName, ...asked }: Body) => page(search(projectMaterials, { productName: selectName }), asked),
      add: ({ goodsInfoList, pageId: _page, ...head }, userName) =>
        drawing.add({ ...toRequisition(userName, 'WAIT_SUBMIT', 0, goodsInfoList), ...head }),
      update: ({ goodsInfoList, pageId: _page, ...head }) => drawing.change({ ...head, goodsList: goodsInfoList }),
      batchSubmit: ({ ids }) => drawing.submit(ids),
      cancel: ({ receiveId }) => drawing.cancel(receiveId),
      delete: ({ receiveId }) => drawing.remove(receiveId),
      batchApprove: ({ receiveId, receiveStatus = '', approvalRemark }, userName) => {
        drawing.decide(receiveId, receiveStatus, userName, approvalRemark);
        const { comeNo, goodsList } = drawing.find(receiveId);
        if (receiveStatus === 'CONFIRM') charge(comeNo, priceOfMaterial(goodsList));
      },
    },
  },
  product: {
    getProgressGoodsList: ({ subjectIds, productName, ...asked }: Body) => {
      const kinds = ['厂房', '仓库', '生产线', '起重设备'].map((name, index) => ({
        productName: name,
        classId: `${subjectIds[0]}${index + 1}`,
      }));
      return page(search(kinds, { productName }), asked);
    },
  },
} satisfies Handlers;
