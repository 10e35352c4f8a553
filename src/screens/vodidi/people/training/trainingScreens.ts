import { detailOf, listOf } from '@/documents/screens';
import { researchTrainings, staffTrainings } from './trainings';

export const VodidiTrainingStaff = listOf(staffTrainings);
export const VodidiTrainingStaffDetail = detailOf(staffTrainings);

export const VodidiTrainingResearch = listOf(researchTrainings);
export const VodidiTrainingResearchDetail = detailOf(researchTrainings);
