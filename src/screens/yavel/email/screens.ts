export { default as YavelEmailList } from './YavelEmailList';
export { default as YavelEmailEdit } from './YavelEmailEdit';
export { default as YavelEmailDetail } from './YavelEmailDetail';
export { default as YavelEmailAdd } from './YavelEmailAdd';
