import React from 'react';
import { HeaderIcon } from '@/components/base/Header';
import { createTabScreen } from '@/components/list/createTabScreen';
import { detailOf, listOf } from '@/documents/screens';
import { pickingUse } from './pickingUse';
import { ShelvingList } from './ShelvingList';

export const VodidiStorageShelving = createTabScreen({
  title: '上架',
  tabs: [
    { title: '待上架', value: 'PendingListing' },
    { title: '已上架', value: 'AlreadyListed' },
  ],
  Tab: ShelvingList,
  right: (list: () => ShelvingList | null) => <HeaderIcon name="scan" label="扫码" onPress={() => list()?.scan()} />,
});
export const VodidiStoragePickingUse = listOf(pickingUse);
export const VodidiStoragePickingUseDetail = detailOf(pickingUse);
