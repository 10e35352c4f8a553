/** Settings name the stand-in platform by paths. A phone or simulator reaches it at this address of the developer's machine. */
export const origin = 'http://127.0.0.1:8081';
