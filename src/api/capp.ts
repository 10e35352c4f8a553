import { group } from './endpoint';

export const capp = group('capp', {});
