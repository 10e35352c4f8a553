import { detailOf, listOf } from '@/documents/screens';
import { constructionProjects } from './projects';
import { projectTasks } from './projectTasks';
import { requisitions } from './requisitions';

export const VodidiAssetsProject = listOf(constructionProjects);
export const VodidiAssetsProjectDetail = detailOf(constructionProjects);
export const VodidiAssetsProjectTask = listOf(projectTasks);
export const VodidiAssetsProjectTaskDetail = detailOf(projectTasks);
export const VodidiAssetsProjectRequisition = listOf(requisitions);
export const VodidiAssetsProjectRequisitionDetail = detailOf(requisitions);
