import { detailOf, listOf } from '@/documents/screens';
import { withOwnPoints } from '../leave/withOwnPoints';
import { overtime } from './overtime';
import { overtimePay } from './pay';
import { rests } from './rest';

export const VodidiOvertimeManage = withOwnPoints('VodidiOvertimeManage', listOf(overtime));
export const VodidiOvertimeManageDetail = detailOf(overtime);

export const VodidiOvertimeRest = withOwnPoints('VodidiOvertimeRest', listOf(rests));
export const VodidiOvertimeRestDetail = detailOf(rests);

export const VodidiOvertimeStandard = listOf(overtimePay);
export const VodidiOvertimeStandardDetail = detailOf(overtimePay);
