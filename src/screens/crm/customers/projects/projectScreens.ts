import { listOf } from '@/documents/screens';
import { projects } from './projects';

export const CrmProjectList = listOf(projects);
