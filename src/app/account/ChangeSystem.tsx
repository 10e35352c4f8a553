import React from 'react';
import type { PageProps } from '@/components/page/pageProps';
import { config } from '@/core/config/config';
import { WebViewPage } from '@/components/viewer/WebViewPage';

type Props = PageProps & { route: { params?: { sysId?: number } } };

/** The page of the web application on which users change to another system. */
export default class ChangeSystem extends React.Component<Props> {
  override render(): React.ReactNode {
    const { sysId = 1 } = this.props.route.params ?? {};
    return <WebViewPage {...this.props} url={`${config.webUrl}redirect?type=switch&sysId=${sysId}`} />;
  }
}
