import { account } from './account';
import { capp } from './capp';
import { common } from './common';
import { crmAnalysis } from './crmAnalysis';
import { crmCommon } from './crmCommon';
import { crmCompany } from './crmCompany';
import { crmCustomer } from './crmCustomer';
import { crmCustomerVisit } from './crmCustomerVisit';
import { crmMarket } from './crmMarket';
import { crmSatisfaction } from './crmSatisfaction';
import { equipmentAssetsApi } from './equipmentAssetsApi';
import { groupGm } from './groupGm';
import { groupOfficial } from './groupOfficial';
import { lesCommon } from './lesCommon';
import { lesNon } from './lesNon';
import { lesSort } from './lesSort';
import { lesTake } from './lesTake';
import { lesWarehouse } from './lesWarehouse';
import { momCommon } from './momCommon';
import { momControl } from './momControl';
import { momEquipment } from './momEquipment';
import { momProduction } from './momProduction';
import { momQuality } from './momQuality';
import { momScan } from './momScan';
import { momTooling } from './momTooling';
import { pdm } from './pdm';
import { plm } from './plm';
import { product } from './product';
import { rdsBusiness } from './rdsBusiness';
import { rdsLogistics } from './rdsLogistics';
import { rdsMarket } from './rdsMarket';
import { rdsStore } from './rdsStore';
import { rdsStorefront } from './rdsStorefront';
import { tarvixSafe } from './tarvixSafe';
import { vodidiAi } from './vodidiAi';
import { vodidiBarcode } from './vodidiBarcode';
import { vodidiControl } from './vodidiControl';
import { vodidiFinance } from './vodidiFinance';
import { vodidiFixedAssets } from './vodidiFixedAssets';
import { vodidiHuman } from './vodidiHuman';
import { vodidiInspection } from './vodidiInspection';
import { vodidiInternational } from './vodidiInternational';
import { vodidiMrp } from './vodidiMrp';
import { vodidiOrder } from './vodidiOrder';
import { vodidiPersonal } from './vodidiPersonal';
import { vodidiProduction } from './vodidiProduction';
import { vodidiPurchase } from './vodidiPurchase';
import { vodidiSale } from './vodidiSale';
import { vodidiStorage } from './vodidiStorage';
import { vodidiTechnology } from './vodidiTechnology';
import { yavelAccount } from './yavelAccount';
import { yavelBusiness } from './yavelBusiness';
import { yavelCollection } from './yavelCollection';
import { yavelCommon } from './yavelCommon';
import { yavelEmail } from './yavelEmail';
import { yavelFriend } from './yavelFriend';
import { yavelGroup } from './yavelGroup';

const vodidiApiGroups = {
  vodidiStorage,
  vodidiOrder,
  vodidiHuman,
  vodidiControl,
  vodidiFinance,
  vodidiSale,
  vodidiTechnology,
  vodidiProduction,
  vodidiInternational,
  vodidiPersonal,
  vodidiInspection,
  vodidiFixedAssets,
  vodidiBarcode,
  vodidiMrp,
  vodidiPurchase,
  vodidiAi,
  tarvixSafe,
  equipmentAssetsApi,
};

const yavelApiGroups = { yavelCommon, yavelAccount, yavelFriend, yavelGroup, yavelEmail, yavelCollection, yavelBusiness };

const rdsApiGroups = { rdsStore, rdsBusiness, rdsLogistics, rdsStorefront, rdsMarket };

const crmApiGroups = { crmCustomerVisit, crmCustomer, crmCompany, crmMarket, crmAnalysis, crmCommon, crmSatisfaction };

const momApiGroups = { momCommon, momProduction, momQuality, momEquipment, momTooling, momScan, momControl };

const lesApiGroups = { lesCommon, lesTake, lesNon, lesSort, lesWarehouse };

const groupApiGroups = { groupGm, groupOfficial };

const plmApiGroups = { plm, pdm, capp };

/** All API groups, as `App.api`. Screens import the groups that they call. This record is for code that finds a group by its name. */
export const api = {
  common,
  account,
  product,
  ...vodidiApiGroups,
  ...yavelApiGroups,
  ...rdsApiGroups,
  ...crmApiGroups,
  ...momApiGroups,
  ...lesApiGroups,
  ...groupApiGroups,
  ...plmApiGroups,
};

export type Api = typeof api;

declare module '@/core/App' {
  interface AppRecord {
    api: Api;
  }
}
