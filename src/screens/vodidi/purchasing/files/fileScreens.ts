import { listOf } from '@/documents/screens';
import { supplierFiles, supplierInfo } from './supplierFiles';

export const VodidiPurchaseSupplierInfo = listOf(supplierInfo);
export const VodidiPurchaseSupplierFile = listOf(supplierFiles);
