import { group } from './endpoint';

export const rdsBusiness = group('rdsBusiness', {});
