export { default as YavelMicroClass } from './YavelMicroClass';
export { default as YavelMoments } from './YavelMoments';
