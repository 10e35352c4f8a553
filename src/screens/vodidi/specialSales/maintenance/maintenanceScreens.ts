import { detailOf, listOf } from '@/documents/screens';
import { equipmentServices } from './equipmentServices';
import { conventionalOrders, faultOrders } from './orders';
import { buildingProjects, installationProjects } from './projectServices';

const services = [equipmentServices, installationProjects, buildingProjects];

export const VodidiSaleMaintenanceOrder = listOf([conventionalOrders, faultOrders]);
export const VodidiSaleMaintenanceOrderDetail = detailOf([conventionalOrders, faultOrders]);
export const VodidiSaleProjectService = listOf(services);
export const VodidiSaleProjectServiceDetail = detailOf(services);
