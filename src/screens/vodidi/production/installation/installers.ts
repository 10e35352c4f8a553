import type { Installer } from '@/api/records/production/installation';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';

export const installerOf = ({ staffId, staffName, staffNo }: Installer): Installer => ({
  staffId: staffId ?? '',
  staffName: staffName ?? '',
  staffNo: staffNo ?? '',
});

/** The installers with the chosen ones. Throws `refusal` if one of them is listed already. */
export function withInstallers(own: Installer[], chosen: Choice | undefined, refusal: string): Installer[] {
  const added = ((chosen?.value ?? []) as Chosen<Installer>[]).map(installerOf);
  if (added.some(({ staffId }) => own.some((other) => String(other.staffId) === String(staffId)))) throw refusal;
  return [...own, ...added];
}
