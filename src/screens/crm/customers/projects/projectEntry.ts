import type { CrmProject, CrmProjectCustomer, CrmProjectEntry, CrmProjectProduct } from '@/api/records/crm/projects';
import { basicBody, type BasicValues, basicValuesOf, regionsOf } from '@/components/business/ProjectForm';
import { textOf } from '@/components/form/entries';
import type { UploadEntry, GivenValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { pathOf } from '@/components/form/uploads';
import type { Position } from '@/core/services/geography';
import { regexp } from '@/core/regexp';
import { isSame } from '@/core/trees';
import { addressParts } from '@/core/regions';

// Customers

export const customerRoles: (Choice & { value: CrmProjectCustomer['customerRole'] })[] = [
  { label: '购买者', value: 'BUYER' },
  { label: '利益相关者', value: 'STAKEHOLDER' },
];

export const roleName = ({ customerRole }: CrmProjectCustomer): string => (customerRole === 'BUYER' ? '购买者' : '利益相关者');

export interface CustomerValues {
  customerName?: Choice;
  customerRole?: Choice;
  staffName?: Choice;
  staffPhone?: Choice;
  staffRole?: Choice;
}

/** The customers with the entered one. If the same person was entered before, the new entry replaces the old one. Throws what is wrong. */
export function addCustomer(customers: CrmProjectCustomer[], values: CustomerValues): CrmProjectCustomer[] {
  const { customerName, customerRole } = values;
  const [staffName, staffPhone, staffRole] = [values.staffName, values.staffPhone, values.staffRole].map(textOf);
  if (!regexp.phone.test(staffPhone!)) throw '请输入正确的电话格式';
  // The customers of a stored record may only have a name.
  const isChosen = (other: CrmProjectCustomer): boolean =>
    other.customerId ? isSame(other.customerId, customerName?.value) : other.customerName === customerName?.label;
  const others = customers.filter((other) => !isChosen(other) || other.staffName !== staffName);
  return [
    ...others,
    {
      customerId: customerName?.value,
      customerName: customerName?.label,
      customerRole: customerRole?.value,
      staffName,
      staffPhone,
      staffRole,
    },
  ];
}

// Project

export interface DemandValues {
  demand?: Choice;
}

export interface ProposalValues {
  proposalNameEdit?: Choice;
  upload?: UploadEntry[];
}

/** The values of the dialog. */
export interface EnteredProject {
  basic: BasicValues;
  demand: DemandValues;
  proposal: ProposalValues;
  customers: CrmProjectCustomer[];
  products: CrmProjectProduct[];
  /** The position of the address, once the map has found it. */
  place: Partial<Position>;
}

export const basicOf = (project: CrmProject): GivenValues<BasicValues> => {
  const { staffId, staffName, staffNo, address } = project;
  return basicValuesOf(project, { staffId: staffId ?? '', staffName: staffName ?? '', staffNo: staffNo ?? '' }, address);
};

export function proposalValuesOf({ projectProposalList }: CrmProject): GivenValues<ProposalValues> | undefined {
  const [proposal] = projectProposalList ?? [];
  return (
    proposal && {
      proposalNameEdit: proposal.proposalNameEdit,
      upload: [{ url: proposal.proposalAddress ?? '', filename: proposal.proposalName ?? '' }],
    }
  );
}

/** The address that the map looks for, and its regions. Undefined while the address is incomplete. */
export function soughtPlace({ address, detailAddress }: BasicValues): { keywords: string; region: string[] } | undefined {
  const region = addressParts(...(address?.value ?? []).map(({ label }) => label));
  const street = textOf(detailAddress);
  return region.length && street ? { keywords: [...region, street].join(','), region } : undefined;
}

export const placeOf = (project: CrmProject) =>
  soughtPlace({ address: { value: regionsOf(project) }, detailAddress: { value: project.address } });

/** A project as it is sent. `project` is the stored one if it is changed. Throws what is missing. */
export function projectEntry(entered: EnteredProject, project?: CrmProject): CrmProjectEntry {
  const { basic, demand, proposal, customers, products, place } = entered;
  if (!customers.length) throw '请添加客户信息';
  if (!products.length) throw '请添加商品信息';
  const [file] = (proposal.upload ?? []).filter(Boolean);
  const proposalNameEdit = textOf(proposal.proposalNameEdit);
  if (proposalNameEdit && !file) throw '请上传立项书文件';
  const { staffName } = basic;
  return {
    ...basicBody(basic, place),
    staffId: staffName?.value,
    staffName: staffName?.staffName,
    staffNo: staffName?.staffNo,
    address: textOf(basic.detailAddress),
    demand: textOf(demand.demand),
    projectCustomerList: customers,
    projectProductList: products,
    ...(project?.projectProposalList?.length && { projectProposalList: [] }),
    ...(file && {
      projectProposalList: [
        { proposalAddress: pathOf(file), proposalName: typeof file === 'string' ? '' : (file.filename ?? ''), proposalNameEdit },
      ],
    }),
  };
}
