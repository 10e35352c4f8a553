import { detailOf, listOf } from '@/documents/screens';
import { instalmentLoans, interestFirstLoans, principalLoans } from './bankLoans';

export const VodidiFinanceLoanInterestFirst = listOf(interestFirstLoans);
export const VodidiFinanceLoanInterestFirstDetail = detailOf(interestFirstLoans);
export const VodidiFinanceLoanInstalment = listOf(instalmentLoans);
export const VodidiFinanceLoanInstalmentDetail = detailOf(instalmentLoans);
export const VodidiFinanceLoanPrincipal = listOf(principalLoans);
export const VodidiFinanceLoanPrincipalDetail = detailOf(principalLoans);
