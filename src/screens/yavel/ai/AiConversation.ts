import { type Agent, type AiRecord, type HistoryQuery, type Question, vodidiAi } from '@/api/vodidiAi';
import type { ListPhase } from '@/components/list/ListLoader';
import { config } from '@/core/config/config';
import { unit } from '@/core/unit';
import { readEvents } from '@/platform/eventStream';
import type { KeptRecord } from './aiRecords';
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

/** Agents that answer the request itself. Every other one answers in a stream. */
const askOf: Record<string, Ask | undefined> = {
  ORDER_AGENT: vodidiAi.orderChat,
  SALE_ASSISTANT: (body) => vodidiAi.saleChat({ ...body, orderType: 'Sale' }),
  PURCHASE_ASSISTANT: (body) => vodidiAi.saleChat({ ...body, orderType: 'Purchase' }),
  TASK_AGENT: vodidiAi.taskChat,
};

const noAnswer = '没有得到回答，请再试一次';

/** A conversation with one agent of the AI service. */
export class AiConversation {
  records: KeptRecord[] = [];
  /** Of the history. A new conversation has none to wait for. */
  phase: ListPhase = 'after';
  /** A request is under way. */
  isSend = false;
  /** The answer that came last. */
  outputtingId = '';
  private stream?: AbortController;
  private isPaging = false;

  constructor(
    readonly agent: Agent,
    readonly sessionId: string,
    /** The record from which the history is read at first. */
    private chatId: string,
    private onChange: () => void,
  ) {}

  /** Reads the newest page of the history, or the one before or after what is shown. */
  async getList(direction: 'up' | 'down' = 'up'): Promise<void> {
    const end = direction === 'up' ? this.records[0] : this.records.at(-1);
    const orderChatId = end?._id ?? this.chatId;
    // A conversation that began just now has nothing older.
    if (direction === 'up' && end && !end._id) return;
    if (this.isPaging || (direction === 'down' && (this.isSend || !orderChatId))) return;
    this.isPaging = true;
    this.phase = 'before';
    this.onChange();
    try {
      const page = await this.load({ current: 1, size: 10, sessionId: this.sessionId, direction, ...(orderChatId && { orderChatId }) });
      if (!this.records.length) this.records = page;
      else if (direction === 'up') this.records = [...page, ...this.records];
      // The record from which it asks comes back too.
      else if (page.length > 1) this.records = [...this.records, ...page];
      const known = new Set<string>();
      this.records = this.records.filter(({ _id, id }) => !known.has(_id ?? id ?? '') && known.add(_id ?? id ?? ''));
      this.phase = 'after';
    } catch (message) {
      this.phase = 'error';
      unit.Toast.show(message);
    }
    this.isPaging = false;
    this.onChange();
  }

  private async load(query: HistoryQuery): Promise<AiRecord[]> {
    const { agentType } = this.agent;
    const request = agentType === 'ORDER_AGENT' ? vodidiAi.getChatPage(query) : vodidiAi.getBaseChatPage({ ...query, agentType });
    return (await request)?.records ?? [];
  }

  /** Throws at once what is not taken; the promise ends with the answer. */
  onSend(input: AiInput): Promise<void> {
    if (!input.content.trim()) throw '输入内容不能为空!';
    if (this.isSend) throw '上一个问题还在回答，请稍后再发送';
    return this.converse(input);
  }

  private async converse({ content, type }: AiInput): Promise<void> {
    this.isSend = true;
    this.outputtingId = '';
    const answer: KeptRecord = { id: unit.getRandomString(), chatObj: 1, createDate: Date.now(), contentStr: '', thinking: true };
    this.records = [...this.records, { id: unit.getRandomString(), chatObj: 0, createDate: Date.now(), contentStr: content }, answer];
    this.onChange();
    const question: Question = { content, contentType: type === 'text' ? 'TEXT' : 'PICTURE', sessionId: this.sessionId };
    const ask = askOf[this.agent.agentType ?? ''];
    try {
      this.answerWith(answer, ask ? await ask(question) : await this.chatSearch(question));
    } catch (failure) {
      this.answerWith(answer, { contentStr: failureText(failure, noAnswer) || noAnswer });
    }
    this.isSend = false;
    this.onChange();
  }

  private answerWith(waiting: KeptRecord, given: Partial<AiRecord> = {}): void {
    this.outputtingId = given._id ?? '';
    this.records = this.records.map((record) => (record.id === waiting.id ? { ...record, ...given, thinking: false } : record));
  }

  /** The answer comes in pieces, and is shown once it is whole. */
  private async chatSearch(question: Question): Promise<Partial<AiRecord>> {
    const msgFlag = unit.mongoObjectId();
    await vodidiAi.chatSearch({ ...question, msgFlag });
    const stream = new AbortController();
    this.stream = stream;
    let text = '';
    let isWhole = false;
    const url = `${config.urls.aiApi}agent/cs/send/${this.sessionId}/${msgFlag}`;
    const read = readEvents(
      url,
      (data) => {
        const { context = '', finished } = JSON.parse(data) as Piece;
        text += context;
        if (!finished) return;
        isWhole = true;
        stream.abort();
      },
      stream.signal,
    );
    // Ending it ourselves is no failure.
    await read.catch((error: unknown) => isWhole || unit.warn(['SSE 连接错误:', error]));
    if (!isWhole) throw text ? `${text}\n（回答中断，请再试一次）` : '回答中断，请再试一次';
    return { _id: msgFlag, contentHtml: text, contentStr: text };
  }

  /** Ends an answer that is still coming in. */
  stop = (): void => this.stream?.abort();
}
