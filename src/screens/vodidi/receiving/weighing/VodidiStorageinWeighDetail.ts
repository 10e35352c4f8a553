import { detailOf } from '@/documents/screens';
import { inboundWeighing } from './weighing';

export default detailOf(inboundWeighing);
