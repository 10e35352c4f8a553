import { App } from '@/core/App';
import './checkLine';
import { chatDb } from './store/chatDb';

App.chatDb = chatDb;

export { chatDb };
export { chatMessage } from './chatMessage';
export { withdraw } from './outbox';
export { markRead } from './reading';
export { send } from './send';
export { socket } from './socket';
