/** The application's own events, each with what it carries. */
export interface AppEvents {
  /** State of the chat connection, end of the offline messages, a stored message. Older posters send the record as JSON text. */
  freshNewMessage: object | string;
  /** A chat was marked read. */
  msgListRead: string;
  /** Somebody wants to be a friend, became one, is none any more, or got another name. */
  friendsChanged: object;
}

type Listener<Name extends keyof AppEvents> = (payload: AppEvents[Name]) => void;
const listeners: { [Name in keyof AppEvents]: Set<Listener<Name>> } = {
  freshNewMessage: new Set(),
  msgListRead: new Set(),
  friendsChanged: new Set(),
};

export const events = {
  post<Name extends keyof AppEvents>(name: Name, payload: AppEvents[Name]): void {
    [...listeners[name]].forEach((listener) => listener(payload));
  },
  /** Returns what ends the subscription. */
  subscribe<Name extends keyof AppEvents>(name: Name, listener: Listener<Name>): () => void {
    listeners[name].add(listener);
    return () => void listeners[name].delete(listener);
  },
};
