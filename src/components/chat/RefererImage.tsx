import React from 'react';
import { Image, type ImageProps } from 'react-native';
import { fileTypeIcons } from '../fileTypeIcons';

interface Props extends Omit<ImageProps, 'source'> {
  source: { uri: string };
  referer?: string;
}

/** A picture in messaging. The storage of these pictures wants a referer with each request. */
export const RefererImage = ({ source, referer, ...props }: Props): React.ReactNode => (
  <Image {...props} source={{ ...source, headers: fileTypeIcons.getImageReferer(referer) }} />
);
