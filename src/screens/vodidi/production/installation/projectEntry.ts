import type { Installer, InstallProjectEntry, InstallType, OutsourceCompany, SiteChoice } from '@/api/records/production/installation';
import { labelOf, namedChoice, knownText } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { Entered } from '@/components/form/LinesDialog';
import { unit } from '@/core/unit';

export const installTypes: Choice[] = [
  { label: '自主安装', value: 'AUTONOMOUS_INSTALL' satisfies InstallType },
  { label: '外包安装', value: 'OUTSOURCE_INSTALL' satisfies InstallType },
];

export const installTypeName = ({ installType }: InstallProjectEntry): string => labelOf(installTypes, installType);

export interface ProjectHead {
  customerName?: Choice;
  projectName?: Choice;
  projecOrderSn?: Chosen<SiteChoice>;
  productName?: Choice;
  installType?: Choice;
  outsourceCompany?: Chosen<OutsourceCompany>;
}

export type ProjectValues = Entered<ProjectHead, Installer>;

/** The number of a project's order, with the number of the payment. */
export const orderLabel = ({ projectNo, payBatch }: SiteChoice): string => unit.getFormatShowName([projectNo, payBatch]);

export function projectBody({ head, lines }: ProjectValues): InstallProjectEntry {
  const { customerName, projectName, projecOrderSn, productName, installType, outsourceCompany } = head;
  return {
    customerId: customerName?.value,
    customerName: customerName?.label,
    projectName: projectName?.value,
    projectNo: projecOrderSn?.projectNo,
    payBatch: projecOrderSn?.payBatch,
    productId: productName?.value,
    productName: productName?.label,
    installType: installType?.value,
    ...(installType?.value === 'OUTSOURCE_INSTALL'
      ? { outsourceCompanyId: outsourceCompany?.value, outsourceCompanyName: outsourceCompany?.label }
      : { installStaffList: lines }),
  };
}

/** A project as its dialog holds it. */
export function projectValues(project: InstallProjectEntry): ProjectValues {
  const { customerId, customerName, projectName, projectNo, payBatch, productId, productName, installType } = project;
  const order = orderLabel(project);
  return {
    head: {
      customerName: namedChoice(customerName, customerId),
      projectName: knownText(projectName),
      projecOrderSn: order ? { projectNo, payBatch, label: order, value: order } : undefined,
      productName: namedChoice(productName, productId),
      installType: installTypes.find(({ value }) => value === installType),
      outsourceCompany: namedChoice(project.outsourceCompanyName, project.outsourceCompanyId),
    },
    lines: project.installStaffList ?? [],
  };
}
