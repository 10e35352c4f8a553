import { crmCustomers as all, industries, knownCrmCustomer, markets, track } from '../world/crmCustomers';
import { search } from './collection';
import type { Handlers } from './handler';
import { page } from './page';

/** What the screens about customers and leads have in common. */
export const crmCustomers = {
  crmCustomerVisit: {
    getClueCustomerPageDetail: ({ crmCompanyId }) => knownCrmCustomer(crmCompanyId),
    getCustomerNotTrackPageListDetails: ({ companyId }) => {
      const { companyName, trackings } = knownCrmCustomer(companyId);
      return { companyId, companyName, clueTrackDetailDTOS: trackings };
    },
    addClueTrackDetail: (tracking, userName) => track(knownCrmCustomer(tracking.companyId), tracking, userName),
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
