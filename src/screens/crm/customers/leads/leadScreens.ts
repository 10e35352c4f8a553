import { detailOf, listOf } from '@/documents/screens';
import { incentives } from './incentives';
import { leadInfo } from './leadInfo';
import { leads } from './leads';
import { leadTracking } from './leadTracking';
import { trackMonitor } from './trackMonitor';

export const CrmCustomerClue = listOf(leads);
export const CrmCustomerClueTracking = listOf(leadTracking);
export const CrmCustomerClueTrackingDetail = detailOf(leadTracking);
export const CrmCustomerClueInfo = listOf(leadInfo);
export { CrmCustomerClueInfoDetail } from './leadInfo';
export const CrmCustomerClueTrackMonitor = listOf(trackMonitor);
export const CrmCustomerClueIncentive = listOf(incentives);
export const CrmCustomerClueIncentiveDetail = detailOf(incentives);
