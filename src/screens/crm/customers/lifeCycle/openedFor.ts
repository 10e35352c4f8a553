import type { LifeCustomer } from '@/api/records/crm/lifeCycle';
import type { RouteParams } from '@/components/page/pageProps';
import type { Tab } from '@/documents/kind';
import type { Page } from '@/documents/operation';

interface OpenedFor {
  /** The customer's id in customer relations. */
  companyId?: string;
  companyName?: string;
  /** The row of a target customer. */
  targetItem?: LifeCustomer;
}

/** The customer whose records a screen shows. New records are added to this customer. */
export const openedFor = ({ routeParams }: Page): OpenedFor => routeParams as RouteParams & OpenedFor;

/** The total, after the customer's name. */
export const totalWithName: Tab<any>['total'] = (count, _figure, _isSearched, page) =>
  [openedFor(page).companyName, `共有${count}条业务信息`].filter(Boolean).join(' ');
