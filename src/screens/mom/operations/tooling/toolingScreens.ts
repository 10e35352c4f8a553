import { listOf } from '@/documents/screens';
import { dueTools, toolReplacements } from './cuttingTools';
import { toolingInstallation, toolingReplacement } from './toolingTasks';

export const MomToolingReplace = listOf(toolingReplacement);
export const MomToolingInstall = listOf(toolingInstallation);
export const MomCuttingToolReplace = listOf([dueTools, toolReplacements]);
