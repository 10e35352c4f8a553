import { detailOf, listOf } from '@/documents/screens';
import { appliedAccessories, serviceAccessories } from './accessories/accessorySales';
import { installMaterials, installServices } from './installation/installServices';
import { promoVideos } from './promoVideos/promoVideos';
import { repairs } from './maintenance/maintenance';

export const VodidiSaleAfterService = listOf([repairs, serviceAccessories]);
export const VodidiSaleAfterServiceDetail = detailOf([repairs, serviceAccessories]);
export const VodidiSaleAfterAccessory = listOf(appliedAccessories);
export const VodidiSaleAfterAccessoryDetail = detailOf(appliedAccessories);
export const VodidiSaleInstallService = listOf(installServices);
export const VodidiSaleInstallServiceDetail = detailOf(installServices);
export const VodidiSaleInstallMaterial = listOf(installMaterials);
export const VodidiSalePromoVideo = listOf(promoVideos);
