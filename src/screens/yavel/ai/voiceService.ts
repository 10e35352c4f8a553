import { vodidiAi } from '@/api/vodidiAi';
import { config } from '@/core/config/config';
import { processTasks, type TaskRunner } from '@/core/processTasks';
import { unit } from '@/core/unit';
import { localFile } from '@/platform/localFile';
import { askForMicrophone, play, setVolume, startRecording, stopPlaying, stopRecording } from '@/platform/recorder';
import { isAndroid } from '@/platform/review';

const longest = 60_000;

/** The file of a recording is only complete a moment after the recorder has stopped. */
const settled = (): Promise<void> => new Promise((resolve) => setTimeout(resolve, 200));

let limit: ReturnType<typeof setTimeout> | undefined;
/** The text of a finished recording, whether the user or the time limit has ended it. */
let recognised: Promise<string> | undefined;

async function finish(): Promise<string> {
  clearTimeout(limit);
  voiceService.recordPath = await stopRecording();
  await settled();
  const text = await voiceService.fileToText(voiceService.recordPath);
  voiceService.recordPath = '';
  return text;
}

/** Speech for the AI assistant: turns the user's voice into text, and reads answers aloud. */
export const voiceService = {
  /** The address of the current recording. */
  recordPath: '',
  /** The tasks that convert texts into speech, and those that play it. */
  process: undefined as TaskRunner<string> | undefined,
  audioProcess: undefined as TaskRunner<void> | undefined,
  palyeIsFinished: true,

  /** Starts a recording of up to one minute. False if it doesn't start: on Android, the first call may only ask for the permission. */
  async voiceInput(): Promise<boolean> {
    // oxlint-disable-next-line local/unknown-is-not-none -- without a permission, nothing is recorded.
    const { granted, held } = await askForMicrophone().catch(() => ({ granted: false, held: false }));
    if (!granted) unit.Toast.show('没有麦克风权限，请在系统设置中开启');
    if (!granted || (isAndroid && !held)) return false;
    recognised = undefined;
    try {
      await startRecording();
    } catch (error) {
      unit.warn(['startRecorder', error]);
      return false;
    }
    limit = setTimeout(() => {
      recognised = finish();
      // A failure is told when the user stops the recording.
      recognised.catch(() => undefined);
    }, longest);
    return true;
  },

  /** Ends a recording whose text is not needed any more. */
  dropVoiceInput(): void {
    clearTimeout(limit);
    stopRecording().catch((error: unknown) => unit.warn(['stopRecorder', error]));
  },

  stopVoiceInput: (): Promise<string> => recognised ?? (recognised = finish()),

  async fileToText(path: string): Promise<string> {
    if (!path) throw '';
    const name = (path.split('/').at(-1) ?? '').replaceAll('-', '');
    const body = new FormData();
    body.append('transfer', 'true');
    body.append('file', (await localFile(path, name, 'audio/aac')) as File);
    return (await vodidiAi.fileToText(body))?.context ?? '';
  },

  /** The address of the spoken text. */
  textToVideo: async (context: string, agentType: string): Promise<string> =>
    config.urls.aiAudio + (await vodidiAi.textToVideo({ context, agentType })),

  async audioPlay(address: string, muted = false): Promise<void> {
    voiceService.palyeIsFinished = false;
    try {
      await play(address, muted ? 0 : 1);
    } catch (error) {
      unit.warn(['startPlayer', error]);
      throw error;
    } finally {
      voiceService.stopReadAloud();
    }
  },

  async readAloud(text: string | string[], agentType: string, muted = false): Promise<void> {
    const reading =
      typeof text === 'string' ? voiceService.readAloudText(text, agentType, muted) : voiceService.readAloudChunk(text, agentType, muted);
    await reading.catch((error: unknown) => unit.warn(['readAloud', error]));
  },

  async readAloudText(text: string, agentType: string, muted = false): Promise<string> {
    const address = await voiceService.textToVideo(text, agentType);
    void voiceService.audioPlay(address, muted).catch(() => undefined);
    return address;
  },

  /** Reads several texts aloud. All of them are converted before the first one is played. A text that can't be converted is left out. */
  async readAloudChunk(texts: string[], agentType: string, muted = false): Promise<void> {
    // oxlint-disable-next-line local/unknown-is-not-none -- a text that can't be converted is left out.
    const converting = processTasks(...texts.map((text) => () => voiceService.textToVideo(text, agentType).catch(() => '')));
    voiceService.process = converting;
    const addresses = (await converting.start()).filter(Boolean);
    // The reading was stopped, or another one has begun, during the last conversion.
    if (voiceService.process !== converting) return;
    voiceService.audioProcess = processTasks(
      // oxlint-disable-next-line local/unknown-is-not-none -- the other texts are still read aloud.
      ...addresses.map((address) => () => voiceService.audioPlay(address, muted).catch(() => undefined)),
    );
    await voiceService.audioProcess.start();
  },

  /** Stops the reading after the current text. */
  stopProcess(): void {
    voiceService.process?.pause();
    voiceService.audioProcess?.pause();
    voiceService.process = undefined;
    voiceService.audioProcess = undefined;
  },

  stopReadAloud(): void {
    voiceService.palyeIsFinished = true;
    stopPlaying();
  },

  async setReadAloudVolume(muted: boolean): Promise<void> {
    if (!voiceService.palyeIsFinished) setVolume(muted ? 0 : 1);
  },
};
