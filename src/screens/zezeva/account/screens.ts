export * from './files/fileScreens';
export * from './limited/limitedScreens';
export * from './placeholders/placeholderScreens';
export * from './welfare/welfareScreens';
