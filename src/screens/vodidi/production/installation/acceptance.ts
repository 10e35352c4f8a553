import type { Acceptance, InstallProject } from '@/api/records/production/installation';
import { textOf } from '@/components/form/entries';
import type { Choice } from '@/components/picker/choice';
import { isNumber, type NumberRule } from '@/vocabulary/quantities';

export type AcceptanceValues = { [Name in keyof Acceptance]?: Choice };

export const isOutsourced = ({ installType }: Pick<InstallProject, 'installType'>): boolean => installType === 'OUTSOURCE_INSTALL';

const money: NumberRule = { decimals: 2, length: 11 };

/** The agreed prices, as they are sent. Throws what is wrong with them. */
export function acceptanceOf(project: Pick<InstallProject, 'installType'>, values: AcceptanceValues): Acceptance {
  const [revisePrice, settlement] = [textOf(values.revisePrice), textOf(values.settlement)];
  if (!revisePrice) throw '订单单价不能为空！ ';
  if (!isNumber(revisePrice, money)) throw '订单单价大于零11位以下的数字(最多2位小数)';
  const accepted = { revisePrice, acceptanceOpinion: textOf(values.acceptanceOpinion) };
  if (!isOutsourced(project)) return accepted;
  if (!settlement) throw '结算金额不能为空！ ';
  if (!isNumber(settlement, money)) throw '结算金额大于零11位以下的数字(最多2位小数) ';
  return { ...accepted, settlement, costName: textOf(values.costName) };
}
