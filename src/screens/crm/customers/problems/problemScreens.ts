import { listOf } from '@/documents/screens';
import { problemCustomers } from './problems';

export const CrmCustomerProblem = listOf(problemCustomers);
