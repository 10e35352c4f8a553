import { decide, recall, requireAsked } from '../../world/approvals';
import { findGoods } from '../../world/goods';
import { approve, ask, callOff, findRequisition, lapse, projectsIn, requisitions } from '../../world/issuing/installation';
import { projects } from '../../world/projects';
import { planLine } from '../../world/issuing/stockOut';
import { collection, search, unique } from '../collection';
import type { Body, Handlers } from '../handler';
import { page } from '../page';

const itemsOf = (project: Body): Body[] => project['outItemList'];

const isFound = (project: Body, { productId, projectName = '', startTime, endTime }: Body): boolean =>
  (!productId || itemsOf(project).some((item) => item['productId'] === String(productId))) &&
  project['projectName'].includes(projectName) &&
  (!startTime || project['since'] >= startTime) &&
  (!endTime || project['since'] <= endTime);

/** The lines of a requisition, as its author has entered them. */
const enteredLines = ({ outItemList }: Body, createUser: string): Body[] =>
  (outItemList as Body[]).map(({ sourceProductId, planCount }) => {
    if (!findGoods(sourceProductId)) throw '物料不存在';
    return { ...planLine(String(sourceProductId), Number(planCount)), createUser };
  });

const batches = projects.map(({ projectId: projectApplyId, ...project }) => ({ projectApplyId, ...project }));

const states = ['WAIT_APPROVE', 'INVALID', 'CAR_NOT_ARRIVED', 'OUT_OF_STORAGE', 'RETURNED', 'COLSED'] as const;

/** Goods for installation projects. */
export const installationProjects = {
  vodidiStorage: {
    selectInstallationProjectPage: ({ status, sourceType, ...body }) =>
      page(
        projectsIn(status, sourceType).filter((project) => isFound(project, body)),
        body,
      ),
    getInstallationPutDown: ({ status, sourceType, productName = '', ...body }: Body) => {
      const items = projectsIn(status, sourceType).flatMap(itemsOf);
      const products = unique(items, 'productId');
      return page(
        products.filter((product) => product['productName'].includes(productName)),
        body,
      );
    },
    // An approval only has the number. If the request names a state, the project must be in it.
    getInstallationProjectItem: ({ installationId, storageOutId, billNo, status, sourceType }) => {
      const [name, value] = Object.entries({ storageOutId, installationId, billNo }).find(([, given]) => given) ?? ['billNo'];
      return (status ? [status] : states)
        .flatMap((state) => projectsIn(state, sourceType))
        .find((project) => project[name] === String(value));
    },
    addInstallationProject: (entry, userName) => void ask({ ...entry, createUser: userName }, enteredLines(entry, userName)),
    updateInstallationProject: (entry) => {
      const requisition = findRequisition(entry.installationId);
      Object.assign(requisition, entry, { outItemList: enteredLines(entry, requisition['createUser']) });
    },
    updateInstallationProjectStatus: ({ installationId, status }, userName) => {
      const requisition = findRequisition(installationId);
      if (requisition['status'] !== 'WAIT_APPROVE') throw '单据已被处理';
      // A cancellation says the same as a refusal, but comes from the author. Some are only named in the lines.
      const isOwn = [requisition, ...itemsOf(requisition)].some(({ createUser }) => createUser === userName);
      if (status === 'INVALID' && isOwn) recall(requisition['billNo']);
      else decide(requireAsked(requisition)['billNo'], userName, status === 'APPROVE' ? 'Already_Ratify' : 'Already_Fail');
      if (status === 'APPROVE') approve(requisition);
      else lapse(requisition);
    },
    deleteInstallationProject: collection(requisitions, 'installationId').remove('ids', { status: 'INVALID' }),
    updateCancelDeliverySceneInstall: ({ storageOutPlanId }) => callOff(storageOutPlanId),
  },
  vodidiOrder: {
    getProjectNameByProjectapply: collection(batches, 'projectApplyId').list(),
    getProjectNoByProjectapply: ({ projectName = '', ...body }: Body) =>
      page(
        search(projects, body).filter((project) => project.projectName.startsWith(projectName)),
        body,
      ),
  },
} satisfies Handlers;
