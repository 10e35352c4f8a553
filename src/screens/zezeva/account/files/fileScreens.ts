import { listOf } from '@/documents/screens';
import { customerDocuments, materialsOfSuppliers } from './accountFiles';

export const Zezeva2SaleCustomerDocument = listOf(customerDocuments);
export const Zezeva2PurchaseMaterialSupplier = listOf(materialsOfSuppliers);
