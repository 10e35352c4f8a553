import { listOf } from '@/documents/screens';
import { changeover } from './changeover';

export const MomProductionChangeover = listOf(changeover);
