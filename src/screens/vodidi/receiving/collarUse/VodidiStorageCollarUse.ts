import { listOf } from '@/documents/screens';
import { collarUse } from './collarUse';

export default listOf(collarUse);
