/** Other staff that a group needs on its shift: the server's code for their work, and the name of their position. */
export const duties = {
  forklift: { type: 'FORKLIFT', position: '叉车工' },
  maintain: { type: 'MAINTAIN', position: '维修工' },
  storage: { type: 'STORAGE', position: '保管' },
  qualityControl: { type: 'QUALITY_CONTROL', position: '品管' },
} as const;

export type Duty = keyof typeof duties;
export const allDuties = Object.keys(duties) as Duty[];
