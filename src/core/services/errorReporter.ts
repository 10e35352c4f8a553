import { Platform } from 'react-native';
import { config } from '@/core/config/config';
import { warn } from '@/core/unit/warn';

export interface ErrorReport {
  type: string;
  name: string;
  message: string;
  stack?: string;
}

type Handler = (error: Error, isFatal?: boolean) => void;

interface Guard {
  getGlobalHandler(): Handler;
  setGlobalHandler(handler: Handler): void;
}

/**
 * React Native's handler of errors that nobody caught. It is not used in browsers: there it would also report each script that is needed
 * for the first time, since a script is tried before it is fetched.
 */
const ErrorUtils = Platform.OS === 'web' ? undefined : (globalThis as { ErrorUtils?: Guard }).ErrorUtils;

function send(report: ErrorReport): void {
  warn(['errorReporter', report]);
  const { errorReport } = config.urls;
  if (!errorReport) return;
  const body = JSON.stringify({ ...report, bundleVersion: config.bundleVersion, environment: config.environment });
  fetch(errorReport, { method: 'POST', headers: { 'content-type': 'application/json' }, body }).catch(() => undefined);
}

function watchUncaught(): void {
  const next = ErrorUtils?.getGlobalHandler();
  ErrorUtils?.setGlobalHandler((error, isFatal) => {
    send({ type: '运行', name: error.name, message: error.message, stack: error.stack });
    next?.(error, isFatal);
  });
}

/** Tells the developers of failures that the user cannot do anything about. */
export const errorReporter = {
  /** Sends one report. The call without a report, at the start, makes it report all errors that nobody catches. */
  dingding: (report?: ErrorReport): void => (report ? send(report) : watchUncaught()),
};
