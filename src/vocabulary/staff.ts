import { unit } from '@/core/unit';

/** The label of a person on the staff: name and number, as far as they are known. */
export const staffLabel = ({ staffName, staffNo }: { staffName?: string; staffNo?: string }): string =>
  unit.getFormatShowName([staffName, staffNo]);
