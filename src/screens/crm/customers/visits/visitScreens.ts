import type React from 'react';
import { createElement } from 'react';
import type { PageProps } from '@/components/page/pageProps';
import { detailOf, listOf } from '@/documents/screens';
import { finishedVisits, signRecord } from './finishedVisits';
import { visitRecords, visitSigns } from './visitRecords';

export { CrmBusinessTripTaskApplyVisit } from './visits';

export const CrmBusinessTripTaskApplyVisitTypeList = listOf(finishedVisits);

const Records = listOf(visitRecords);
const Signs = detailOf(visitSigns);

/** What was written about a visit, or when and where somebody signed: the route's `name` says which. */
export const CrmBusinessTripTaskApplyVisitDetail = (props: PageProps<{ name?: string }>): React.ReactNode =>
  createElement(props.route.params?.name === signRecord ? Signs : Records, props);
