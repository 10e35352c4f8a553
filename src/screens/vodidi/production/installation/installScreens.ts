import { detailOf, listOf } from '@/documents/screens';
import { boms } from './boms';
import { projects } from './projects';
import { receipts } from './receipts';
import { tasks } from './tasks';
import { teams } from './teams';

export const VodidiProdInstallProject = listOf(projects);
export const VodidiProdInstallProjectDetail = detailOf(projects);
export const VodidiProdInstallTeam = listOf(teams);
export const VodidiProdInstallTeamDetail = detailOf(teams);
export const VodidiProdInstallBom = listOf(boms);
export const VodidiProdInstallBomDetail = detailOf(boms);
export const VodidiProdInstallReceive = listOf(receipts);
export const VodidiProdInstallReceiveDetail = detailOf(receipts);
export const VodidiProdInstallTask = listOf(tasks);
export const VodidiProdInstallTaskDetail = detailOf(tasks);
