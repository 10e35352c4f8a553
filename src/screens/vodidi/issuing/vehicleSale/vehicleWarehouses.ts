import { vodidiStorage } from '@/api/vodidiStorage';
import type { ChoiceLoader } from '@/components/picker/choice';
import { choices } from '@/components/form/lookup';

const condition = { status: 'ENABLE', nature: 'LOCAL', level: 1, offSiteType: 'VEHICLE_WAREHOUSE' } as const;

/** The warehouses in vehicles. */
export const vehicleWarehouses = (): ChoiceLoader => choices(vodidiStorage.warehouseQuery, 'warehouseName', 'warehouseId', condition);
