/** The kinds of the company's own vehicles. */
export const vehicleTypes = [
  { label: '轿车', value: 'CAR' },
  { label: '商务车', value: 'BUSINESS_CAR' },
  { label: '货车', value: 'TRUCK' },
  { label: '叉车', value: 'FORKLIFT' },
];

/** Forklifts stay on the company's site, so their kilometres are not counted. */
export const isForklift = (vehicleType: unknown): boolean => vehicleType === 'FORKLIFT';

/** Why a vehicle goes to the garage. */
export const repairTypes = [
  { label: '常规保养', value: 'MAINTENANCE' },
  { label: '故障维修', value: 'FAULT_REPAIR' },
  { label: '事故维修', value: 'ACCIDENT_REPAIR' },
  { label: '年检', value: 'ANNUAL_INSPECTION' },
];

/** Finds a type by its label, as lists name it, or by its code, as single records do. */
export const typeNamed = (types: typeof vehicleTypes, name?: string) => types.find(({ label, value }) => label === name || value === name);

/** What is paid when a vehicle is bought, each item at most once. */
export const paymentItems = ['车款', '车辆购置税', '车船税', '交强险', '上牌费'] as const;
export type PaymentItem = (typeof paymentItems)[number];
