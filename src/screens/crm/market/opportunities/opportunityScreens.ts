import { listOf } from '@/documents/screens';
import { opportunities } from './opportunities';

export const CrmMarketOpportunity = listOf(opportunities);
