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

/** The records of a visit, or the signatures of the visitor, depending on the route's `name`. */
export const CrmBusinessTripTaskApplyVisitDetail = (props: PageProps<{ name?: string }>): React.ReactNode =>
  createElement(props.route.params?.name === signRecord ? Signs : Records, props);
