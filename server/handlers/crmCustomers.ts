import { crmCustomers as all, type CrmRecord, findCrmCustomer, industries, markets, track } from '../world/crmCustomers';
import { search } from './collection';
import { type Handlers, refuse } from './handler';
import { page } from './page';

const find = (id: unknown): CrmRecord => findCrmCustomer(id) ?? refuse('客户不存在');

/** What the screens about customers and leads have in common. */
export const crmCustomers = {
  crmCustomerVisit: {
    getClueCustomerPageDetail: ({ crmCompanyId }) => find(crmCompanyId),
    getCustomerNotTrackPageListDetails: ({ companyId }) => {
      const { companyName, trackings } = find(companyId);
      return { companyId, companyName, clueTrackDetailDTOS: trackings };
    },
    addClueTrackDetail: (tracking, userName) => track(find(tracking.companyId), tracking, userName),
    getMarketNameForPage: (asked) =>
      page(
        search(
          markets.map((marketName) => ({ marketName })),
          asked,
        ),
        asked,
      ),
    getIndustryForPage: (asked) =>
      page(
        search(
          industries.map((industryName) => ({ industryName })),
          asked,
        ),
        asked,
      ),
    getrecommendPersonPageList: (asked) => {
      const names = [...new Set(all().flatMap(({ concatName }) => concatName ?? []))];
      return page(
        names.filter((name) => name.includes(asked.recommendPerson ?? '')),
        asked,
      );
    },
  },
} satisfies Handlers;
