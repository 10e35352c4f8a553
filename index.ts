import { registerRootComponent } from 'expo';
import { RootApp } from './src/frame/RootApp';

registerRootComponent(RootApp);
