import { type Person, yavelFriend } from '@/api/yavelFriend';
import { ListLoader } from '@/components/list/ListLoader';
import { tellUnread } from '@/core/overlay/unread';
import { pagedAs } from '@/api/endpoint';

/** The user's friends, page by page. */
export const friendList = (onChange: () => void, params: { groupId?: string } = {}, pageSize = 20): ListLoader<Person> =>
  new ListLoader<Person>(
    {
      pageSize,
      load: pagedAs(yavelFriend.queryFriendList, async (page) => {
        const { currPage, totalPage, totalSize, dataList } = (await yavelFriend.queryFriendList({ ...params, ...page })) ?? {};
        return { currentPage: currPage, totalPage, totalNumber: totalSize, itemList: dataList ?? [] };
      }),
      onError: tellUnread,
    },
    onChange,
  );
