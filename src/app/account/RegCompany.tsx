import React from 'react';
import { account } from '@/api/account';
import { vodidiFinance } from '@/api/vodidiFinance';
import type { Choice, FormField, FormValues, UploadEntry } from '@/components/form/formField';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import type { ListPhase } from '@/components/list/ListLoader';
import type { PageProps } from '@/components/page/pageProps';
import { UnsavedPage } from '@/components/page/UnsavedPage';
import { regexp } from '@/core/regexp';
import { unit } from '@/core/unit';
import { type CompanyRecord, isMissing } from '@/api/records/account/companyRecord';
import { businessNature, businessType, GENERAL_TAXPAYER, microType, taxpayerType } from './signUpLists';
import { SignUpPage } from './SignUpPage';

/** Foreign companies state their capital in foreign money. */
const getCurrencyType = (companyType?: string): 'Local' | 'Foreign' => (companyType === 'foreign_company' ? 'Foreign' : 'Local');

interface CapitalUnit extends Choice {
  currency: string;
}

interface Lists {
  capitalUnits: CapitalUnit[];
  taxRateList: Choice[];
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

/** The new company's business, tax and bank data. */
export default class RegCompany extends React.Component<PageProps, Lists & { submitting: boolean; phase: ListPhase }> {
  override state = { capitalUnits: [] as CapitalUnit[], taxRateList: [] as Choice[], submitting: false, phase: 'before' as ListPhase };
  private form: KtDialogPageList | null = null;
  private record: CompanyRecord = {};

  override componentDidMount(): void {
    void this.load();
  }

  private load = async (): Promise<void> => {
    this.setState({ phase: 'before' });
    try {
      this.record = (await account.getCompanyInfo({})) ?? {};
      await new Promise<void>((resolve) => this.setState({ phase: 'after' }, resolve));
      const { taxRate, businessLicenseUrl, logoUrl, companyType, taxPersonType } = this.record;
      await Promise.all([this.loadCapitalUnits(companyType), this.loadTaxRates(taxPersonType)]);
      const fields = rows(this.state).map(({ name }) => name);
      const values = Object.fromEntries(Object.entries(this.record).filter(([name]) => fields.includes(name)));
      this.form?.setRelationValues({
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

  /** Choices come before the value that stands for one: the form shows a value under the name that it has among them. */
  private offer = (choices: Partial<Lists>): Promise<void> => new Promise((resolve) => this.setState(choices as Lists, resolve));

  /** Another type may have been chosen while the choices for this one were on their way. */
  private isOutdated(name: 'companyType' | 'taxPersonType', asked?: string): boolean {
    const chosen = this.form?.getValues()[name]?.value;
    return Boolean(chosen) && chosen !== asked;
  }

  private async loadCapitalUnits(companyType?: string): Promise<void> {
    const currencyType = getCurrencyType(companyType);
    const answer = await vodidiFinance.currencyTypeListSearch({ currencyType });
    const units = (answer?.itemList ?? []).map(({ currencyAttributesId: value, currency }) =>
      currencyType === 'Local' ? { value, label: '万元', currency: '元' } : { value, label: `万${currency}`, currency },
    );
    units.sort((one, other) => other.value - one.value);
    if (this.isOutdated('companyType', companyType)) return;
    await this.offer({ capitalUnits: units });
    if (units[0]) this.form?.setRelationValues({ coinPartId: units[0].value });
  }

  private async loadTaxRates(taxPersonType?: string): Promise<void> {
    const rateType = taxPersonType === GENERAL_TAXPAYER ? 'Commonly' : 'Small';
    const rates = await vodidiFinance.generalRateListSearch({ rateType });
    if (this.isOutdated('taxPersonType', taxPersonType)) return;
    await this.offer({ taxRateList: (rates ?? []).map(({ rate }) => ({ value: String(rate), label: `${rate}%` })) });
  }

  /** A rate that the other kind of taxpayer does not have must be chosen anew. */
  private async changeTaxpayer(taxPersonType?: string): Promise<void> {
    await this.loadTaxRates(taxPersonType);
    const rate = this.form?.getValues()['taxRate']?.value;
    if (!this.state.taxRateList.some(({ value }) => value === rate)) this.form?.clearValues(['taxRate']);
  }

  private onChange = ({ item, itemValues }: FormChange): void => {
    this.forceUpdate();
    const report = (message: unknown): void => unit.Toast.show(message);
    if (item.name === 'companyType') this.loadCapitalUnits(itemValues['companyType']?.value).catch(report);
    if (item.name === 'taxPersonType') this.changeTaxpayer(itemValues['taxPersonType']?.value).catch(report);
  };

  private next = async (): Promise<void> => {
    const company = read(this.form?.getValues() ?? {});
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
    try {
      await account.companyMessageUpdate({
        ...this.record,
        ...company,
        coinName: coin?.currency ?? '',
        coinPart: getCurrencyType(company.companyType).toUpperCase(),
        minBusinessHours: unit.formatDate(company.minBusinessHours),
        maxBusinessHours: unit.formatDate(company.maxBusinessHours),
        toExamine: true,
      });
      this.form?.setValues(this.form.getValues());
      this.props.navigation.popTo('RegReview');
    } catch (message) {
      unit.Toast.show(message);
      this.setState({ submitting: false });
    }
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
        <UnsavedPage holds={() => Boolean(this.form?.holdsTyped())} />
        <KtDialogPageList ref={(form) => void (this.form = form)} list={rows(this.state)} onChange={this.onChange} />
      </SignUpPage>
    );
  }
}
