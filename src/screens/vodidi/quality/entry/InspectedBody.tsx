import type { WrittenDate } from '@/core/unit/dates';
import React from 'react';
import type { TestedItem } from '@/api/records/quality/inspectionItems';
import { DocumentBody } from '@/documents/DocumentBody';
import type { BodyProps } from '@/documents/kind';
import { TestedItems } from './ResultTables';

interface Inspected {
  createDate?: WrittenDate;
  itemBOList?: TestedItem[];
}

/** The details of inspected goods, with the results below them. */
export const InspectedBody = <Doc extends Inspected>(props: BodyProps<Doc>): React.ReactNode => (
  <>
    <DocumentBody {...props} />
    <TestedItems items={props.doc.itemBOList} />
  </>
);
