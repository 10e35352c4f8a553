import { systemList } from '@/core/systemList';
import type { UserInfo } from '@/core/store/records';

export interface Category {
  /** The system whose users see the category. */
  id: number;
  label: string;
  /** The server's name for the category. */
  value: string;
  name: string;
}

const ERP = 1;
const codes: Record<number, string | undefined> = { 1: 'VODIDI', 2: 'ZEZEVA', 16: 'MOM', 17: 'CRM', 18: 'GROUP', 20: 'LES' };

/** The editions of the ERP, and the other systems. */
export const platforms: Category[] = [
  { id: ERP, label: 'ORVIK商贸版', value: 'COMMERCIAL', name: 'ORVIK商贸版' },
  { id: ERP, label: 'ORVIK工贸版', value: 'INDUSTRY', name: 'ORVIK工贸版' },
  ...systemList.flatMap(({ id, name }) => {
    const value = codes[id];
    return value ? [{ id, label: name, value, name }] : [];
  }),
];

/** The categories that a user sees. Users of an edition see its own lessons, and users without an edition those of the whole ERP. */
export function categoriesOf({ registrationType, sysId = [] }: UserInfo, list = platforms): Category[] {
  if (registrationType === 'COMMERCIAL') return list.filter(({ value }) => value === 'COMMERCIAL');
  const others = registrationType === 'INDUSTRY' ? ['COMMERCIAL', 'VODIDI'] : ['COMMERCIAL', 'INDUSTRY'];
  return list.filter(({ id, value }) => !others.includes(value) && sysId.includes(id));
}
