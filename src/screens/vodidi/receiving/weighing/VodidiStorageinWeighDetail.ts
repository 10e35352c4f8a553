export { InboundWeighingPage as default } from './InboundWeighingPage';
