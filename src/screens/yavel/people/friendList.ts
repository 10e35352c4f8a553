import type { Params } from '@/api/endpoint';
import { yavelFriend } from '@/api/yavelFriend';
import { ListLoader } from '@/components/list/ListLoader';
import { unit } from '@/core/unit';
import type { Person } from './people';

interface FriendPage {
  currPage?: number;
  totalPage?: number;
  totalSize?: number;
  dataList?: Person[];
}

/** The user's friends, page by page. */
export const friendList = (onChange: () => void, params: Params = {}, pageSize = 20): ListLoader<Person> =>
  new ListLoader<Person>(
    {
      pageNames: ['currPage', 'pageSize'],
      pageSize,
      load: async (page) => {
        const { currPage, totalPage, totalSize, dataList } = ((await yavelFriend.queryFriendList({ ...params, ...page })) ??
          {}) as FriendPage;
        return { currentPage: currPage, totalPage, totalNumber: totalSize, itemList: dataList ?? [] };
      },
      onError: unit.Toast.show,
    },
    onChange,
  );
