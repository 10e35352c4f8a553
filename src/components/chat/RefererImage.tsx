import React from 'react';
import { Image, type ImageProps } from 'react-native';
import { fileTypeIcons } from '../fileTypeIcons';

interface Props extends Omit<ImageProps, 'source'> {
  source: { uri: string };
  referer?: string;
}

/** A picture of the messaging side, whose storage asks where a request comes from. */
export const RefererImage = ({ source, referer, ...props }: Props): React.ReactNode => (
  <Image {...props} source={{ ...source, headers: fileTypeIcons.getImageReferer(referer) }} />
);
