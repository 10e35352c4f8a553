import React from 'react';
import { call } from '@/api/endpoint';
import type { PromoVideo } from '@/api/records/afterSale/promoVideos';
import { vodidiSale } from '@/api/vodidiSale';
import { labelOf } from '@/components/form/entries';
import { VideoPage } from '@/components/viewer/VideoViewer';
import { unit } from '@/core/unit';
import { form } from '@/documents/ask';
import { type Kind, noDetail, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { adding } from '@/documents/usual';
import { videoBody, videoFields, videoForms, videoTypes } from './videoEntry';

const add = adding({
  needed: 'never',
  ask: () => form('新增', videoFields),
  send: (values) => call(vodidiSale.promoVideoSave, videoBody(values)),
});

const play = operation({
  needed: 'never',
  point: '查询',
  title: '查看',
  changesNothing: true,
  allows: ({ media }: PromoVideo) => Boolean(media),
  ask:
    ({ media }) =>
    ({ close }) => <VideoPage item={{ url: unit.getUploadUrl(media) }} onClose={close} />,
});

/** Videos about a company, its goods and their use. */
export const promoVideos: Kind<PromoVideo> = {
  title: '宣传视频',
  add,
  tabs: videoTypes.map(({ label, value }) =>
    tab({
      title: label,
      value,
      operations: [play],
      list: call(vodidiSale.promoVideoPage, { videoType: value }),
      detail: noDetail,
      lines: ({ introduction, images, createDate }) => [
        {
          productName: introduction || '-',
          picture: unit.getUploadUrl(images),
          productExtendList: [unit.formatDate(createDate, 'YYYY-MM-DD HH:mm')],
        },
      ],
      facts: ({ videoForm }) => [['视频格式', labelOf(videoForms, videoForm)]],
    }),
  ),
};
