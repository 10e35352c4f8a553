import { listOf } from '@/documents/screens';
import { welfare } from '../welfare/welfare';
import { profile } from './profile';
import { rewards } from './rewards';

export const VodidiUserMaterial = listOf(profile);
export { default as VodidiUserStaffList } from './VodidiUserStaffList';
export const VodidiUserRewardList = listOf(rewards);
export const VodidiUserWelfare = listOf(welfare);
