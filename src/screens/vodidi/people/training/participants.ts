import type { TrainedStaff } from '@/api/records/people/training';
import type { TableColumn } from '@/components/card/KtTable';

export const participantColumns: TableColumn<TrainedStaff>[] = [
  { name: '部门名称', key: 'departmentName' },
  { name: '员工姓名', key: 'staffName' },
  { name: '工号', key: 'staffNo', width: 72 },
];
