import { detailOf, listOf } from '@/documents/screens';
import { ownTrips, staffTrips } from './trips';

export const VodidiUserTravelCost = listOf(ownTrips);
export const VodidiUserTravelCostDetail = detailOf(ownTrips);
export const VodidiEmployeeBusinessTrip = listOf(staffTrips);
export const VodidiEmployeeBusinessTripDetail = detailOf(staffTrips);
