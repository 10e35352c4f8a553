import type { PageProps } from '@/components/page/pageProps';
import { unit } from '@/core/unit';
import { user } from '@/core/user';

/** Opens a page of the menu from elsewhere, with the parameters of its menu entry. Users without permission are refused. */
export function openPage(navigation: Pick<PageProps['navigation'], 'navigate'>, route = ''): void {
  const page = user.getPointRelPath(route);
  if (route && (page.authorityId || user.isMainAccount())) navigation.navigate(route, page);
  else unit.Toast.show('您没有该模块的使用权限，请联系管理员');
}
