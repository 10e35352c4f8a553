import { circulate, packagesOf, waitingPieces } from '../../world/mom/circulation';
import { feed, reportBox } from '../../world/mom/procedureLoading';
import { type Handlers, refuse } from '../handler';
import { momProcedureReports } from './procedures';
import { page } from '../page';

/** Materials that are loaded into procedures by scanning, and finished goods in packages. */
export const momFeeding = {
  momCommon: {
    scanCodeLoadingSubmit: feed,
    reportPrintBarcode: ({ procedureAttributeId, printDeviceId }) => {
      const printers = momProcedureReports.momCommon.getPrintDeviceList({ techProcedureAttributeId: procedureAttributeId });
      if (printers.length && !printers.some(({ id }) => id === printDeviceId)) refuse('请选择打印机');
    },
  },
  momScan: { scanContainerCodeReport: reportBox },
  momProduction: {
    getWaitPackageCirculation: ({ procedureAttributeId, ...asked }) => page(waitingPieces(procedureAttributeId), asked),
    getAlreadyPackageCirculation: ({ procedureAttributeId, ...asked }) => page(packagesOf(procedureAttributeId), asked),
    packageCirculation: circulate,
  },
} satisfies Handlers;
