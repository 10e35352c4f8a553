import { type Agent, type AiRecord, type HistoryQuery, type Question, vodidiAi } from '@/api/vodidiAi';
import type { ListPhase } from '@/components/list/ListLoader';
import { behindWait } from '@/components/overlay/waitFor';
import { config } from '@/core/config/config';
import { Listeners } from '@/core/Listeners';
import { toRecord } from '@/core/requests/records';
import { unit } from '@/core/unit';
import { unlessBusy } from '@/core/unlessBusy';
import { sendOnce } from '@/documents/sendOnce';
import { readEvents } from '@/platform/eventStream';
import { confirmOrder, type KeptRecord, openProposal } from './aiRecords';
import { failureText } from '@/core/unit/texts';

export interface AiInput {
  content: string;
  type: string;
}

interface Piece {
  context?: string;
  finished?: boolean;
}

type Ask = (question: Question) => Promise<Partial<AiRecord> | undefined>;

/** Agents whose answer comes with the request itself. All other agents answer in a stream. */
const askOf: Record<string, Ask | undefined> = {
  ORDER_AGENT: vodidiAi.orderChat,
  SALE_ASSISTANT: (body) => vodidiAi.saleChat({ ...body, orderType: 'Sale' }),
  PURCHASE_ASSISTANT: (body) => vodidiAi.saleChat({ ...body, orderType: 'Purchase' }),
  TASK_AGENT: vodidiAi.taskChat,
};

const noAnswer = '没有得到回答，请再试一次';

/** After this time without any new text, in milliseconds, an answer counts as broken off. */
const patience = 60_000;

/** A conversation with one agent of the AI service. It continues even if no page shows it. */
export class AiConversation {
  records: KeptRecord[] = [];
  /** The phase of loading the history. A new conversation has no history to load. */
  phase: ListPhase = 'after';
  /** Whether a question waits for its answer. */
  isSend = false;
  /** The id of the last answer. */
  outputtingId = '';
  /** Whether it is unknown if an order was placed. */
  isInDoubt = false;
  readonly sessionId: string;
  /** The pages that show the conversation. */
  readonly pages = new Listeners<[]>();
  private stream?: AbortController;
  private isPaging = false;
  /** Whether there is a history whose newest page was not loaded yet. */
  private isUnread: boolean;

  constructor(
    readonly agent: Agent,
    /** The id of an earlier conversation that is continued. */
    sessionId?: string,
    /** The record from which the history is read first. */
    private chatId = '',
  ) {
    this.sessionId = sessionId ?? unit.mongoObjectId();
    this.isUnread = Boolean(sessionId);
  }

  /** Reads the history again for a page that was just opened. While an answer is awaited, the records are already complete. */
  async open(): Promise<void> {
    if (this.isSend || this.isPaging) return;
    this.records = [];
    this.isUnread = true;
    await this.getList();
  }

  /** Reads a page of the history: the newest one, or the one before or after the shown records. */
  getList = async (direction: 'up' | 'down' = 'up'): Promise<void> => {
    const isFirst = this.isUnread;
    const end = direction === 'up' ? this.records[0] : this.records.at(-1);
    const orderChatId = isFirst ? this.chatId : end?._id;
    if (this.isPaging || (!isFirst && !orderChatId) || (direction === 'down' && (this.isSend || isFirst))) return;
    this.isPaging = true;
    this.phase = 'before';
    this.pages.tell();
    try {
      const page = await this.load({ current: 1, size: 10, sessionId: this.sessionId, direction, ...(orderChatId && { orderChatId }) });
      if (isFirst) this.records = [...page, ...this.missingIn(page)];
      else if (direction === 'up') this.records = [...page, ...this.records];
      // The page also contains the record after which it was asked for, so a single record is nothing new.
      else if (page.length > 1) this.records = [...this.records, ...page];
      const known = new Set<string>();
      this.records = this.records.filter(({ _id, id }) => !known.has(_id ?? id ?? '') && known.add(_id ?? id ?? ''));
      this.phase = 'after';
      this.isUnread = false;
    } catch (message) {
      this.phase = 'error';
      unit.Toast.show(message);
    }
    this.isPaging = false;
    this.pages.tell();
  };

  /** The questions that were asked before the history could be read. A question is left out if the server knows its answer by now. */
  private missingIn(page: AiRecord[]): KeptRecord[] {
    const isKnown = (record?: KeptRecord): boolean => Boolean(record?._id) && page.some(({ _id }) => _id === record!._id);
    return this.records.filter((record, index) => !isKnown(record.chatObj === 0 ? this.records[index + 1] : record));
  }

