import {
  approveImprovement,
  cancelImprovement,
  findImprovement,
  improvements as requests,
  requestImprovement,
  submitImprovement,
} from '../../world/saleProjects/improvement';
import { search } from '../collection';
import type { Handlers } from '../handler';
import { page } from '../page';

/** Development that customers request. */
export const improvements = {
  vodidiSale: {
    improvePage: (body) => page(search(requests, body), body),
    improveDetail: (body) => findImprovement(body),
    improveDocument: ({ id }) => (findImprovement({ id }).wordPath = `documents/${id}.docx`),
    improveSaveData: (body) => void requestImprovement(body),
    improveUpdateById: (body) => void Object.assign(findImprovement({ id: body.id }, 'Submit_Wait'), body),
    improveSubmit: ({ approveNos }) => approveNos.forEach(submitImprovement),
    improveBatchCancel: ({ approveNos }) => approveNos.forEach(cancelImprovement),
    improveApprove: ({ approveNos, approvalEnum, approvalRemark }, userName) =>
      approveNos.forEach((approveNo) => approveImprovement(approveNo, userName, approvalEnum, approvalRemark)),
    improveBatchClose: ({ approveNos }) =>
      approveNos.forEach((approveNo) => void (findImprovement({ approveNo }, 'APPROVED_AUDIT').tabValue = 'CLOSED')),
    improveBatchDelete: ({ approveNos }) =>
      approveNos.forEach((approveNo) => void requests.splice(requests.indexOf(findImprovement({ approveNo }, 'INVALID_AUDIT')), 1)),
  },
} satisfies Handlers;
