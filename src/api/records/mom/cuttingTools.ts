import type { Amount } from '@/core/unit/money';

/** A cutting tool on a machine, and how long it has been at work. */
interface CuttingTool {
  toolingName?: string | null;
  equipmentName?: string | null;
  equipmentNo?: string | null;
  /** The shift. */
  startWorkTime?: string | null;
  endWorkTime?: string | null;
  /** Minutes. */
  useTime?: number | null;
  /** What it has made. */
  yield?: Amount;
}

export interface DueTool extends CuttingTool {
  id?: string;
  lastReplaceTime?: string | null;
  unitName?: string | null;
}

export interface ToolReplacement extends CuttingTool {
  staffName?: string | null;
  staffNo?: string | null;
  replaceTime?: string | null;
}
