import { change, changing, get, group, type PageOf, type PageQuery } from './endpoint';
import type { HandleState, OfficialDocument, OfficialQuery, PublishState } from './records/administration/officialDocuments';

type PublishId = Pick<OfficialDocument, 'publishId'>;
type DealWithId = Pick<OfficialDocument, 'dealWithId'>;
type TypeQuery = PageQuery<'current' | 'size'> & OfficialQuery;

export const groupOfficial = group(
  'groupOfficial',
  {
    findOfficialDocumentPublish: get<OfficialQuery, PageOf<OfficialDocument>>(),
    findOfficialDocumentPublishNamePage: get<TypeQuery, PageOf<OfficialDocument>>(),
    findOfficialDocumentPublishDetail: get(),
    findOfficialDocumentPublishById: get<PublishId, OfficialDocument | undefined>(),
    findOfficialDocumentPublishByDealWithId: get<DealWithId, OfficialDocument | undefined>(),
    findOfficialDocumentPublishTemperatureById: get(),
    approvalOfficialDocumentPublish: change<{ ids: OfficialDocument['publishId'][]; status: PublishState; approvalRemark: string }>(),
    signOfficialDocumentPublish: change<{ ids: OfficialDocument['publishId'][] }>(),

    findOfficialDocumentDealWith: get<OfficialQuery, PageOf<OfficialDocument>>(),
    findOfficialDocumentDealWithName: get<TypeQuery, PageOf<OfficialDocument>>(),
    /** The server spells the name like this. */
    dealfficialDocument: changing(get<DealWithId & { status: HandleState; dealWithContent: string }, void>()),
  },
  'groupManager/officialdocumentpublish/app/',
);
