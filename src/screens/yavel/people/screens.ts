export { default as YavelContacts } from './YavelContacts';
export { default as YavelContactAdd } from './YavelContactAdd';
export { default as YavelContactNewList } from './YavelContactNewList';
export { default as YavelContactUserInfo } from './YavelContactUserInfo';
export { default as YavelContactSelect } from './YavelContactSelect';
export { default as YavelGroupSetting } from './YavelGroupSetting';
export { default as YavelVideoNumber } from './YavelVideoNumber';
