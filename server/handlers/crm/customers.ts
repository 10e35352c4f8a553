/*
 * Serves customer details, contact records and the choices for forms. Both detail methods and the
 * adding of a contact find their customer through knownCrmCustomer, and the lists of choices are
 * filtered and cut into pages.
 */
import { crmCustomers as all, knownCrmCustomer, track } from '../../world/crm/customers';
import { geographicMarkets, industryIds } from '../../world/crm/market';
import { search } from '../collection';
import { type Handlers, refuse } from '../handler';
import { page } from '../page';

/** The methods that screens about customers and leads share. */
export const crmCustomers = {
  crmCustomerVisit: {
    getClueCustomerPageDetail: ({ crmCompanyId }) => knownCrmCustomer(crmCompanyId),
    getCustomerNotTrackPageListDetails: ({ companyId }) => {
      const { companyName, trackings } = knownCrmCustomer(companyId);
      return { companyId, companyName, clueTrackDetailDTOS: trackings };
    },
    addClueTrackDetail: (tracking, userName) => {
      const customer = knownCrmCustomer(tracking.companyId);
      // Once a customer has a sales supervisor, a contact must name one too. The check comes
      // before track, so a refused contact isn't recorded.
      if (customer.saleSupervisorId && !tracking.saleSupervisorId) refuse('销售主管不能为空');
      track(customer, tracking, userName);
    },
    // Leads can only be entered for markets that are in use.
    getMarketNameForPage: (asked) => {
      const open = geographicMarkets.filter(({ status }) => status === 'open');
      return page(
        search(
          open.map(({ marketName }) => ({ marketName: marketName ?? '' })),
          asked,
        ),
        asked,
      );
    },
    getIndustryForPage: (asked) => page(search(industryIds, asked), asked),
    getrecommendPersonPageList: (asked) => {
      // The set removes duplicate names, and a missing name counts as empty text. Without a search
      // text, includes('') keeps every name.
      const names = [...new Set(all().map(({ concatName = '' }) => concatName))];
      return page(
        names.filter((name) => name.includes(asked.recommendPerson ?? '')),
        asked,
      );
    },
  },
} satisfies Handlers;
