import type { Params } from '@/api/endpoint';
import { vodidiFixedAssets } from '@/api/vodidiFixedAssets';
import type { FormField } from '@/components/form/formField';
import { readPage } from '@/components/list/readPage';
import { FieldsModal } from './FieldsModal';

interface Props {
  rel?: string;
}

type Project = { projectNo?: string };

/** Links an order to a confirmed project. Hands over `projectNo`. */
export class ProjectNoModal extends FieldsModal<Props> {
  protected override title = '关联项目单号';
  protected override fields: FormField[] = [
    {
      type: 'select',
      title: '项目单号',
      name: 'projectNo',
      required: true,
      attr: {
        placeholder: '请选择项目单号',
        showSearchBar: false,
        params: { projectState: 'CONFIRM', pageIndex: 1, pageSize: 999 },
        list: (params) => this.loadProjects(params),
      },
    },
  ];

  private async loadProjects(params: Params) {
    const { rel } = this.props;
    const answer = await vodidiFixedAssets.project.findProjectNoInfo({ ...params, ...(rel && { rel }) });
    const { rows } = readPage(answer as Project[] | undefined);
    return rows.map((project) => ({ ...project, label: project.projectNo, value: project.projectNo }));
  }
}
