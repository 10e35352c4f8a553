import { createParser } from 'eventsource-parser';
import { fetch as streamingFetch } from 'expo/fetch';

/** Reads server-sent events as they arrive, until the server ends them; phones need Expo's fetch for that. */
export async function readEvents(url: string, onData: (data: string) => void, signal?: AbortSignal): Promise<void> {
  const headers = { 'Content-Type': 'application/json', Accept: 'text/event-stream' };
  const response = await streamingFetch(url, { headers, credentials: 'include', signal });
  if (!response.ok || !response.body) throw new Error(`HTTP ${response.status}`);
  const parser = createParser({ onEvent: (event) => onData(event.data) });
  const reader = response.body.getReader();
  const decoder = new TextDecoder();
  for (;;) {
    const { done, value } = await reader.read();
    if (done) return;
    parser.feed(decoder.decode(value, { stream: true }));
  }
}
