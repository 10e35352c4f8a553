import { api } from '@/api';
import { App } from '@/core/App';

/** Adds `App.api`, with some 2,000 methods by their names. It is loaded after the first picture, and created when it is first used. */
export const addApi = (): object => Object.defineProperty(App, 'api', { configurable: true, get: () => api });
