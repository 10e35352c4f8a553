import { externalLoans, loans, repairs, scraps } from '../../world/equipment/tooling';
import { type ApprovedKind, kindOf } from './kind';

const names = ['id', 'billNo', 'status'] as const;

/** Tooling that is borrowed, scrapped and repaired. */
export const toolingKinds: ApprovedKind[] = [
  kindOf('FrockBorrow', '工装借用', 'VodidiFrockBorrow', () => loans, names),
  kindOf('DeviceToolingExternal', '外部工装借用', 'VodidiDeviceToolingExternal', () => externalLoans, names),
  kindOf('FrockScrap', '工装报废', 'VodidiFrockScrap', () => scraps, names),
  kindOf('FrockRepair', '工装维修', 'VodidiFrockRepair', () => repairs, names),
];
