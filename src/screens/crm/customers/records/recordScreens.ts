import { detailOf, listOf } from '@/documents/screens';
import { basicInfo, companies } from './customerRecords';

export const CrmCustomerBasicInfo = listOf(basicInfo);
export const CrmCustomerBasicInfoDetail = detailOf(basicInfo);
export const CrmEnterpriseCustomer = listOf(companies);
export const CrmEnterpriseCustomerDetail = detailOf(companies);
