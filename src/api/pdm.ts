import { group } from './endpoint';

export const pdm = group('pdm', {});
