import React from 'react';
import { account } from '@/api/account';
import { call } from '@/api/endpoint';
import { vodidiFinance } from '@/api/vodidiFinance';
import type { FormField, FormValues, UploadEntry } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import type { ListPhase } from '@/components/list/ListLoader';
import type { PageProps } from '@/components/page/pageProps';
import { UnsavedPage } from '@/components/page/UnsavedPage';
import { regexp } from '@/core/regexp';
import { unit } from '@/core/unit';
import { type CompanyRecord, isMissing } from '@/api/records/account/companyRecord';
import { type Entered, sendChange } from '@/documents/sendOnce';
import { businessNature, businessType, GENERAL_TAXPAYER, microType, taxpayerType } from './signUpLists';
import { SignUpPage } from './SignUpPage';

/** Foreign companies state their capital in a foreign currency. */
const getCurrencyType = (companyType?: string): 'Local' | 'Foreign' => (companyType === 'foreign_company' ? 'Foreign' : 'Local');

interface CapitalUnit extends Choice {
  currency: string;
}

interface Lists {
  capitalUnits: CapitalUnit[];
  taxRateList: Choice[];
}

async function capitalUnitsOf(companyType?: string): Promise<CapitalUnit[]> {
  const currencyType = getCurrencyType(companyType);
  const answer = await vodidiFinance.currencyTypeListSearch({ currencyType });
  const units = (answer?.itemList ?? []).map(({ currencyAttributesId: value, currency }) =>
    currencyType === 'Local' ? { value, label: '万元', currency: '元' } : { value, label: `万${currency}`, currency },
  );
  return units.sort((one, other) => Number(other.value) - Number(one.value));
}

async function taxRatesOf(taxPersonType?: string): Promise<Choice[]> {
  const rates = await vodidiFinance.generalRateListSearch({ rateType: taxPersonType === GENERAL_TAXPAYER ? 'Commonly' : 'Small' });
  return (rates ?? []).map(({ rate }) => ({ value: String(rate), label: `${rate}%` }));
}

const rows = ({ capitalUnits, taxRateList }: Lists): FormField[] => [
  { type: 'picker', title: '企业类型', name: 'companyType', attr: { items: businessType } },
  { type: 'picker', title: '企业性质', name: 'companyNature', attr: { items: businessNature } },
  { type: 'date', title: '营业开始日期', name: 'minBusinessHours' },
  { type: 'date', title: '营业结束日期', name: 'maxBusinessHours' },
  { type: 'input', title: '注册资本', name: 'regCapital', number: 'byScreen' },
  { type: 'picker', title: '资本单位', name: 'coinPartId', attr: { items: capitalUnits } },
  { type: 'input', title: '经营范围', name: 'businessScope', attr: { numberOfLines: 3 } },
  { type: 'picker', title: '纳税人类型', name: 'taxPersonType', required: true, attr: { items: taxpayerType } },
  { type: 'picker', title: '税率', name: 'taxRate', required: true, attr: { items: taxRateList } },
  { type: 'picker', title: '企业规模', name: 'microType', required: true, attr: { items: microType } },
  { type: 'input', title: '法定代表人', name: 'legalPerson', required: true },
  { type: 'upload', title: '营业执照', name: 'businessLicenseUrl', required: true, attr: { fileType: 'image', num: 1 } },
  { type: 'upload', title: '企业标志', name: 'logoUrl', attr: { fileType: 'image', num: 1 } },
  { type: 'input', title: '开户名称', name: 'accountName', required: true },
  { type: 'input', title: '银行账号', name: 'accountBankCard', required: true, attr: { keyboardType: 'number-pad' } },
  { type: 'input', title: '银行行号', name: 'lineNumber', attr: { keyboardType: 'number-pad' } },
];

const isUpload = (name: string): boolean => name === 'businessLicenseUrl' || name === 'logoUrl';

function read(values: FormValues): CompanyRecord {
  const entries = Object.entries(values).map(([name, entry]) => [
    name,
    isUpload(name) ? (entry as UploadEntry[] | undefined)?.[0] : entry?.value,
  ]);
  const company = Object.fromEntries(entries) as CompanyRecord;
  return { ...company, accountBankCard: String(company.accountBankCard ?? '').replace(/\s/g, '') };
}

