const tel = /^0\d{2,3}-\d{7,8}(-\d{3,5})?$/;
const mobile = /^(13[0-9]|14[01456879]|15[0-35-9]|16[2567]|17[0-8]|18[0-9]|19[0-35-9])\d{8}$/;

/** What inputs are checked against. All but the last three test a whole text. */
export const regexp = {
  /** A letter, then 4 to 19 letters, digits or underscores. */
  username: /^[a-zA-Z]([a-zA-Z0-9_]{4,19})$/,
  /** At least 8 characters without blanks, among them a capital letter. */
  password: /^(?=.*?[A-Z])[\S]{8,}$/,
  /** 6 to 16 letters and digits, both of them present. */
  password2: /^(?![^a-zA-Z]+$)(?!\D+$)[0-9a-zA-Z]{6,16}$/,
  mobile,
  tel,
  phone: new RegExp(`${tel.source}|${mobile.source}`),
  identity: /^\d{6}(18|19|20)?\d{2}(0[1-9]|1[012])(0[1-9]|[12]\d|3[01])\d{3}(\d|X)$/,
  bankAccount: /^([0-9]{1})(\d{7,25})$/,
  /** An amount with at most 2 decimals. A trailing M refuses zero, an F allows 4 decimals, an S 6. */
  currency: /^(([1-9]\d*)|0)(\.\d{1,2})?$/,
  currencyM: /^(?!0+(?:\.0+)?$)(([1-9]\d*)|0)(\.\d{1,2})?$/,
  currencyF: /^(([1-9]\d*)|0)(\.\d{1,4})?$/,
  currencyMF: /^(?!0+(?:\.0+)?$)(([1-9]\d*)|0)(\.\d{1,4})?$/,
  currencyS: /^(([1-9]\d*)|0)(\.\d{1,6})?$/,
  currencyMS: /^(?!0+(?:\.0+)?$)(([1-9]\d*)|0)(\.\d{1,6})?$/,
  /** Any number of decimals, none after the point included. */
  quantity: /^(([1-9]\d*)|0)(\.\d*)?$/,
  /** Above 0 and up to 100. */
  percent: /^\d\.([1-9]{1,2}|[0-9][1-9])$|^[1-9]\d{0,1}(\.\d{1,2}){0,1}$|^100(\.0{1,2}){0,1}$/,
  posInt: /^[1-9]\d*$/,
  negInt: /^-[1-9]\d*$/,
  staffNumber: /^[0-9A-Za-z]{1,6}$/,
  ipAddress: /^((25[0-5]|2[0-4]\d|1\d\d|[1-9]?\d)(\.(?!$)|$)){4}$/,
  /** 18 characters of a company's unified social credit code. */
  creditCode: /^[^_IOZSVa-z\W]{2}\d{6}[^_IOZSVa-z\W]{10}$/,
  /** Letters, digits, Chinese characters, and blanks between them. */
  cname: /^(?!\s)(?!.*?\s$)[a-zA-Z0-9\s\u4e00-\u9fa5]+$/,
  /** To cut blanks off with `replace`. Only this one is global, as it has two places to find. */
  trim: /(^\s*)|(\s*$)/g,
  ltrim: /(^\s*)/,
  rtrim: /(\s*$)/,
};
