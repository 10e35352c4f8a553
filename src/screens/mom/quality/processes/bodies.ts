import type { FlowInspection, InspectionWork, ProductInspection, ProductRecord, ProductWork } from '@/api/records/mom/processInspections';
import type { InspectionRecord } from '@/api/records/mom/inspections';
import { unit } from '@/core/unit';
import type { Reading } from '../../kit/inspection/InspectionSheet';
import { isMeasured, isSpan, spanOf } from '../../kit/inspection/judging';
import type { Inspected } from '../../kit/inspection/TestModal';

/** The station and the device at which something was made. */
export const deviceOf = ({ prodLineNodeName, equiNo }: InspectionWork): string => unit.getFormatShowName([prodLineNodeName, equiNo]);

/** A reading as it is sent. The two times of a span have dashes in their dates, and a dash between them. */
const sentValue = ({ item, value }: Reading): string =>
  isSpan(item)
    ? spanOf(value)
        .map((time) => time.split('/').join('-'))
        .join(' - ')
    : value;

/** The inspection of a procedure's output, as the server takes it. */
export const flowInspection = (row: InspectionWork, { result, readings }: Pick<Inspected, 'result' | 'readings'>): FlowInspection => ({
  lineSchedulingId: row.lineSchedulingId,
  outputProductId: row.outputProductId,
  outputProductName: row.outputProductName,
  procedureEnum: row.procedureEnum,
  procedureName: row.procedureName,
  positionId: row.positionId,
  positionName: row.positionName,
  productId: row.productId,
  productName: row.productName,
  prodLineId: row.prodLineId,
  prodLineName: row.prodLineName,
  prodTaskProductSwitchId: row.prodTaskProductSwitchId,
  equiName: deviceOf(row),
  prodLineNodeId: row.prodLineNodeId,
  startWorkTime: row.startWorkTime,
  endWorkTime: row.endWorkTime,
  manufactureId: row.manufactureId,
  manufactureSn: row.manufactureSn,
  techTechnologyProcedureAttributeId: row.techTechnologyProcedureAttributeId,
  inspectResult: result,
  inspectionResult: result,
  dtos: readings.map(({ item, value, flag }) => ({
    techSemiInspectId: item.id,
    inspectIndicatorType: item.inspectIndicatorType,
    inspectProject: item.inspectProject,
    indicators: item.inspectIndicator || item.indicators,
    inspectFlag: flag,
    inspectResult: value,
  })),
});

/** The inspection of a product, as the server takes it. */
export const productInspection = (row: ProductWork, { result, readings }: Pick<Inspected, 'result' | 'readings'>): ProductInspection => ({
  id: row.id,
  productId: row.productId,
  productName: row.productName,
  lineManufactureOrderId: row.lineManufactureOrderId,
  qualityBomCheckStandId: row.qualityBomCheckStandId,
  determineResult: result,
  bomProductCheckItemDtoList: readings.map((reading) => {
    const { item, flag } = reading;
    const { id: qualityBomCheckStandardItemId, inspectIndicatorType, inspectProject, standardValues, indicators } = item;
    return {
      qualityBomCheckStandardItemId,
      inspectIndicatorType,
      inspectProject,
      indicators: isMeasured(item) || isSpan(item) ? indicators : standardValues,
      inspectResult: sentValue(reading),
      inspectFlag: flag,
    };
  }),
});

/** A finished inspection of a product, in the form of all other records. If the date is missing, it was made today. */
export const recordOf = ({ billNo, createDate, determineResult, bomProductCheckItemDtoList }: ProductRecord): InspectionRecord => ({
  billNo,
  createDate: createDate || Date.now(),
  inspectionDetail: bomProductCheckItemDtoList,
  inspectResult: determineResult === '不合格' ? 'UN_QUALIFIED' : 'QUALIFIED',
});
