import {
  approveProjectDemand,
  enterProjectDemand,
  findProjectDemand,
  projectDemands as demands,
  workOn,
} from '../../world/afterSale/projectDemands';
import { isWithin, search, unique } from '../collection';
import type { Handlers } from '../handler';
import { page } from '../page';

/** The demands of customers' projects. */
export const projectDemands = {
  vodidiOrder: {
    // Unless a demand names its handler, every user who sees it may handle it.
    customerDemandPage: (body, dealUser) =>
      page(
        search(demands, body)
          .filter(isWithin(body))
          .map((demand) => ({ dealUser, ...demand })),
        body,
      ),
    customerDemandDetail: (body, dealUser) => ({ dealUser, ...findProjectDemand(body) }),
    getCustomerDown: (body) =>
      page(
        unique(search(demands, body), 'customerId').filter(({ customerName }) => customerName),
        body,
      ),
    customerDemandSave: (body) => void enterProjectDemand(body),
    updateById: ({ moduleId: _page, ...body }) => void Object.assign(findProjectDemand({ id: body.id }, 'Approval_Wait'), body),
    customerDemandCancel: ({ id }) => void (findProjectDemand({ id }, 'Approval_Wait').demandStatus = 'VALID'),
    batchApprove: ({ approveNos, approvalEnum, approvalRemark }, userName) =>
      approveNos.forEach((no) => approveProjectDemand(no, userName, approvalEnum, approvalRemark)),
    dealCustomerDemand: (body) => workOn(body, 'Approval_Agree', 'Handle_Wait'),
    handleCustomerDemand: (body) => workOn(body, 'Handle_Wait', 'VALID'),
    customerDemandDelete: ({ id }) => void demands.splice(demands.indexOf(findProjectDemand({ id }, 'VALID')), 1),
  },
} satisfies Handlers;
