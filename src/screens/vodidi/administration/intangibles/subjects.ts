import type { IntangibleType } from '@/api/records/administration/intangibles';
import { textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { type ChosenUnit, unitField } from '../kit/unitField';

export interface IntangibleSubject {
  name: string;
  value: IntangibleType;
  /** The accounting subject of the asset. */
  subjectId: number;
  subjectName: string;
  /** The title of the office that registers the asset. */
  body?: string;
}

/** The kinds of intangible assets that can be registered. */
export const intangibleSubjects: readonly IntangibleSubject[] = [
  { name: '商标', value: 'Brand', subjectId: 117, subjectName: '商标权', body: '代理机构' },
  { name: '专利', value: 'Patent', subjectId: 119, subjectName: '专利权', body: '专利机构' },
  { name: '版权', value: 'Copyright', subjectId: 118, subjectName: '著作权', body: '登记机构' },
  { name: '商誉', value: 'Goodwill', subjectId: 127, subjectName: '商誉' },
];

/** The kinds of intangible assets that can be bought. Software is only bought, and never registered. */
export const boughtSubjects: readonly IntangibleSubject[] = [
  ...intangibleSubjects,
  { name: '软件', value: 'Software', subjectId: 3036, subjectName: '软件' },
];

const patentKinds: Choice[] = ['发明专利', '实用新型', '外观设计'].map((kind) => ({ label: kind, value: kind }));

/** The values of the form for an asset that is registered or bought. */
export interface AssetForm {
  propertyRightName?: Choice;
  registerType?: Choice;
  registerAgency?: ChosenUnit;
}

export const nameField = ({ name }: IntangibleSubject): FormField<AssetForm> => ({
  type: 'input',
  title: `${name}名称`,
  name: 'propertyRightName',
  required: true,
  attr: { maxLen: 50, placeholder: `请填写${name}名称` },
});

/** The field for the class of a brand, or for the kind of a patent. */
export const typeFields = ({ value }: IntangibleSubject): FormField<AssetForm>[] =>
  value === 'Brand'
    ? [{ type: 'input', title: '商标类别', name: 'registerType', required: true, attr: { maxLen: 20 } }]
    : value === 'Patent'
      ? [{ type: 'picker', title: '专利类型', name: 'registerType', required: true, attr: { items: patentKinds } }]
      : [];

export const bodyField = (body: string): FormField<AssetForm> => unitField(body, 'registerAgency', ['Paying_Unit', 'Government_Sector']);

export const assetBody = (subject: IntangibleSubject, { propertyRightName, registerType, registerAgency }: AssetForm) => ({
  type: subject.value,
  subjectId: subject.subjectId,
  subjectName: subject.subjectName,
  propertyRightName: textOf(propertyRightName),
  registerType: registerType?.value,
  ...(registerAgency && { registerCompanyId: registerAgency.value, registerCompanyName: registerAgency.label }),
});
