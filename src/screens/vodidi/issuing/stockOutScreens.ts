import { detailOf, listOf } from '@/documents/screens';
import { commodity } from './commodity/commodity';
import { installation } from './installation/installation';
import { remote } from './remote/remote';
import { defective, dismantling } from './rework/rework';
import { use } from './use/use';

export const VodidiStockoutCommodity = listOf(commodity);
export const VodidiStockoutCommodityDetail = detailOf(commodity);
export const VodidiStockoutUse = listOf(use);
export const VodidiStockoutUseDetail = detailOf(use);
export const VodidiStockoutRemote = listOf(remote);
export const VodidiStockoutRemoteDetail = detailOf(remote);
export const VodidiStockoutDefective = listOf(defective);
export const VodidiStockoutDefectiveDetail = detailOf(defective);
export const VodidiStockoutDismantling = listOf(dismantling);
export const VodidiStockoutDismantlingDetail = detailOf(dismantling);
export const VodidiStockoutInstall = listOf(installation);
export const VodidiStockoutInstallDetail = detailOf(installation);
