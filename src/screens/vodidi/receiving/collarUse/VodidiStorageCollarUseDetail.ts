import { detailOf } from '@/documents/screens';
import { collarUse } from './collarUse';

export default detailOf(collarUse);
