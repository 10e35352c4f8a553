import type { FormField } from '@/components/form/formField';
import { extractFirstValues } from '../kit/stock';
import type { PlacingSource } from '../placing/GoodsPlacing';
import { allLocations, quantityField } from '../placing/warehouseLookups';
import type { StockInItem } from '../stockInRecords';
