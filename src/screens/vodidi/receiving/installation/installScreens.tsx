import React from 'react';
import { createTabScreen } from '@/components/list/createTabScreen';
import type { PageProps } from '@/components/page/pageProps';
import { InstallDetail } from './InstallDetail';
import { type InstallKind, picking, requisition } from './installKinds';
import { InstallList } from './InstallList';

const listOf = (kind: InstallKind, add = false) =>
  createTabScreen({
    title: kind.title,
    tabs: kind.tabs.map(({ title }) => ({ title, value: title })),
    Tab: ({ ref, ...props }: PageProps & { ref?: React.Ref<InstallList> }) => <InstallList {...props} ref={ref} kind={kind} />,
    add,
  });

const detailOf =
  (kind: InstallKind) =>
  (props: PageProps): React.ReactNode => <InstallDetail {...props} kind={kind} />;

export const VodidiInstallPicking = listOf(picking);
export const VodidiInstallPickingDetail = detailOf(picking);
export const VodidiInstallRequisition = listOf(requisition, true);
export const VodidiInstallRequisitionDetail = detailOf(requisition);
