import { CallList } from '@/documents/CallList';
import { listOf } from '@/documents/screens';
import { drawingConsignments, drawingPlans, drawingReturnWork, drawingWork } from './drawings';

export const LesDrawingPlan = listOf(drawingPlans);
export const LesDrawingWork = listOf(drawingWork, CallList);
export const LesDrawingConsign = listOf(drawingConsignments);
export const LesDrawingReturnWork = listOf(drawingReturnWork, CallList);
