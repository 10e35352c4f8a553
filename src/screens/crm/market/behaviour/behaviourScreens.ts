import { listOf } from '@/documents/screens';
import { brands, brandValues, compositeValues, credits, frequencies, profitValues, purchases, saleRanks, salesChannels } from './analyses';
import { preferences } from './preferences';

export { CrmAnalysisBehaviorPortrait } from './CrmAnalysisBehaviorPortrait';
export { CrmAnalysisBehaviorStaffPortrait } from './CrmAnalysisBehaviorStaffPortrait';

export const CrmAnalysisBehaviorFrequency = listOf(frequencies);
export const CrmAnalysisBehaviorChannel = listOf(salesChannels);
export const CrmAnalysisBehaviorPreference = listOf(preferences);
export const CrmAnalysisBehaviorCustomer = listOf(purchases);
export const CrmAnalysisBehaviorBrand = listOf(brands);
export const CrmAnalysisBehaviorSaleRank = listOf(saleRanks);
export const CrmAnalysisBehaviorCredit = listOf(credits);
export const CrmAnalysisBehaviorBrandValue = listOf(brandValues);
export const CrmAnalysisBehaviorComposite = listOf(compositeValues);
export const CrmAnalysisBehaviorProfitValue = listOf(profitValues);
