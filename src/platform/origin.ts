/** The settings only have paths of the stand-in platform. Phones and simulators reach it at this address of the developer's machine. */
export const origin = 'http://127.0.0.1:8081';
