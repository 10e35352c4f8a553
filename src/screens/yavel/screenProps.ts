import type { PageProps } from '@/components/page/pageProps';

/** The props of a screen that is opened with parameters. */
export type ScreenProps<Params> = Omit<PageProps, 'route'> & { route: { key?: string; name: string; params?: Params } };
