import type { LifeCustomer } from '@/api/records/crm/lifeCycle';
import type { RouteParams } from '@/components/page/pageProps';
import type { Tab } from '@/documents/kind';
import type { Page } from '@/documents/operation';

interface OpenedFor {
  /** Its id in customer relations. */
  companyId?: string;
  companyName?: string;
  /** A target customer, as its list shows it. */
  targetItem?: LifeCustomer;
}

/** The customer whose records a screen shows. What is entered there belongs to it. */
export const openedFor = ({ routeParams }: Page): OpenedFor => routeParams as RouteParams & OpenedFor;

/** Says whose records these are. */
export const totalWithName: Tab<any>['total'] = (count, _figure, _isSearched, page) =>
  [openedFor(page).companyName, `共有${count}条业务信息`].filter(Boolean).join(' ');
