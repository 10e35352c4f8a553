import React from 'react';
import { StyleSheet, View } from 'react-native';
import type { VideoPlayerProps } from '@/platform/VideoPlayer';
import { BackKey } from '@/core/overlay/BackKey';
import { OverlayPortal } from '../overlay/OverlayPortal';
import { Touch } from '../base/Touch';
import { KtListFailedView } from '../list/KtListFailedView';
import { role } from '../theme';
import { getFileName } from '@/core/fileKinds';
import { VideoPlayer } from './lazyViewers';
import { ViewerPage } from './ViewerPage';

export interface VideoItem {
  url?: string;
  pic?: string;
  orientation?: 'HORIZONTAL_SCREEN' | 'VERTICAL_SCREEN';
}

export interface VideoOptions extends Omit<VideoPlayerProps, 'url' | 'allowsFullscreen' | 'onFail'> {
  item?: VideoItem;
  disableFullscreen?: boolean;
  /** Draws over the film. */
  renderCustomView?: (state: { isPlaying: boolean }) => React.ReactNode;
  onClose?: () => void;
}

/** A film inside a screen, or a message if it could not be loaded. */
export class InlineVideo extends React.Component<VideoOptions, { isPlaying: boolean; hasFailed: boolean }> {
  override state = { isPlaying: false, hasFailed: false };
  /** The position that was reached. After a failure, the next try goes on from there. */
  private reached = this.props.from;

  private report = (isPlaying: boolean, tell?: () => void): void => {
    this.setState({ isPlaying });
    tell?.();
  };

  override render(): React.ReactNode {
    const { item, disableFullscreen, renderCustomView, onClose: _onClose, onPlay, onPause, onTime, ...player } = this.props;
    if (!item?.url) return null;
    if (this.state.hasFailed)
      return (
        <Touch accessibilityRole="button" onPress={() => this.setState({ hasFailed: false })} style={styles.failure}>
          <KtListFailedView desc="加载失败，点击重试" />
        </Touch>
      );
    return (
      <View style={styles.video}>
        <VideoPlayer
          {...player}
          url={item.url}
          from={this.reached}
          onTime={(second) => {
            this.reached = second;
            onTime?.(second);
          }}
          allowsFullscreen={!disableFullscreen}
          onPlay={() => this.report(true, onPlay)}
          onPause={() => this.report(false, onPause)}
          onFail={() => this.setState({ hasFailed: true })}
        />
        {renderCustomView?.(this.state)}
      </View>
    );
  }
}

/** A film over the whole screen. */
export class VideoViewer extends React.Component<VideoOptions, { isShown: boolean }> {
  override state = { isShown: false };

  show = (): void => this.setState({ isShown: true });

  close = (): void => {
    if (this.state.isShown) this.setState({ isShown: false }, this.props.onClose);
  };

  override render(): React.ReactNode {
    return (
      this.state.isShown && (
        <OverlayPortal>
          <BackKey onBack={this.close} />
          <VideoPage {...this.props} onClose={this.close} />
        </OverlayPortal>
      )
    );
  }
}

export const VideoPage = (options: VideoOptions): React.ReactNode => (
  <ViewerPage dark title={getFileName(options.item?.url)} onClose={options.onClose}>
    <InlineVideo {...options} />
  </ViewerPage>
);

const styles = StyleSheet.create({ video: { flex: 1 }, failure: { flex: 1, backgroundColor: role.page } });
