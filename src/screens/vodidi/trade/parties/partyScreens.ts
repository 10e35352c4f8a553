import { listOf } from '@/documents/screens';
import { tradeParties } from './parties';
import { customerSide, supplierSide } from './partyForm';

export const VodidiInterCustomer = listOf(tradeParties(customerSide));
export const VodidiInterSupplier = listOf(tradeParties(supplierSide));
