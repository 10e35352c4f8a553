import { customers, suppliers } from '../../world/partners';
import { applyForSamples, approveSample, findSample, samples as applications, submitSample } from '../../world/saleProjects/samples';
import { isWithin, search, unique } from '../collection';
import type { Body, Handlers } from '../handler';
import { page } from '../page';

/** The applications that fit the request, by state, customer, product and period. */
const applicationsFor = ({ status, customerId, productId, customerName, ...asked }: Body) =>
  search(applications, { status, customerId, customerName })
    .filter(isWithin(asked))
    .filter(({ items }) => !productId || items?.some((item) => item.productId === productId));

/** Samples for customers. */
export const samples = {
  account: {
    getChildCompanyPage: ({ companyName = '', accountType, ...body }) =>
      page(
        (accountType === 'supplier' ? suppliers : customers)
          .filter((customer) => `${customer.companyName} ${customer.shortname}`.includes(companyName))
          .map((customer) => ({ companyId: customer.companyId, companyName: customer.companyName, shortname: customer.shortname })),
        body,
      ),
  },
  vodidiSale: {
    sampleApplyPage: (body) => page(applicationsFor(body), body),
    sampleApplyDetail: (body) => findSample(body),
    sampleApplyCustomerSelect: (body) => page(unique(applicationsFor(body), 'companyId'), body),
    sampleApplyGoodsSelect: ({ condition: productName, ...body }) =>
      page(
        search(
          unique(
            applicationsFor(body).flatMap(({ items }) => items ?? []),
            'productId',
          ),
          { productName },
        ),
        body,
      ),
    sampleApplySave: (body) => void applyForSamples(body),
    sampleApplyUpdate: (body) => void Object.assign(findSample(body, 'Submit_Wait'), body),
    sampleApplySubmit: ({ ids }) => ids.forEach(submitSample),
    sampleApplyCancel: ({ ids }) => ids.forEach((id) => void (findSample({ id }, 'Submit_Wait', 'Approval_Wait').status = 'Already_Fail')),
    sampleApplyDelete: ({ ids }) =>
      ids.forEach((id) => void applications.splice(applications.indexOf(findSample({ id }, 'Already_Fail')), 1)),
    batchApproveSampleApplyReview: ({ approvalNos, approvalEnum, approvalRemark }, userName) =>
      approvalNos.forEach((billNo) => approveSample(billNo, userName, approvalEnum, approvalRemark)),
  },
} satisfies Handlers;
