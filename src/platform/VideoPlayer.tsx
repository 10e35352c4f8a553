import { createVideoPlayer, type VideoSource, VideoView } from 'expo-video';
import React from 'react';
import { StyleSheet } from 'react-native';
import { uploadReferer } from '@/core/unit/files';

export interface VideoPlayerProps {
  url: string;
  paused?: boolean;
  /** The second at which the film starts. */
  from?: number;
  /** If false, there is no button for the full screen. */
  allowsFullscreen?: boolean;
  onLoad?: (film: { duration: number }) => void;
  /** Called if the film can't be fetched or played. */
  onFail?: () => void;
  /** Called once a second, with the current second of the film. */
  onTime?: (second: number) => void;
  onPlay?: () => void;
  onPause?: () => void;
  onEnd?: () => void;
  onEnterFullscreen?: () => void;
  onExitFullscreen?: () => void;
}

const sourceOf = (uri: string): VideoSource => ({ uri, headers: { referer: uploadReferer() } });

/** A film with the system's own controls. */
export class VideoPlayer extends React.Component<VideoPlayerProps> {
  player = createVideoPlayer(sourceOf(this.props.url));
  private isLoaded = false;
  private listeners = [
    this.player.addListener('statusChange', ({ status }) => {
      if (status === 'readyToPlay') this.begin();
      if (status === 'error') this.props.onFail?.();
    }),
    this.player.addListener('timeUpdate', ({ currentTime }) => {
      if (this.isLoaded) this.props.onTime?.(currentTime);
    }),
    this.player.addListener('playingChange', ({ isPlaying }) => (isPlaying ? this.props.onPlay : this.props.onPause)?.()),
    this.player.addListener('playToEnd', () => this.props.onEnd?.()),
  ];

  override componentDidMount(): void {
    if (this.props.onTime) this.player.timeUpdateEventInterval = 1;
  }

  /** Runs once for each film. The player reports that it is ready again after each wait for the network and each jump. */
  private begin(): void {
    if (this.isLoaded) return;
    this.isLoaded = true;
    const { from, paused, onLoad } = this.props;
    if (from) this.player.currentTime = from;
    if (!paused) this.player.play();
    onLoad?.({ duration: this.player.duration });
  }

  override componentDidUpdate(previous: VideoPlayerProps): void {
    const { url, paused } = this.props;
    if (url !== previous.url) {
      this.isLoaded = false;
      void this.player.replaceAsync(sourceOf(url));
    }
    if (paused !== previous.paused) {
      if (paused) this.player.pause();
      else this.player.play();
    }
  }

  override componentWillUnmount(): void {
    this.listeners.forEach((listener) => listener.remove());
    this.player.timeUpdateEventInterval = 0;
    this.player.release();
  }

  override render(): React.ReactNode {
    const { allowsFullscreen = true, onEnterFullscreen, onExitFullscreen } = this.props;
    return (
      <VideoView
        player={this.player}
        nativeControls
        contentFit="contain"
        // On Android, only this type of surface rotates with its frame.
        surfaceType="textureView"
        fullscreenOptions={{ enable: allowsFullscreen }}
        onFullscreenEnter={onEnterFullscreen}
        onFullscreenExit={onExitFullscreen}
        style={styles.video}
      />
    );
  }
}

const styles = StyleSheet.create({ video: { flex: 1, backgroundColor: '#000' } });
