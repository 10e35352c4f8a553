import { detailOf } from '@/documents/screens';
import { nonStandard } from '../nonStandard/nonStandard';
import { labelling } from './labelling';
import { labellingScreen } from './labellingScreen';

export const VodidiStorageScanLabeling = labellingScreen(labelling);
export const VodidiStorageScanLabelingDetail = detailOf(labelling.done);
export const VodidiStorageScanNonStandard = labellingScreen(nonStandard);
export const VodidiStorageScanNonStandardDetail = detailOf(nonStandard.done);
