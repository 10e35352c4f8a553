export { default as VodidiMenuList } from './VodidiMenuList';
export { default as VodidiMessage } from './VodidiMessage';
export { default as VodidiUserIndex } from './VodidiUserIndex';
export { default as VodidiCommercialHome } from './VodidiCommercialHome';
export { default as VodidiCommercialUserIndex } from './VodidiCommercialUserIndex';
export { default as VodidiUserLog } from './VodidiUserLog';
export { default as PushSimulator } from './PushSimulator';
export { default as YavelMainTab } from './YavelMainTab';
export { default as Zezeva2Home } from './Zezeva2Home';
export { default as Zezeva2UserIndex } from './Zezeva2UserIndex';
export { default as LesHome } from './LesHome';
export { default as LesMenuList } from './LesMenuList';
export { default as LesUserIndex } from './LesUserIndex';
export { default as GroupMenu } from './GroupMenu';
// Logistics and group management know nothing else of their users.
export { default as GroupUserIndex } from './LesUserIndex';
