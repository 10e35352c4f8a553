import { detailOf, listOf } from '@/documents/screens';
import { projectDemands } from './projectDemands';

export const VodidiSaleProjectDemand = listOf(projectDemands);
export const VodidiSaleProjectDemandDetail = detailOf(projectDemands);
