import React from 'react';
import type { InstallProject } from '@/api/records/production/installation';
import { knownCurrency } from '@/core/unit/money';
import { staffLabel } from '@/vocabulary/staff';
import { shownQuantity } from '@/vocabulary/quantities';
import { isOutsourced } from './acceptance';
import { TableBlock } from './TableBlock';

/** The people who install the project, and the materials that were fetched for it. */
export const ProjectTables = ({ doc: project }: { doc: InstallProject }): React.ReactNode => (
  <>
    {!isOutsourced(project) && (
      <TableBlock
        title="安装人员"
        columns={[
          { name: '序号', width: 64, render: ({ index }) => index + 1 },
          { name: '员工姓名', render: ({ row }) => staffLabel(row) },
        ]}
        rows={project.installStaffList}
      />
    )}
    <TableBlock
      title="领用材料"
      columns={[
        { name: '领用材料名称', key: 'productName', width: 0.45 },
        { name: '数量', width: 0.25, render: ({ row }) => shownQuantity(row.quantity, row.unitName) },
        { name: '金额', width: 0.3, render: ({ row }) => knownCurrency(row.totalAmount, { fixed: 2 }) ?? '--' },
      ]}
      rows={project.receiveList}
    />
  </>
);
