import { vodidiProduction } from '@/api/vodidiProduction';
import { choices, type Named, select } from '@/components/form/lookup';
import { siteId, siteLabel } from './installBills';

/** The field for the installation of a team, or of a list of materials. */
export const siteField = <Name extends string>(name: Name): Named<Name> => ({
  ...select('安装项目', name, 'projectName', choices(vodidiProduction.bomGetProjectName, siteLabel, siteId)),
  required: true,
});
