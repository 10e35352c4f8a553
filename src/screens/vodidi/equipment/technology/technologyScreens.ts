import { detailOf, listOf } from '@/documents/screens';
import { drawingSync } from './drawingSync';
import { materialBoms } from './materialBoms';
import { processBoms } from './processBoms';
import { entrustedFees, supplierFees } from './processingFees';
import { unitConversions } from './unitConversions';

export const VodidiTechnologyBom = listOf(materialBoms);
export const VodidiTechnologyBomDetail = detailOf(materialBoms);
export const VodidiTechnologyUnitConvert = listOf(unitConversions);
export const VodidiTechnologyUnitConvertDetail = detailOf(unitConversions);
export const VodidiTechnologyProcessBom = listOf(processBoms);
export const VodidiTechnologyProcessBomDetail = detailOf(processBoms);
export const VodidiTechnologyDrawingSync = listOf(drawingSync);
export const VodidiTechnologyDrawingSyncDetail = detailOf(drawingSync);
export const VodidiTechnologyProcessingFee = listOf(supplierFees);
export const VodidiTechnologyProcessingFeeDetail = detailOf(supplierFees);
export const VodidiTechnologyFiduciaryFee = listOf(entrustedFees);
export const VodidiTechnologyFiduciaryFeeDetail = detailOf(entrustedFees);
