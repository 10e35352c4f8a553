import type { CustomerFromOpportunity, OpportunityUse } from '@/api/records/crm/taskEntries';
import type { Opportunity } from '@/api/records/crm/tasks';
import type { Department } from '@/api/records/people/departments';
import { product } from '@/api/product';
import { departmentField } from '@/components/business/staffFields';
import { textOf } from '@/components/form/entries';
import type { Chosen, FormField, UploadEntry } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { phoneField } from '@/components/form/phoneField';
import { filePaths } from '@/components/form/uploads';
import { industryField } from '../../customers/kit/customerFields';

/** The form for information about an industry, which is shared with a department. */
export interface IndustryForm {
  unitName?: Choice;
  industry?: Choice;
  department?: Chosen<Department>;
  business?: Choice;
  picture?: UploadEntry[];
}

/** Adds a hint to a row. */
const hinted = <Row extends FormField>(row: Row, placeholder: string): Row => ({ ...row, attr: { ...row.attr, placeholder } });

export const industryFields = (): FormField<IndustryForm>[] => [
  { type: 'input', title: '单位名称', name: 'unitName', required: true, attr: { maxLen: 50 } },
  { ...hinted(industryField(), '请选择关联行业'), title: '关联行业', name: 'industry', required: false },
  { ...hinted(departmentField('分享部门', 'department'), '请选择分享部门'), required: false, isMarked: true },
  { type: 'input', title: '业务内容', name: 'business', required: true, attr: { numberOfLines: 4, maxLen: 200 } },
  { type: 'upload', title: '图片', name: 'picture', attr: { fileType: 'image', num: 1 } },
];

/** The form for a company that wants to buy. */
export interface BuyerForm {
  customerName?: Choice;
  phone?: Choice;
  classId?: Choice;
  brandName?: Choice;
  concatName?: Choice;
  companyMobile?: Choice;
  /** Province, city and district. */
  region?: { value?: Choice[] };
  address?: Choice;
  logoUrl?: UploadEntry[];
}

export const buyerFields = (): FormField<BuyerForm>[] => [
  { type: 'input', title: '客户名称', name: 'customerName', required: true, attr: { maxLen: 50 } },
  { type: 'input', title: '联系人', name: 'concatName', required: true, attr: { maxLen: 20 } },
  { ...phoneField('手机号', 'phone'), required: true },
  { ...phoneField('公司电话', 'companyMobile', { placeholder: '例如 0571-88886666' }), isMarked: true },
  choiceField('商品类别', 'classId', 'className', choices(product.pageQueryClassSubject, 'className', 'classId')),
  { type: 'input', title: '品牌', name: 'brandName', attr: { maxLen: 20 } },
  { type: 'city', title: '所在地区', name: 'region', required: true, attr: { placeholder: '请选择所在地区' } },
  { type: 'input', title: '详细地址', name: 'address', required: true, attr: { maxLen: 100 } },
  { type: 'upload', title: '公司标志', name: 'logoUrl', attr: { fileType: 'image', num: 1 } },
];

/** Valid telephone numbers. For this form, the server accepts slightly different ones than elsewhere. */
const telephone = /^(0\d{2,3}-\d{7,8}(-\d{3,5})?|(13\d|14[57]|15[0-35-9]|1[6-9]\d)\d{8})$/;

const usedOf = ({ id, opportunityType }: Opportunity) => ({ id, opportunityType, opportunityStatus: 'USED' }) as const;

/** Shares an opportunity with a department. Throws what is missing. */
export function industryUse(opportunity: Opportunity, { unitName, industry, department, business, picture }: IndustryForm): OpportunityUse {
  if (!department?.departmentId) throw '请选择分享部门';
  const { label: _label, value: _value, ...shareDepartment } = department;
  return {
    ...usedOf(opportunity),
    opportunityContent: textOf(business),
    industryInfoDTO: {
      enterpriseName: textOf(unitName),
      relatedIndustryName: textOf(industry),
      shareDepartment,
      picture: filePaths(picture)[0] ?? '',
      opportunityManagementId: opportunity.id,
    },
  };
}

/** Makes a customer from an opportunity. Throws what is wrong. */
export function buyerUse(opportunity: Opportunity, entered: BuyerForm): OpportunityUse {
  const [phone, companyMobile] = [textOf(entered.phone), textOf(entered.companyMobile)];
  if (![phone, companyMobile].every((number) => telephone.test(number))) throw '请输入正确的电话格式';
  const [province = '', city = '', area = ''] = (entered.region?.value ?? []).map(({ value }) => String(value ?? ''));
  const crmCompanyDTO: CustomerFromOpportunity = {
    source: opportunity.source ?? '',
    companyName: textOf(entered.customerName),
    phone,
    companyMobile,
    classId: textOf(entered.classId),
    brandName: textOf(entered.brandName),
    concatName: textOf(entered.concatName),
    province,
    city,
    area,
    address: textOf(entered.address),
    logoUrl: filePaths(entered.logoUrl)[0] ?? '',
  };
  return { ...usedOf(opportunity), crmCompanyDTO };
}
