import {
  AudioModule,
  type AudioPlayer,
  type AudioRecorder,
  createAudioPlayer,
  IOSOutputFormat,
  AudioQuality,
  setAudioModeAsync,
} from 'expo-audio';
import { Platform } from 'react-native';

// A class cannot use the library's hook; the web names its recorder differently.
const modules = AudioModule as unknown as Record<string, new (options: object) => AudioRecorder>;

/** Speech for the AI service: one channel of AAC. */
const speech = {
  extension: '.aac',
  sampleRate: 44100,
  numberOfChannels: 1,
  bitRate: 64000,
  isMeteringEnabled: true,
  android: { outputFormat: 'aac_adts' as const, audioEncoder: 'aac' as const, audioSource: 'mic' as const },
  ios: { outputFormat: IOSOutputFormat.MPEG4AAC, audioQuality: AudioQuality.MEDIUM },
  web: {},
};

/** The recorder itself wants its system's part alone. */
function forThisSystem() {
  const { android, ios, web, ...common } = speech;
  return { ...common, ...Platform.select<object>({ android, ios, default: web }) };
}

let recorder: AudioRecorder | undefined;
let player: AudioPlayer | undefined;

/** Held: whether it was granted before this question. */
export async function askForMicrophone(): Promise<{ granted: boolean; held: boolean }> {
  const { granted: held } = await AudioModule.getRecordingPermissionsAsync();
  return { held, granted: held || (await AudioModule.requestRecordingPermissionsAsync()).granted };
}

export async function startRecording(): Promise<void> {
  await setAudioModeAsync({ allowsRecording: true, playsInSilentMode: true });
  recorder = new (modules['AudioRecorder'] ?? modules['AudioRecorderWeb']!)(forThisSystem());
  await recorder.prepareToRecordAsync();
  recorder.record();
}

/** Where the recording lies. Rejects when nothing was recorded. */
export async function stopRecording(): Promise<string> {
  if (!recorder) throw new Error('没有录音');
  const stopped = recorder;
  recorder = undefined;
  await stopped.stop();
  return stopped.uri ?? '';
}

/** Resolves when the audio has ended, and rejects when it can't be played. */
export function play(address: string, volume: number): Promise<void> {
  stopPlaying();
  return new Promise((resolve, reject) => {
    try {
      const started = createAudioPlayer(address);
      player = started;
      started.volume = volume;
      started.addListener('playbackStatusUpdate', ({ didJustFinish, error }) => {
        if (error) reject(new Error(error));
        else if (didJustFinish) resolve();
      });
      started.play();
    } catch (error) {
      reject(error);
    }
  });
}

export function setVolume(volume: number): void {
  if (player) player.volume = volume;
}

export function stopPlaying(): void {
  player?.remove();
  player = undefined;
}
