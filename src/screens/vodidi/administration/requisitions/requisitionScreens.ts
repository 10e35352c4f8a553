import { detailOf, listOf } from '@/documents/screens';
import { requisitions } from './requisitions';

export const VodidiControlReceive = listOf(requisitions);
export const VodidiControlReceiveDetail = detailOf(requisitions);
