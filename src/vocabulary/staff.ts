import { unit } from '@/core/unit';

/** Somebody of the staff by name and number, as far as they are known. */
export const staffLabel = ({ staffName, staffNo }: { staffName?: string; staffNo?: string }): string =>
  unit.getFormatShowName([staffName, staffNo]);
