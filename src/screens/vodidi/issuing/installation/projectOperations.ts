import { call } from '@/api/endpoint';
import type { InstallationProject } from '@/api/records/issuing/installationProjects';
import { vodidiStorage } from '@/api/vodidiStorage';
import { switchPoints, ungranted } from '@/components/page/permissions';
import { askedUnder, atOnceVerdict, dialog } from '@/documents/ask';
import { operation } from '@/documents/operation';
import { adding, cancelling, deleting, editing } from '@/documents/usual';
import { plateStatusMap } from '@/vocabulary/orders';
import { alternativeQuery, withAlternatives } from '@/stock/outbound/alternatives';
import { itemsOf } from '../stockOutLines';
import { issue, refuseClosed, refuseDone, refuseReturned, takeBack } from '../stockOutOperations';
import { InstallationOutboundDialog } from './InstallationOutboundDialog';
import { ProjectCloseDialog } from './ProjectCloseDialog';
import { ProjectDialog } from './ProjectDialog';
import { projectBody, toEntry } from './projectLines';

const planType = 'PROJECT_INSTALLATION';
const needed = 'never';

export const add = adding({
  needed,
  ask: () => askedUnder(ungranted, dialog(ProjectDialog, { title: '申请' })),
  send: (entry, { pageId }) => call(vodidiStorage.addInstallationProject, projectBody(entry, pageId)),
});

export const edit = editing({
  stays: false,
  needed,
  type: 'white',
  ask: (requisition: InstallationProject) => askedUnder(ungranted, dialog(ProjectDialog, { title: '修改', entry: toEntry(requisition) })),
  send: ({ installationId }, entry, { pageId }) =>
    call(vodidiStorage.updateInstallationProject, { ...projectBody(entry, pageId), installationId }),
});

export const cancel = operation({
  ...cancelling,
  point: switchPoints,
  title: '取消',
  needed,
  ask: '是否确认取消',
  send: ({ installationId }: InstallationProject, _answer, { pageId: moduleId }) =>
    call(vodidiStorage.updateInstallationProjectStatus, { installationId, status: 'INVALID', moduleId }),
});

const verdict = atOnceVerdict<'APPROVE' | 'INVALID'>('APPROVE', 'INVALID');

export const approve = operation({
  // Their `isAudit` doesn't say who is asked.
  isVerdict: true,
  point: switchPoints,
  title: '审批',
  needed,
  ask: () => verdict,
  send: ({ installationId }: InstallationProject, status, { pageId: moduleId }) =>
    call(vodidiStorage.updateInstallationProjectStatus, { installationId, status, moduleId }),
});

export const remove = operation({
  ...deleting,
  needed,
  ask: '是否确认删除',
  send: ({ installationId }: InstallationProject) => call(vodidiStorage.deleteInstallationProject, { ids: [installationId] }),
});

export const close = operation({
  point: switchPoints,
  title: '结案',
  needed,
  type: 'white',
  ask: (project: InstallationProject) => dialog(ProjectCloseDialog, { project }),
  send: (project) =>
    call(vodidiStorage.storageOutClosedAll, {
      planType,
      storageOutPlanId: project.storageOutPlanId,
      commodityQuantity: itemsOf(project).length,
    }),
});

/** Cancels a delivery. Once its vehicle has come, that is too late. */
export const callOff = operation({
  point: switchPoints,
  title: '取消发货',
  needed,
  type: 'white',
  allows: ({ logisticsInfo }: InstallationProject) =>
    logisticsInfo?.logisticsCompanyType === 'NO_VEHICLE' || plateStatusMap[logisticsInfo?.plateStatus ?? ''] !== '车已到',
  ask: '您确认要取消发货吗',
  send: ({ storageOutPlanId }) => call(vodidiStorage.updateCancelDeliverySceneInstall, { storageOutPlanId }),
});

const issuing = { planType, Dialog: InstallationOutboundDialog, isGreyWhenDone: true, settings: { showBatch: false } } as const;
const done = '物品已出完或领用单中部分物品已出完';

/** Issues goods, after looking up which products may replace the planned ones. */
export const issueLocal = issue({
  ...issuing,
  check: (_project, items) => refuseDone(items, done),
  prepare: async (items, { serviceName }: InstallationProject, page) => {
    const asked = items.map((item) => ({ ...item, serviceName }));
    const classification = asked.map(alternativeQuery);
    return withAlternatives(asked, await page.read(call(vodidiStorage.productClassifyListHaveIndefiniteInfo, { classification })));
  },
});

export const issueOnSite = issue({
  ...issuing,
  check: ({ plateStatus }, items) => {
    refuseDone(items, done);
    if (plateStatusMap[plateStatus ?? ''] === '车未到') throw '车未到不能出库';
  },
});

export const returning = takeBack({
  planType,
  settings: { showBatch: false },
  check: (project, items) => {
    refuseClosed(project, planType);
    refuseReturned(items, 'planCount');
  },
});