const required = ['taxPersonType', 'taxRate', 'legalPerson', 'businessLicenseUrl', 'accountName', 'accountBankCard', 'microType'] as const;

interface State extends Lists {
  submitting: boolean;
  phase: ListPhase;
}

/** The new company's business, tax and bank data. */
export default class RegCompany extends React.Component<PageProps, State> {
  override state: State = { capitalUnits: [], taxRateList: [], submitting: false, phase: 'before' };
  private form: KtDialogPageList | null = null;
  private record: CompanyRecord = {};

  override componentDidMount(): void {
    void this.load();
  }

  private load = async (): Promise<void> => {
    this.setState({ phase: 'before' });
    try {
      this.record = (await account.getCompanyInfo({})) ?? {};
      const { taxRate, businessLicenseUrl, logoUrl, companyType, taxPersonType } = this.record;
      const [capitalUnits, taxRateList] = await Promise.all([capitalUnitsOf(companyType), taxRatesOf(taxPersonType)]);
      await this.offer({ capitalUnits, taxRateList, phase: 'after' });
      const fields = rows(this.state).map(({ name }) => name);
      const values = Object.fromEntries(Object.entries(this.record).filter(([name]) => fields.includes(name)));
      this.form?.set({
        coinPartId: capitalUnits[0]?.value,
        ...values,
        taxRate: String(taxRate ?? '0'),
        businessLicenseUrl: businessLicenseUrl ? [businessLicenseUrl] : [],
        logoUrl: logoUrl ? [logoUrl] : [],
      });
    } catch (message) {
      this.setState({ phase: 'error' });
      unit.Toast.show(message);
    }
  };

  /** Waits until the form has the choices: without them, it can't show the name of a chosen value. */
  private offer = (choices: Partial<State>): Promise<void> => new Promise((resolve) => this.setState(choices as State, resolve));

  private followed: Partial<Record<string, FormField['follow']>> = {
    companyType: async ({ companyType }: FormValues) => {
      const capitalUnits = await capitalUnitsOf(companyType?.value);
      await this.offer({ capitalUnits });
      return { coinPartId: capitalUnits[0]?.value };
    },
    // If the new kind of taxpayer doesn't have the chosen tax rate, the user must choose another one.
    taxPersonType: async ({ taxPersonType, taxRate }: FormValues) => {
      const taxRateList = await taxRatesOf(taxPersonType?.value);
      await this.offer({ taxRateList });
      return taxRateList.some(({ value }) => value === taxRate?.value) ? undefined : { taxRate: undefined };
    },
  };

  private entered: Entered = {};

  private next = async (): Promise<void> => {
    const company = read(this.form?.values ?? {});
    if (isMissing(company, [...required])) {
      unit.Toast.show('请完善信息后提交');
      return;
    }
    if (!regexp.bankAccount.test(company.accountBankCard ?? '')) {
      unit.Toast.show('银行账号不正确');
      return;
    }
    this.setState({ submitting: true });
    const coin = this.state.capitalUnits.find(({ value }) => value === company.coinPartId);
    const changed = call(account.companyMessageUpdate, {
      ...this.record,
      ...company,
      coinName: coin?.currency ?? '',
      coinPart: getCurrencyType(company.companyType).toUpperCase(),
      minBusinessHours: unit.formatDate(company.minBusinessHours),
      maxBusinessHours: unit.formatDate(company.maxBusinessHours),
      toExamine: true,
    });
    if (await sendChange(this.entered, changed)) {
      this.form?.replace(this.form.values);
      this.props.navigation.popTo('RegReview');
    } else this.setState({ submitting: false });
  };

  override render(): React.ReactNode {
    return (
      <SignUpPage
        title="工商税务信息"
        step={2}
        onBack={this.props.navigation.goBack}
        submitText="提交审核"
        submitting={this.state.submitting}
        onSubmit={() => void this.next()}
        phase={this.state.phase}
        onRefresh={this.state.phase === 'error' ? this.load : undefined}
      >
        <UnsavedPage holds={() => Boolean(this.form?.isUnsaved)} />
        <KtDialogPageList
          ref={(form) => void (this.form = form)}
          list={rows(this.state).map((row) => ({ ...row, follow: this.followed[row.name] }))}
        />
      </SignUpPage>
    );
  }
}
