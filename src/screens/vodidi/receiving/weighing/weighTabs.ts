/** Which way the goods go over the weighbridge. Every request carries it. */
export type WeighType = 'INPUT' | 'OUT';

/** A record waits for its first weight, then it gets all of them, then it is done with. */
export const weighTabs = [
  { title: '待过磅', value: 'WAIT_WEIGHT', buttons: ['修改', '过磅'] },
  { title: '过磅中', value: 'WEIGHING', buttons: ['修改', '过磅', '确认'] },
  { title: '已过磅', value: 'WEIGHED', buttons: [] },
] as const;
