import { get, group, json } from './endpoint';

export const groupOfficial = group(
  'groupOfficial',
  {
    findOfficialDocumentPublish: get(),
    findOfficialDocumentPublishNamePage: get(),
    findOfficialDocumentPublishDetail: get(),
    findOfficialDocumentPublishById: get(),
    findOfficialDocumentPublishByDealWithId: get(),
    findOfficialDocumentPublishTemperatureById: get(),
    approvalOfficialDocumentPublish: json(),
    signOfficialDocumentPublish: json(),

    findOfficialDocumentDealWith: get(),
    findOfficialDocumentDealWithName: get(),
    /** Spelt so by the server. */
    dealfficialDocument: get(),
  },
  'groupManager/officialdocumentpublish/app/',
);
