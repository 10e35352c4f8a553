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

// The library's hook only works in components, so its class is used here. In browsers, the class has another name.
const modules = AudioModule as unknown as Record<string, new (options: object) => AudioRecorder>;

/** The format in which the AI service takes speech: AAC with one channel. */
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

/** The recorder's class only takes the settings of the current system. */
function forThisSystem() {
  const { android, ios, web, ...common } = speech;
  return { ...common, ...Platform.select<object>({ android, ios, default: web }) };
}

let recorder: AudioRecorder | undefined;
let player: AudioPlayer | undefined;

/** `held`: the permission had been granted before. */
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

/** Returns the recording's path. Rejects if nothing was recorded. */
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
      // Without this mode, an iPhone that is switched to silent plays nothing. A recording goes on.
      setAudioModeAsync({ allowsRecording: !!recorder, playsInSilentMode: true })
        .then(() => player === started && started.play())
        .catch(reject);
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
