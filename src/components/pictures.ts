import type { ImageRequireSource } from 'react-native';

/** For the groups of the quick menu: white, on tiles of the group's colour. */
const quickMenu = {
  'my-apply': require('@/assets/images/menu/my-apply.png'),
  'my-approval': require('@/assets/images/menu/my-approval.png'),
  'work-plan': require('@/assets/images/menu/work-plan.png'),
  'my-report': require('@/assets/images/menu/my-report.png'),
  'my-document': require('@/assets/images/menu/my-document.png'),
};

const files = {
  logo: require('@/assets/images/logo.png'),
  logoName: require('@/assets/images/logo-name.png'),
  loginBackground: require('@/assets/images/login.png'),
  bannerWarehouse: require('@/assets/images/home/banner-warehouse.png'),
  bannerProduction: require('@/assets/images/home/banner-production.png'),
  bannerTeam: require('@/assets/images/home/banner-team.png'),

  // For missing data and pictures
  nodata: require('@/assets/images/nodata.png'),
  docNodata: require('@/assets/images/doc-nodata.png'),
  offline: require('@/assets/images/offline.png'),
  defaultProduct: require('@/assets/images/default.png'),
  defaultAvatar: require('@/assets/images/default-avatar.png'),
  defaultGroup: require('@/assets/images/default-group.png'),

  searchTips: require('@/assets/images/search-tips.png'),
  mapNavi: require('@/assets/images/map_navi.png'),
  mapMarker: require('@/assets/images/crm/map_marker.png'),
  mapMarkerUser: require('@/assets/images/crm/map_marker_user.png'),

  customerCard: require('@/assets/images/crm/crm_com_bg.png'),
  gold: require('@/assets/images/crm/gold.png'),
  silver: require('@/assets/images/crm/silver.png'),
  copper: require('@/assets/images/crm/copper.png'),

  coupon: require('@/assets/images/order/coupon.png'),
  couponRed: require('@/assets/images/order/coupon-red.png'),
  redEnvelope: require('@/assets/images/order/red_envelopes.png'),
  tying: require('@/assets/images/order/dashou.png'),

  folder: require('@/assets/images/doc-folder.png'),
  documentCover: require('@/assets/images/study-doc-cover.png'),
  videoCover: require('@/assets/images/study-video-cover.png'),

  redEnvelopeHeader: require('@/assets/images/yavel/red-envelope.png'),
  assistant: require('@/assets/images/assistant.png'),
};

/**
 * The pictures of the application, drawn in tools/pictures. The files are larger than they are shown, so that they stay
 * sharp: always give a width and a height. File types and emoticons have tables of their own.
 */
export const pictures = {
  ...(files as Record<keyof typeof files, ImageRequireSource>),
  quickMenu: quickMenu as Record<keyof typeof quickMenu, ImageRequireSource>,
};
