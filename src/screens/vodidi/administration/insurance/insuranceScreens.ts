import { detailOf, listOf } from '@/documents/screens';
import { insurance } from './insurance';

export const VodidiControlAssetInsurance = listOf(insurance);
export const VodidiControlAssetInsuranceDetail = detailOf(insurance);
