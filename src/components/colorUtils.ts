import { random } from '@/core/unit/random';

const avatarColors = ['#289fff', '#00bdab', '#fad337', '#da7a3b', '#f2637b', '#975fe4', '#4dcb73'];
const menuColors = ['#00bdab', '#f96202', '#3298ff', '#feab00', '#00b479'];
/** The colours of a home screen's tiles, in the order of the tiles. */
const momHomeColors = [
  '#935cbe',
  '#5567d1',
  '#49b9af',
  '#9ac134',
  '#b3ab4d',
  '#c9984f',
  '#26ba68',
  '#16aac5',
  '#bf66bc',
  '#7560aa',
  '#4c1a8d',
  '#b96766',
];

/** Any colour of the list but the first. */
const getRandColor = (colors: string[]): string => colors[random(1, colors.length - 1)] ?? '';

export const colorUtils = {
  getRandColor,
  getRandAvatarColor: (): string => getRandColor(avatarColors),
  getRandMenuColor: (): string => getRandColor(menuColors),
  getRandMomColor: (): string => getRandColor(momHomeColors),
  getMomHomeColor: (): string[] => momHomeColors,
};
