import { detailOf, listOf } from '@/documents/screens';
import { secrecyRule } from './secrecyRule';
import { shelfRule } from './shelfRule';

export { VodidiStorageCustomAddress } from './VodidiStorageCustomAddress';
export const VodidiStorageSecrecyRule = listOf(secrecyRule);
export const VodidiStorageShelfRule = listOf(shelfRule);
export const VodidiStorageShelfRuleDetail = detailOf(shelfRule);
