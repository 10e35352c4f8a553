import { createVideoPlayer, VideoView } from 'expo-video';
import React from 'react';
import { StyleSheet } from 'react-native';

export interface VideoPlayerProps {
  url: string;
  paused?: boolean;
  /** False: no button for the full screen. */
  allowsFullscreen?: boolean;
  onLoad?: (film: { duration: number }) => void;
  onPlay?: () => void;
  onPause?: () => void;
  onEnd?: () => void;
  onEnterFullscreen?: () => void;
  onExitFullscreen?: () => void;
}

/** A film with the system's own controls. */
export class VideoPlayer extends React.Component<VideoPlayerProps> {
  player = createVideoPlayer(this.props.url);
  private listeners = [
    this.player.addListener('statusChange', ({ status }) => {
      if (status === 'readyToPlay') this.props.onLoad?.({ duration: this.player.duration });
    }),
    this.player.addListener('playingChange', ({ isPlaying }) => (isPlaying ? this.props.onPlay : this.props.onPause)?.()),
    this.player.addListener('playToEnd', () => this.props.onEnd?.()),
  ];

  override componentDidMount(): void {
    if (!this.props.paused) this.player.play();
  }

  override componentDidUpdate(previous: VideoPlayerProps): void {
    const { url, paused } = this.props;
    if (url !== previous.url) void this.player.replaceAsync(url);
    if (paused !== previous.paused) {
      if (paused) this.player.pause();
      else this.player.play();
    }
  }

  override componentWillUnmount(): void {
    this.listeners.forEach((listener) => listener.remove());
    this.player.release();
  }

  override render(): React.ReactNode {
    const { allowsFullscreen = true, onEnterFullscreen, onExitFullscreen } = this.props;
    return (
      <VideoView
        player={this.player}
        nativeControls
        contentFit="contain"
        fullscreenOptions={{ enable: allowsFullscreen }}
        onFullscreenEnter={onEnterFullscreen}
        onFullscreenExit={onExitFullscreen}
        style={styles.video}
      />
    );
  }
}

const styles = StyleSheet.create({ video: { flex: 1, backgroundColor: '#000' } });
