import { listOf } from '@/documents/screens';
import { incoming, outgoing } from './cargoFlow';

export const Zezeva2SaleCargoFlow = listOf(outgoing);
export const Zezeva2PurchaseCargoFlow = listOf(incoming);
