import { detailOf, listOf } from '@/documents/screens';
import { costs } from './costs';
import { excessCosts } from './excessCosts';
import { freight } from './freight';
import { prepayments } from './prepayments';
import { travelClaims } from './travelClaims';

export const VodidiControlApprovalCost = listOf(costs);
export const VodidiControlApprovalCostDetail = detailOf(costs);
export const VodidiControlApprovalPrePay = listOf(prepayments);
export const VodidiControlApprovalPrePayDetail = detailOf(prepayments);
export const VodidiControlApprovalTravelCost = listOf(travelClaims);
export const VodidiControlApprovalTravelCostDetail = detailOf(travelClaims);
export const VodidiControlApprovalOverStandard = listOf(excessCosts);
export const VodidiControlApprovalOverStandardDetail = detailOf(excessCosts);
export const VodidiControlCostTransport = listOf(freight);
export const VodidiControlCostTransportDetail = detailOf(freight);
