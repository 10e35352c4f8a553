import { listOf } from '@/documents/screens';
import { inboundWeighing } from './weighing';

export default listOf(inboundWeighing);
