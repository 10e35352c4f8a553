/*
 * Registers companies with their main accounts, takes further company data in steps, resets
 * passwords and looks accounts up. It works on the shared arrays of accounts and companies:
 * register adds an entry to both, the later steps write into the company that is found through the
 * user's account, and cancelAccount takes an account out. A new company waits for submission until
 * a step sends toExamine, which starts the timer of its approval.
 */
import type { PasswordReset, Registration } from '@/api/account';
import type { CompanyRecord } from '@/api/records/account/companyRecord';
import { type Account, accounts, accountsOf, findAccount, smsCode } from '../../world/account/accounts';
import { foreignCurrencies } from '../../world/administration/expenses';
import { companies, findCompany, type OwnCompany } from '../../world/companies';
import { type Handlers, refuse } from '../handler';

/** After this time in milliseconds, a company is approved if it has sent all its data. */
const reviewTime = 15_000;

function companyOf(userName: string): OwnCompany {
  return findCompany(findAccount(userName)?.companyId) ?? refuse('公司不存在');
}

/** Saves the data of a step. A company can't set its own review state. */
function update({ companyStatus: _status, ...record }: CompanyRecord, userName: string): void {
  const company = companyOf(userName);
  // Changes the shared record in place. Fields that this step doesn't send keep their values from
  // earlier steps.
  Object.assign(company, record);
  // The approval comes 15 seconds later, and unref lets the process exit without waiting for it.
  if (record.toExamine) setTimeout(() => (company.companyStatus = 'examine_pass'), reviewTime).unref();
}

function register(body: Registration): void {
  const { userName, password, mobile, msgCode, companyName, registrationType, sysId } = body;
  // All checks come before the first push, so a refused registration leaves neither a company nor
  // an account behind.
  if (msgCode !== smsCode) throw '短信验证码错误';
  if (findAccount(userName)) throw '该账号已被使用';
  if (companies.some((company) => company.companyName === companyName)) throw '该公司已经注册';
  // With 3 companies the next id is 1004. This relies on companies staying in the array.
  const companyId = String(1001 + companies.length);
  companies.push({ companyId, companyName, registrationType, companyStatus: 'wait_submit', toExamine: false });
  accounts.push({ userName, password, mobile, companyId, isMain: true, sysId: [sysId] });
}

/**
 * The user name doubles as the account's id, which is why resetPassword can look up userAccountId
 * with findAccount.
 */
const accountRecord = ({ userName, mobile }: Account) => ({ userAccountId: userName, userName, mobile });

function resetPassword({ userAccountId, telephone, verificationCode, password }: PasswordReset): void {
  const account = findAccount(userAccountId);
  if (!account || account.mobile !== telephone || verificationCode !== smsCode) throw '短信验证码错误';
  account.password = password;
}

/**
 * The order matters: currencyTypeListSearch numbers the entries of a type from 1, so 日元 has the id
 * 2.
 */
const currencies: Record<string, string[]> = { Local: ['人民币'], Foreign: ['欧元', '日元', '美元'] };
const taxRates: Record<string, number[]> = { Commonly: [13, 9, 6], Small: [3, 1] };

/** A company's sign-up, and a new password for a lost one. */
export const signUp = {
  account: {
    registration: register,
    getCompanyInfo: (_body, userName) => companyOf(userName),
    // Clients use this method only for companies that pay no tax.
    accountUpdatePerson: (record, userName) => update({ ...record, companyRateType: 'ZERO_TAX_RATE' }, userName),
    companyMessageUpdate: update,

    // Accepts either a user name or a mobile number with at least one account.
    checkUserExist: ({ userNameOrMobile }) => {
      if (!findAccount(userNameOrMobile) && !accountsOf(userNameOrMobile).length) throw '该账号不存在';
      return true;
    },
    checkSMSCode: ({ code }) => {
      if (code !== smsCode) throw '短信验证码错误';
      return true;
    },
    // An unknown name gives undefined, not an error.
    getUserInfoByAccountBo: ({ userName }) => accounts.filter((account) => account.userName === userName).map(accountRecord)[0],
    getUserAccountListByMobile: ({ mobile }) => accountsOf(mobile).map(accountRecord),
    updatePassWordForget: resetPassword,
    cancelAccount: ({ mobile, code }, userName) => {
      const account = findAccount(userName);
      if (account?.mobile !== mobile) throw '请输入该账号绑定的手机号';
      if (code !== smsCode) throw '短信验证码错误';
      // The comparison of the numbers has also ruled out a missing account. Without that, indexOf
      // could give -1, and splice would remove the last account.
      accounts.splice(accounts.indexOf(account), 1);
    },
  },
  vodidiFinance: {
    // A foreign company trades only in some currencies.
    currencyTypeListSearch: ({ currencyType, unitId }) => ({
      itemList: unitId
        ? foreignCurrencies(unitId)
        : (currencies[currencyType] ?? []).map((currency, index) => ({ currencyAttributesId: String(index + 1), currency })),
    }),
    generalRateListSearch: ({ rateType }) => (taxRates[rateType] ?? []).map((rate) => ({ rate })),
  },
} satisfies Handlers;
