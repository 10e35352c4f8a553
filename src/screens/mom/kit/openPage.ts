import { leadTo, ungrantedPage } from '@/components/page/granted';
import type { PageProps } from '@/components/page/pageProps';

/** Opens a page of the menu from elsewhere, with the parameters of its menu entry. Users without permission are refused. */
export const openPage = (navigation: Pick<PageProps['navigation'], 'navigate'>, route = ''): void =>
  leadTo(route, (page) => navigation.navigate(route, page), ungrantedPage);
