import { api } from '@/api';
import { App } from '@/core/App';

/** Some 2,000 methods for whoever picks one by its name: loaded after the first picture, and made when first asked for. */
export const addApi = (): object => Object.defineProperty(App, 'api', { configurable: true, get: () => api });
