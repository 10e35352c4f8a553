import React from 'react';
import type { PageProps } from '@/components/page/pageProps';
import { detailOf, listOf } from '@/documents/screens';
import { customerTracking } from './customerTracking';
import { CustomerTrackings, type TrackingsOpened } from './CustomerTrackings';
import { trackingRecords } from './dueTabs';

export const CrmCustomerTracking = listOf(customerTracking);

const CustomerDetail = detailOf(customerTracking);

/** A customer, or the customer's tracking records, depending on the route's `type`. */
export const CrmCustomerTrackingDetail = (props: PageProps<TrackingsOpened>): React.ReactNode =>
  props.route.params?.type === trackingRecords ? <CustomerTrackings {...props} /> : <CustomerDetail {...props} />;
