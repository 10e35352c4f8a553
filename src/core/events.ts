import { Listeners } from './Listeners';

/** The application's own events, each with what it carries. */
export interface AppEvents {
  /** State of the chat connection, end of the offline messages, a stored message. Older code sends the record as JSON text. */
  freshNewMessage: object | string;
  /** The server has taken a message of the user's own, or refuses it. */
  messageAnswered: { isTaken: boolean };
  /** A chat was marked read. */
  msgListRead: string;
  /** There is a friend request, a new friend, one friend less, or a new name of a friend: `name`. */
  friendsChanged: { uid?: string | number; name?: string };
}

const listeners: { [Name in keyof AppEvents]: Listeners<[AppEvents[Name]]> } = {
  freshNewMessage: new Listeners(),
  messageAnswered: new Listeners(),
  msgListRead: new Listeners(),
  friendsChanged: new Listeners(),
};

export const events = {
  post<Name extends keyof AppEvents>(name: Name, payload: AppEvents[Name]): void {
    listeners[name].tell(payload);
  },
  /** Returns a function that ends the subscription. */
  subscribe: <Name extends keyof AppEvents>(name: Name, listener: (payload: AppEvents[Name]) => void): (() => void) =>
    listeners[name].add(listener),
};
