export { default as VodidiMenuList } from './VodidiMenuList';
export { default as VodidiMessage } from './VodidiMessage';
export { default as VodidiUserIndex } from './VodidiUserIndex';
export { default as VodidiCommercialHome } from './VodidiCommercialHome';
export { default as VodidiCommercialUserIndex } from './VodidiCommercialUserIndex';
export { default as VodidiUserLog } from './VodidiUserLog';
export { default as PushSimulator } from './PushSimulator';
export { default as YavelMainTab } from './YavelMainTab';
