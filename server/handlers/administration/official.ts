import type { OfficialDocument, OfficialQuery } from '@/api/records/administration/officialDocuments';
import { decide, requireAsked } from '../../world/approvals';
import { deliver, officialDocuments as issued, officialNumber, receivedDocuments as received } from '../../world/administration/official';
import { collection, isWithin, search, unique } from '../collection';
import { type Handlers, refuse } from '../handler';
import { page } from '../page';

const { find } = collection(issued, 'publishId');
const { find: findReceived } = collection(received, 'dealWithId');

const moved = '公文状态已变更，请刷新后重试';

const listOf = (rows: OfficialDocument[]) => (asked: OfficialQuery) => page(search(rows, asked).filter(isWithin(asked)), asked);
const typesOf = (rows: OfficialDocument[]) => (asked: OfficialQuery) => page(unique(search(rows, asked), 'officialDocumentType'), asked);

const verdicts = { PASS_APPROVE: 'Already_Ratify', INVALID: 'Already_Fail' } as const;

/** Documents that the group sends to its companies, from their approval until a company has handled them. */
export const officialDocuments = {
  groupOfficial: {
    findOfficialDocumentPublish: listOf(issued),
    findOfficialDocumentPublishNamePage: typesOf(issued),
    findOfficialDocumentPublishById: ({ publishId }) => find(publishId),
    approvalOfficialDocumentPublish: ({ ids, status, approvalRemark }, userName) => {
      for (const document of ids.map(find).map(requireAsked)) {
        if (document.status !== 'WAIT_APPROVE') refuse(moved);
        Object.assign(document, { status, billNo: status === 'PASS_APPROVE' ? officialNumber(document) : undefined });
        decide(document.applyNo!, userName, verdicts[status as 'INVALID'] ?? status, new Date(), approvalRemark);
      }
    },
    signOfficialDocumentPublish: ({ ids }) => {
      for (const document of ids.map(find)) {
        if (document.status !== 'PASS_APPROVE') refuse(moved);
        document.status = 'PASS_SIGNED';
        deliver(document);
      }
    },
    findOfficialDocumentDealWith: listOf(received),
    findOfficialDocumentDealWithName: typesOf(received),
    findOfficialDocumentPublishByDealWithId: ({ dealWithId }) => findReceived(dealWithId),
    dealfficialDocument: ({ dealWithId, status, dealWithContent }) => {
      const document = findReceived(dealWithId);
      if (document.status === 'DEAL_WITH') refuse(moved);
      Object.assign(document, { status, dealWithContent });
    },
  },
} satisfies Handlers;
