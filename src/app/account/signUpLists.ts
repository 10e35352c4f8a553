import type { Choice } from '@/components/picker/choice';

export const registerStep = ['注册账号', '企业信息', '工商税务', '等待审核'];

export const editions = [
  { title: 'ORVIK商贸版', text: '', registrationType: 'COMMERCIAL', industry: '商业贸易', description: '批发零售、代理经销、电商' },
  { title: 'ORVIK工贸版', text: '', registrationType: 'INDUSTRY', industry: '生产制造', description: '自产自销、来料加工、工贸一体' },
  {
    title: 'Lumora',
    text: '数字化平台版',
    registrationType: 'PLATFORM',
    industry: '集团与平台',
    description: '多公司、多工厂、上下游协同',
  },
] as const;

const choices = (labels: Record<string, string>): Choice[] => Object.entries(labels).map(([value, label]) => ({ value, label }));

export const taxType = choices({ NOT_ZERO_TAX_RATE: '非零税率企业', ZERO_TAX_RATE: '零税率企业' });

export const businessType = choices({
  limited_company: '有限责任公司',
  joint_stock_company: '股份有限公司',
  sole_proprietorship: '个人独资企业',
  partnership: '合伙企业',
  individual_business: '个体工商户',
  foreign_company: '外商投资企业',
});

export const businessNature = choices({
  private_enterprise: '民营企业',
  state_enterprise: '国有企业',
  collective_enterprise: '集体企业',
  foreign_enterprise: '外资企业',
  joint_venture: '合资企业',
});

export const GENERAL_TAXPAYER = 'common_tax_person';
export const taxpayerType = choices({ [GENERAL_TAXPAYER]: '一般纳税人', small_tax_person: '小规模纳税人' });

export const microType = choices({ large: '大型企业', medium: '中型企业', small: '小型企业', micro: '微型企业' });
