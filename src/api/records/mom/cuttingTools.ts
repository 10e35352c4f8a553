import type { WrittenDate } from '@/core/unit/dates';
import type { Amount } from '@/core/unit/money';

/** A cutting tool on a machine, and how long it has been at work. */
interface CuttingTool {
  toolingName?: string;
  equipmentName?: string;
  equipmentNo?: string;
  /** The start of the shift. `endWorkTime` is its end. */
  startWorkTime?: WrittenDate;
  endWorkTime?: WrittenDate;
  /** Minutes. */
  useTime?: number;
  /** The quantity that was made with the tool. */
  yield?: Amount;
}

export interface DueTool extends CuttingTool {
  id?: string;
  lastReplaceTime?: WrittenDate;
  unitName?: string;
}

export interface ToolReplacement extends CuttingTool {
  staffName?: string;
  staffNo?: string;
  replaceTime?: WrittenDate;
}
