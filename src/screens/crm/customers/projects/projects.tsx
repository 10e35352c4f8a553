import React from 'react';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import { call } from '@/api/endpoint';
import type { CrmProject } from '@/api/records/crm/projects';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { unit } from '@/core/unit';
import { dialog } from '@/documents/ask';
import { type Fact, type Kind, noDetail, tab } from '@/documents/kind';
import { adding, editing } from '@/documents/usual';
import { staffLabel } from '@/vocabulary/staff';
import { FileItem } from '@/components/viewer/FileItem';
import { addressParts } from '@/core/regions';
import { customerField } from './ProjectCustomerDialog';
import { projectEntry, roleName } from './projectEntry';
import { ProjectInitiationDialog } from './ProjectInitiationDialog';

const add = adding({
  needed: 'never',
  ask: () => dialog(ProjectInitiationDialog, {}),
  send: (entered) => call(crmCustomerVisit.addCrmProject, projectEntry(entered)),
});

const edit = editing({
  needed: 'never',
  ask: (project: CrmProject) => dialog(ProjectInitiationDialog, { project }),
  send: (project, entered) => call(crmCustomerVisit.updateCrmProject, { ...projectEntry(entered, project), projectId: project.projectId }),
});

const projectField = () =>
  choiceField('项目名称', 'projectName', 'projectName', choices(crmCustomerVisit.getProjectName, 'projectName', 'projectId'), {
    placeholder: '请选择',
    params: { isLogis: true },
  });

/** The document that was handed in with the application. */
function Proposal({ doc: { projectProposalList } }: { doc: CrmProject }): React.ReactNode {
  const [proposal] = projectProposalList ?? [];
  return proposal && <FileItem name={proposal.proposalNameEdit || proposal.proposalName} path={proposal.proposalAddress} />;
}

/** 客户项目 */
export const projects: Kind = {
  title: '客户项目',
  add,
  tabs: [
    tab<CrmProject>({
      title: '客户项目',
      list: call(crmCustomerVisit.getCrmProjectPage, {}),
      search: () => [customerField('customerName'), projectField(), periodField],
      searchNames: { customerName: 'customerId', projectName: 'projectId' },
      detail: noDetail,
      caption: ({ projectName, createDate }) => ({ left: projectName ?? '', right: unit.formatDate(createDate) }),
      facts: ({ departmentName, staffName, staffNo, province, city, area, address, demand, projectCustomerList, projectProductList }) => [
        ['负责人', unit.getFormatShowName([departmentName, staffLabel({ staffName, staffNo })])],
        ['项目地址', addressParts(province, city, area, address).join('')],
        ...(projectCustomerList ?? []).map((customer): Fact => [
          roleName(customer),
          unit.getFormatShowName([customer.customerName, customer.staffName, customer.staffPhone]),
        ]),
        ['商品', (projectProductList ?? []).flatMap(({ productName }) => productName ?? []).join('、')],
        ['客户需求', demand],
      ],
      CardExtra: Proposal,
      operations: [edit],
    }),
  ],
};
