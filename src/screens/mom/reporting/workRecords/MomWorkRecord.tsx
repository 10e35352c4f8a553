import React from 'react';
import type { PageProps } from '@/components/page/pageProps';
import { listOf } from '@/documents/screens';
import { type RecordSettings, workRecords } from './workRecords';

/** The menu entry tells which kind of records this screen shows. */
export function MomWorkRecord(props: PageProps): React.ReactNode {
  const { params = {} } = (props.route.params ?? {}) as { params?: RecordSettings };
  const [List] = React.useState(() => listOf(workRecords(params)));
  return <List {...props} />;
}
