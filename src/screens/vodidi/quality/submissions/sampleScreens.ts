import { detailOf, listOf } from '@/documents/screens';
import { samples } from './samples';
import { scannedSamples } from './scannedSamples';

export const VodidiQualityTestSample = listOf(samples);
export const VodidiQualityTestSampleDetail = detailOf(samples);
export const VodidiQualityScanInspection = listOf(scannedSamples);
