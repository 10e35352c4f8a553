import type { Id } from '@/api/endpoint';
import type { WrittenDate } from '@/core/unit/dates';
export type VideoType = 'COMPANY_PROFILE' | 'CORPORATE_CULTURE' | 'PRODUCT_INTRODUCTION' | 'USE_SKILLS';

/** A promotional video of a company. */
export interface PromoVideo {
  id?: Id;
  videoType?: VideoType;
  videoForm?: 'HORIZONTAL_SCREEN' | 'VERTICAL_SCREEN';
  introduction?: string;
  /** The stored paths of the cover and of the video itself. */
  images?: string;
  media?: string;
  createDate?: WrittenDate;
}

export interface PromoVideoQuery {
  videoType: VideoType;
}