  private async load(query: HistoryQuery): Promise<AiRecord[]> {
    const { agentType } = this.agent;
    const request = agentType === 'ORDER_AGENT' ? vodidiAi.getChatPage(query) : vodidiAi.getBaseChatPage({ ...query, agentType });
    return (await request)?.records ?? [];
  }

  /** A confirmation places the server's newest proposal. If that proposal was lost on its way, the user has to read it first. */
  private readLost = async (): Promise<void> => {
    if (!this.records.some(({ hasFailed }) => hasFailed)) return;
    const query: HistoryQuery = { current: 1, size: 10, sessionId: this.sessionId, direction: 'up' };
    const page = await behindWait('正在核对订单...', () => this.load(query));
    if (openProposal(page) === openProposal(this.records)) return;
    this.records = page;
    this.isInDoubt = false;
    this.pages.tell();
    throw '对话有新的回复，请先核对';
  };

  /** Sends a question. False if no answer came. Rejects if the question is not accepted. `onTaken` is called once it is accepted. */
  async onSend({ content, type }: AiInput, onTaken?: () => void): Promise<boolean> {
    if (!content.trim()) throw '输入内容不能为空!';
    if (this.isSend) throw '上一个问题还在回答，请稍后再发送';
    const question: Question = { content, contentType: type === 'text' ? 'TEXT' : 'PICTURE', sessionId: this.sessionId };
    const answer: KeptRecord = { id: unit.getRandomString(), chatObj: 1, createDate: Date.now(), contentStr: '', thinking: true };
    const converse = async (): Promise<void> => {
      onTaken?.();
      this.isSend = true;
      this.outputtingId = '';
      this.records = [...this.records, { id: unit.getRandomString(), chatObj: 0, createDate: Date.now(), contentStr: content }, answer];
      this.pages.tell();
      this.answerWith(answer, await (askOf[this.agent.agentType ?? ''] ?? this.chatSearch)(question));
    };
    let hasFailed = false;
    // Only a confirmed order must not be sent twice. All other questions may be.
    const places = this.agent.agentType === 'ORDER_AGENT' && content.trim() === confirmOrder;
    if (places) await unlessBusy(this, this.readLost);
    try {
      await unlessBusy<unknown>(this, () => (places ? sendOnce(this, converse) : converse()));
    } catch (failure) {
      this.answerWith(answer, { contentStr: failureText(failure, noAnswer) || noAnswer, hasFailed: true });
      hasFailed = true;
    }
    this.isSend = false;
    this.pages.tell();
    return !hasFailed;
  }

  private answerWith(waiting: KeptRecord, given: Partial<KeptRecord> = {}): void {
    this.outputtingId = given._id ?? '';
    this.records = this.records.map((record) => (record.id === waiting.id ? { ...record, ...given, thinking: false } : record));
  }

  /** Reads an answer that comes in pieces. It is only shown once it is complete. */
  private chatSearch = async (question: Question): Promise<Partial<AiRecord>> => {
    const msgFlag = unit.mongoObjectId();
    await vodidiAi.chatSearch({ ...question, msgFlag });
    const stream = new AbortController();
    this.stream = stream;
    let text = '';
    const url = `${config.urls.aiApi}agent/cs/send/${this.sessionId}/${msgFlag}`;
    const isWhole = await new Promise<boolean>((resolve) => {
      let silence: ReturnType<typeof setTimeout>;
      // On iPhones, reading an answer doesn't end when it is aborted. So `resolve` is called first.
      const end = (whole: boolean): void => {
        clearTimeout(silence);
        resolve(whole);
        stream.abort();
      };
      const wait = (): void => {
        clearTimeout(silence);
        silence = setTimeout(() => end(false), patience);
      };
      const take = (data: string): void => {
        const { context = '', finished } = toRecord(JSON.parse(data)) as Piece;
        text += context;
        if (finished) end(true);
        else wait();
      };
      wait();
      readEvents(url, take, stream.signal).then(
        () => end(false),
        (error: unknown) => {
          // An aborted stream is no failure.
          if (!stream.signal.aborted) unit.warn(['SSE 连接错误:', error]);
          end(false);
        },
      );
    });
    if (!isWhole) throw text ? `${text}\n（回答中断，请再试一次）` : '回答中断，请再试一次';
    return { _id: msgFlag, contentHtml: text, contentStr: text };
  };

  /** Stops an answer that is still coming in. */
  stop = (): void => this.stream?.abort();
}
