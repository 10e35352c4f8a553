import type { OwnVehicle, Refuelling, RefuellingEntry } from '@/api/records/administration/vehicles';
import type { StaffRecord } from '@/api/records/people/staff';
import type { FeeUnit } from '@/api/records/trade/foreignTrade';
import { staffChoice } from '@/components/business/staffFields';
import { namedChoice, textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { isForklift, typeNamed, vehicleTypes } from '@/vocabulary/ownVehicles';
import { namedVehicle, typedBefore, vehicleChoice } from './vehicleFields';

export interface RefuellingForm {
  carType?: Choice;
  carInfo?: Chosen<OwnVehicle>;
  driveKm?: Choice;
  /** The company that was paid. */
  company?: Chosen<FeeUnit>;
  staffName?: Chosen<StaffRecord>;
  refuelVolume?: Choice;
  unitPrice?: Choice;
  amount?: Choice;
}

/** The fields that forklifts don't have, since they are filled from the company's own tank. Throws what is wrong. */
function paidOf({ driveKm, company, staffName, unitPrice, amount }: RefuellingForm): RefuellingEntry {
  const typed = textOf(driveKm);
  return {
    finishMileage: typed ? Number(typed) : undefined,
    refuelingUnitPrice: textOf(unitPrice) || undefined,
    totalPrice: textOf(amount) || undefined,
    customerId: company?.value,
    customerName: company?.label,
    taxRate: company?.rate,
    reimbursementStaffId: staffName?.staffId,
    reimbursementStaffName: staffName?.staffName,
    reimbursementStaffNo: staffName?.staffNo,
  };
}

/** The claim as it is sent. Throws what is wrong. */
export function refuellingOf(entered: RefuellingForm, moduleId: number): RefuellingEntry {
  const { carType, carInfo, refuelVolume } = entered;
  const { selfishVehicleId, assetId, assetNumber, vehicleName, plateNumber } = namedVehicle(carInfo);
  return {
    ...(!isForklift(carType?.value) && paidOf(entered)),
    vehicleType: carType?.value,
    selfishVehicleId,
    assetId,
    assetNumber,
    vehiclePlateName: vehicleName,
    vehiclePlateNo: plateNumber,
    moduleId,
    refuelingQuantity: textOf(refuelVolume) || undefined,
  };
}

export function toForm(claim: Refuelling): RefuellingForm {
  const { vehiclePlateName: vehicleName, vehiclePlateNo: plateNumber, selfishVehicleId, assetId, assetNumber, customerName } = claim;
  const { reimbursementStaffId: staffId, reimbursementStaffName, reimbursementStaffNo, customerId } = claim;
  const payee = namedChoice(customerName, customerId);
  const person = { staffId: String(staffId), staffName: reimbursementStaffName ?? '', staffNo: reimbursementStaffNo ?? '' };
  return {
    carType: typeNamed(vehicleTypes, claim.vehicleType),
    carInfo: vehicleChoice({ vehicleName, plateNumber, selfishVehicleId, assetId, assetNumber }),
    company: payee && { ...payee, rate: claim.taxRate },
    staffName: staffId ? staffChoice(person) : undefined,
    driveKm: typedBefore(claim.finishMileage),
    refuelVolume: typedBefore(claim.refuelingQuantity),
    unitPrice: typedBefore(claim.refuelingUnitPrice),
    amount: typedBefore(claim.totalPrice),
  };
}
