import type { PageProps } from '@/components/page/pageProps';

/** What a screen gets that is opened with parameters of its own. */
export type ScreenProps<Params> = Omit<PageProps, 'route'> & { route: { key?: string; name: string; params?: Params } };
