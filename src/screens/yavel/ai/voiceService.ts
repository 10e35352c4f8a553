import { vodidiAi } from '@/api/vodidiAi';
import { config } from '@/core/config/config';
import { processTasks, type TaskRunner } from '@/core/processTasks';
import { unit } from '@/core/unit';
import { localFile } from '@/platform/localFile';
import { askForMicrophone, play, setVolume, startRecording, stopPlaying, stopRecording } from '@/platform/recorder';
import { isAndroid } from '@/platform/review';

const longest = 60_000;

/** The recording's file is complete a moment after the recorder has stopped. */
const settled = (): Promise<void> => new Promise((resolve) => setTimeout(resolve, 200));

let limit: ReturnType<typeof setTimeout> | undefined;
/** The text of the recording that has ended, by the user or by the limit. */
let recognised: Promise<string> | undefined;

async function finish(): Promise<string> {
  clearTimeout(limit);
  voiceService.recordPath = await stopRecording();
  await settled();
  const text = await voiceService.fileToText(voiceService.recordPath);
  voiceService.recordPath = '';
  return text;
}

/** Speech for the AI assistant: the user's voice as text, and answers read aloud. */
export const voiceService = {
  /** Address of the current recording. */
  recordPath: '',
  /** Converts the texts that are read aloud, and plays them. */
  process: undefined as TaskRunner<string> | undefined,
  audioProcess: undefined as TaskRunner<void> | undefined,
  palyeIsFinished: true,

  /** Starts to record, for a minute at most. True once it does; a first call on Android may only obtain the permission. */
  async voiceInput(): Promise<boolean> {
    // oxlint-disable-next-line local/unknown-is-not-none -- then nothing is recorded.
    const { granted, held } = await askForMicrophone().catch(() => ({ granted: false, held: false }));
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
      // Whoever stops the recording hears of it.
      recognised.catch(() => undefined);
    }, longest);
    return true;
  },

  /** Ends a recording that nobody wants any more. */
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

  /** The spoken text, as an address. */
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

  readAloud(text: string | string[], agentType: string, muted = false): void {
    const reading =
      typeof text === 'string' ? voiceService.readAloudText(text, agentType, muted) : voiceService.readAloudChunk(text, agentType, muted);
    reading.catch((error: unknown) => unit.warn(['readAloud', error]));
  },

  async readAloudText(text: string, agentType: string, muted = false): Promise<string> {
    const address = await voiceService.textToVideo(text, agentType);
    void voiceService.audioPlay(address, muted).catch(() => undefined);
    return address;
  },

  /** All texts are converted before the first is heard; one that cannot be is left out. */
  async readAloudChunk(texts: string[], agentType: string, muted = false): Promise<void> {
    // oxlint-disable-next-line local/unknown-is-not-none -- one that cannot be read aloud is left out.
    voiceService.process = processTasks(...texts.map((text) => () => voiceService.textToVideo(text, agentType).catch(() => '')));
    const addresses = (await voiceService.process.start()).filter(Boolean);
    voiceService.audioProcess = processTasks(
      // oxlint-disable-next-line local/unknown-is-not-none -- the others are read aloud all the same.
      ...addresses.map((address) => () => voiceService.audioPlay(address, muted).catch(() => undefined)),
    );
    await voiceService.audioProcess.start();
  },

  /** Ends a reading after the text that is being read. */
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
