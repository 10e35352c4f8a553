import { vodidiFixedAssets } from '@/api/vodidiFixedAssets';
import type { Choice, FormField } from '@/components/form/formField';
import { choices } from '@/components/form/lookup';
import { FieldsModal } from './FieldsModal';

interface Props {
  rel?: string;
}

export type ProjectValues = { projectNo?: Choice };

/** Links an order to a confirmed project. Hands over `projectNo`. */
export class ProjectNoModal extends FieldsModal<ProjectValues, Props> {
  protected override title = '关联项目单号';
  protected override fields: FormField<ProjectValues>[] = [
    {
      type: 'select',
      title: '项目单号',
      name: 'projectNo',
      required: true,
      attr: {
        placeholder: '请选择项目单号',
        showSearchBar: false,
        params: { projectState: 'CONFIRM', pageIndex: 1, pageSize: 999 },
        list: choices(vodidiFixedAssets.project.findProjectNoInfo, 'projectNo', 'projectNo', () => this.permission),
      },
    },
  ];

  private get permission() {
    const { rel } = this.props;
    return rel ? { rel } : {};
  }
}
