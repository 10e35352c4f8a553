export { default as YavelAiAssistant } from './YavelAiAssistant';
export { default as YavelAiChat } from './YavelAiChat';
