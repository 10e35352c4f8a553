/*
 * Turns the bytes of one connection into chat frames and answers them. A bind ties the connection
 * to a user and that user's mailbox; later frames acknowledge a pushed message, keep the
 * connection alive or carry a new message. Messages from the mailbox travel the other way, through
 * the callback given to connect. The map of lines is shared by the connections, so that a sign-in
 * elsewhere can be announced to them.
 */
import { chatFrame, openFrame, responseFrame, signOutFrame, systemFrame } from '@/chat/codec';
import { type Frame, FrameReader, frameTypes } from '@/chat/frames';
import { connect, handOver, type Waiting } from './mailboxes';
import { dateText, takeMessage } from './messages';
import { type ChatUser, findUserByToken, messageKey } from './state';

/** A client's connection, over TCP or a WebSocket. */
export interface Line {
  write: (bytes: Uint8Array) => void;
  end: () => void;
}

/**
 * A line enters at a successful bind and leaves at close. The key is the line, so a user with two
 * devices appears twice.
 */
const lines = new Map<Line, ChatUser>();

/** The id of a pushed message's frame, by which the client acknowledges the message. */
const sessionOf = ({ place }: Waiting): string => String(place).padStart(30, '0');

/**
 * Place 42 is sent as 28 zeros and 42, and receive compares acknowledgements with that same text.
 */
function frameOf(waiting: Waiting): Uint8Array {
  const makeFrame = waiting.message.systemMessage ? systemFrame : chatFrame;
  return makeFrame(waiting.type, waiting.message, sessionOf(waiting), messageKey);
}

/** Serves one client. Until the client has signed in by a bind, all other frames are ignored. */
export function serveClient(line: Line): { data: (bytes: Uint8Array) => void; close: () => void } {
  const frames = new FrameReader();
  let user: ChatUser | undefined;
  let disconnect = (): void => undefined;

  // Standing before the spread, recvDate gives way to a date that the response brings itself.
  const answer = (response: Parameters<typeof responseFrame>[0], session: string): void =>
    line.write(responseFrame({ recvDate: dateText(), ...response }, session, messageKey));

  const bind = (token: string, chatUserId: string, session: string): void => {
    disconnect();
    user = findUserByToken(token);
    // An unknown token leaves user undefined, which differs from the claimed id too, so both cases
    // end in 401.
    if (user?.chatUserId !== chatUserId) {
      user = undefined;
      return answer({ code: 401, msg: '用户TOKEN信息已失效' }, session);
    }
    lines.set(line, user);
    disconnect = connect(chatUserId, (waiting) => line.write(frameOf(waiting)));
    answer({ code: 0, msg: '成功', data: chatUserId }, session);
  };

  const receive = (frame: Frame): void => {
    const message = openFrame(frame, messageKey);
    const { session } = frame;
    if (frame.type === frameTypes.bind) return bind(String(message.token), String(message.chatUserId), session);
    if (!user) return;
    const { chatUserId } = user;
    if (frame.type === frameTypes.response) return handOver(chatUserId, (waiting) => sessionOf(waiting) === session);
    if (frame.type === frameTypes.heartbeat) return answer({ code: 0, msg: '成功', data: chatUserId }, session);
    answer(takeMessage(user, session, Number(message.commMessage?.chatMsgType), message), session);
  };

  return {
    data(bytes) {
      try {
        // An error while reading or handling a frame ends the line, and the frames after it in the
        // same batch are dropped.
        frames.read(bytes).forEach(receive);
      } catch {
        line.end();
      }
    },
    close() {
      disconnect();
      lines.delete(line);
    },
  };
}

/** Tells the user's connected devices that the messaging account was signed in to on another device. */
export function reportSignIn(chatUserId: string, clientNo: string, clientName: string): void {
  const frame = signOutFrame({ sysId: '1', clientNo, clientName, loginDate: dateText() }, messageKey);
  for (const [line, user] of lines) if (user.chatUserId === chatUserId) line.write(frame);
}
