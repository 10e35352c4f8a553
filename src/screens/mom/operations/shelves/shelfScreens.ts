import { listOf } from '@/documents/screens';
import { productShelves, workShelves } from './shelves';

export const MomShelvesManage = listOf(productShelves);
export const MomShelvesProdwork = listOf(workShelves);
