import { listOf } from '@/documents/screens';
import { welfare } from '@/screens/vodidi/people/welfare/welfare';

export const Zezeva2UserWelfare = listOf(welfare);
