export { default as Forget } from './Forget';
export { default as RegIndustry } from './RegIndustry';
export { default as RegAccount } from './RegAccount';
export { default as RegLocation } from './RegLocation';
export { default as MapVerifyAddress } from './MapVerifyAddress';
export { default as RegCompany } from './RegCompany';
export { default as RegReview } from './RegReview';
export { default as ChangeSystem } from './ChangeSystem';
