/** What the screens of other subsystems take from ordering. */
export { Alert, alert } from '@/components/overlay/alert';
export { rootSiblingsManagerWrapper } from '@/core/overlay/OverlayHost';
export { LoadingToastView } from '@/components/overlay/LoadingToastView';
export { ToastLoading } from '@/components/overlay/ToastLoading';
export { ScannerModel } from '@/components/scanner/ScannerModel';
export {
  getisPayed,
  getLogisticsOptions,
  getPayTerm,
  getSastus,
  hidePolicy,
  logisticsCompanyMap,
  payTermMap,
  plateStatusMap,
  policyMap,
  policyMap as policyMapTwo,
  productNatureMap,
  showStepList,
} from '@/vocabulary/orders';
export { getFileExt, getFileType, imgPrefix, PreviewOrDownloadFile } from './attachments';
export { AccessoryPreview } from '../entry/AccessoryPreview';
export { CutBillMoney, PaymentTerm } from '../orders/OrderCells';
export { EditAddressLogistics } from '../shipping/EditAddressLogistics';
export { ShipmentModal } from '../shipping/ShipmentModal';
export { calculateVolumeAndWeight } from '../shipping/volumes';
export { Calculation } from './dialogs/Calculation';
export { CouponModal } from './dialogs/CouponModal';
export { DepositModal } from './dialogs/DepositModal';
export { KtPageDialogFlatList } from './dialogs/KtPageDialogFlatList';
export { OrderTyingModal } from './dialogs/OrderTyingModal';
export { ProjectNoModal } from './dialogs/ProjectNoModal';
export { RedEnvelope } from './dialogs/RedEnvelope';
export { RemarksModal } from './dialogs/RemarksModal';
export { TyingModal } from './dialogs/TyingModal';
export { UploadFile } from './dialogs/UploadFile';
export { KeyboardListen } from '@/components/base/KeyboardListen';
export {
  currency,
  formatItem,
  getCashBackSum,
  getConnectAddData,
  getFormatProductAttrs,
  getNoConnectAddData,
  getShowLine,
  tringMaxNumber,
} from './orderLines';
export { OrderListItemTitle } from './OrderListItemTitle';
export { getPackingUnit, getPackingUnitDTOList, getSelectedPackage } from './packing';
export { getPolicyData } from './policyGroups';
