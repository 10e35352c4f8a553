import { call } from '@/api/endpoint';
import type { ConstructionProject, ImprovedAsset, ProjectType } from '@/api/records/finance/constructionProjects';
import { vodidiFixedAssets } from '@/api/vodidiFixedAssets';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { switchPoints } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import type { Amount } from '@/core/unit/money';
import { askedAbout, confirmation, dialog, form } from '@/documents/ask';
import { firstOf } from '@/documents/kind';
import { type Operation, operation, type Page } from '@/documents/operation';
import { cancelling, editing } from '@/documents/usual';
import { plain } from '../kit/figures';
import { AcceptanceDialog, assetFields } from './AcceptanceDialog';
import { type EquipmentValues, equipmentSettlement, projectSettlement, toSettle } from './acceptance';
import { implementationOf } from './projectFacts';

const { project: api, assets } = vodidiFixedAssets;

/** The parts of a building or an installation, as its details show them. */
export const partsOf = ({ implementInfoList }: ConstructionProject) => implementInfoList ?? [];

// Cancelling

/** Whether only the ticked part is cancelled: on the details of a project with several parts. */
const isPartial = (project: ConstructionProject, page: Page): boolean => page.isDetail && partsOf(project).length > 1;

function askToCancel(project: ConstructionProject, page: Page) {
  const parts = page.isDetail ? partsOf(project) : [];
  const [part] = page.chosen(parts);
  if (parts.length && !part) throw '请至少勾选一项取消';
  const question = confirmation(cancelling.ask);
  return isPartial(project, page) ? askedAbout({ document: part?.sonProjectNo ?? '' }, question) : question;
}

/** For `steps.cancel`: cancels the whole project. */
export const cancelsWhole = {
  point: switchPoints,
  ask: askToCancel,
  isFor: (project: ConstructionProject, page: Page): boolean => !isPartial(project, page),
};

/** Cancels one part. The details stay open, since the other parts go on. */
export const cancelPart = (projectType: ProjectType, usual: Operation<ConstructionProject>): Operation<ConstructionProject> => ({
  ...usual,
  isFor: isPartial,
  stays: true,
  send: (project, _answer, page) =>
    call(api.deleteById, { implementId: page.chosen(partsOf(project))[0]?.implementId, projectType, pageId: page.pageId }),
});

export const edit = editing<ConstructionProject>({
  stays: false,
  type: 'white',
  ask: () => {
    throw '请去电脑端操作';
  },
});

// Clearing

/** The value of an asset that is left in the books. */
export const clearValue = ({ originValue, accumulatedDepreciation, assetsReduce }: ImprovedAsset): number =>
  unit.math.subtract(originValue, accumulatedDepreciation, assetsReduce);

const clearingRows: FormField[] = [
  { type: 'text', title: '资产原值', name: 'originValue' },
  { type: 'text', title: '累计折旧', name: 'accumulatedDepreciation' },
  { type: 'text', title: '资产减值', name: 'assetsReduce' },
  { type: 'text', title: '清理价值', name: 'clear' },
].map((row) => ({ ...row, attr: { suffix: '元' } }) as FormField);

/** Looks up the asset that is to be improved by its number. */
async function improvedAsset({ equipmentNo }: ConstructionProject, { read }: Page): Promise<ImprovedAsset> {
  const found = equipmentNo && (await read(firstOf(call(assets.findAssetsInfo, { assetsNo: equipmentNo, pageIndex: 1, pageSize: 1 }))));
  const { originValue, accumulatedDepreciation, assetsReduce } = found || {};
  return { originValue, accumulatedDepreciation, assetsReduce };
}

/** Takes an asset off the books at its present value, before it is improved. */
export const clear = operation({
  point: switchPoints,
  title: '清理',
  ask: async (project: ConstructionProject, page) => {
    const asset = await improvedAsset(project, page);
    const shown = (amount: Amount): string => (amount ? plain(amount) : '0');
    return form<Record<string, Choice | undefined>>('确认清理', clearingRows, {
      originValue: shown(asset.originValue),
      accumulatedDepreciation: shown(asset.accumulatedDepreciation),
      assetsReduce: shown(asset.assetsReduce),
      clear: plain(clearValue(asset)),
    });
  },
  send: ({ projectId }, { clear: left }, { pageId }) =>
    call(api.clearEquipment, { projectId, projectType: 'equipmentImprove', clearAmount: left?.value, pageId }),
});

// Accepting

const whenEnded = { point: switchPoints, title: '验收' } as const;

/** The server refuses if the project cannot be accepted yet, and names the reason. */
const checkAcceptance = ({ projectId }: ConstructionProject, { read }: Page) => read(call(api.canProjectSettlement, { projectId }));

export const acceptBuilding = (projectType: ProjectType): Operation<ConstructionProject> =>
  operation({
    ...whenEnded,
    ask: async (project: ConstructionProject, page) => {
      await checkAcceptance(project, page);
      const find = projectType === 'installProject' ? api.findImplementAndEquipment : api.findImplementInfoByProjectId;
      const parts = (await page.read(call(find, { projectId: project.projectId }))) ?? [];
      return dialog(AcceptanceDialog, { parts: parts.map(toSettle) });
    },
    send: ({ projectId }, { values, parts }, { pageId }) =>
      call(api.projectSettlement, { projectId, projectType, pageId, ...projectSettlement(values, parts) }),
  });

/** The row for the final price. Only work that others have done has one. */
const closingRow = (project: ConstructionProject): FormField => {
  const isOpen = implementationOf(project).implementWays === 'OTHER_WAYS';
  return {
    type: 'input',
    title: '决算金额',
    name: 'sumCloseAmount',
    required: isOpen,
    disabled: !isOpen,
    number: 'byScreen',
    attr: { placeholder: isOpen ? '请填写' : '内部实施无需填写', suffix: '元' },
  };
};

export const acceptEquipment = (projectType: ProjectType): Operation<ConstructionProject> =>
  operation({
    ...whenEnded,
    ask: async (project: ConstructionProject, page) => {
      await checkAcceptance(project, page);
      const rows = [...assetFields(), closingRow(project)];
      return form<EquipmentValues>('验收', rows as FormField<EquipmentValues>[]);
    },
    send: (project, values, { pageId }) =>
      call(api.equipmentSettlement, {
        projectId: project.projectId,
        projectType,
        pageId,
        ...equipmentSettlement(values, implementationOf(project).implementWays),
      }),
  });
