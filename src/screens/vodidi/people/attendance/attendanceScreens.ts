import { listOf } from '@/documents/screens';
import { punchRecords } from './punchRecords';

export { VodidiDailyClockIn } from './VodidiDailyClockIn';
export { VodidiDailyClockInMap } from './VodidiDailyClockInMap';
export const VodidiDailyClockInList = listOf(punchRecords);
