import { detailOf, listOf } from '@/documents/screens';
import { safetyEvents } from './safetyEvents';
import { staffPasses } from './staffPasses';
import { supplies } from './supplies';
import { vehicles } from './vehicles';
import { visitors } from './visitors';

export const VodidiSafeStaffTurnover = listOf(staffPasses);
export const VodidiSafeStaffTurnoverDetail = detailOf(staffPasses);
export const VodidiSafeVisitor = listOf(visitors);
export const VodidiSafeVisitorDetail = detailOf(visitors);
export const VodidiSafeCarTurnover = listOf(vehicles);
export const VodidiSafeCarTurnoverDetail = detailOf(vehicles);
export const VodidiSafeEvent = listOf(safetyEvents);
export const VodidiSafeEventDetail = detailOf(safetyEvents);
export const VodidiSafeUse = listOf(supplies);
export const VodidiSafeUseDetail = detailOf(supplies);
