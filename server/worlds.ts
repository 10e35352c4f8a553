import { statSync } from 'node:fs';
import type { IncomingMessage } from 'node:http';
import path from 'node:path';
import { compileFunction } from 'node:vm';
import type { Mode } from './modes';

/** The folders with modules that hold or use records. */
const folders = ['world', 'handlers', 'chat'].map((name) => path.join(__dirname, name) + path.sep);
const holdsRecords = (file: string): boolean => folders.some((folder) => file.startsWith(folder));

type Evaluate = (exports: unknown, require: unknown, module: NodeModule, file: string, folder: string) => void;

/** The compiled modules, each kept until its file changes. Tests make many worlds, and compiling takes longer than evaluating. */
const compiled = new Map<string, { changed: number; evaluate: Evaluate }>();

function keepCompiled(extensions: NodeJS.Require['extensions']): void {
  const load = extensions['.ts']!;
  extensions['.ts'] = (loaded, file) => {
    if (!holdsRecords(file)) return load(loaded, file);
    const changed = statSync(file).mtimeMs;
    const evaluate = (): void =>
      compiled.get(file)!.evaluate(loaded.exports, loaded.require.bind(loaded), loaded, file, path.dirname(file));
    if (compiled.get(file)?.changed === changed) return evaluate();
    // Node calls this with the plain JavaScript at the end of loading.
    const compile = (code: string): void => {
      const parameters = ['exports', 'require', 'module', '__filename', '__dirname'];
      compiled.set(file, { changed, evaluate: compileFunction(code, parameters, { filename: file }) as Evaluate });
      evaluate();
    };
    load(Object.assign(loaded, { _compile: compile }), file);
  };
}

// This is undefined in Jest, which loads modules in its own way.
if (require.extensions?.['.ts']) keepCompiled(require.extensions);

/**
 * Evaluates all modules with records again, which makes a new world: records are plain lists in modules, and change in place. A new
 * evaluation brings back the first ones.
 */
function evaluateWorld() {
  for (const file of Object.keys(require.cache)) if (holdsRecords(file)) delete require.cache[file];
  // Node keeps the loaded modules in this list, and with them the old worlds.
  module.children.length = 0;
  return require('./handlers/index') as typeof import('./handlers/index');
}

/** A failed call, which tests can look at. */
export interface Fault {
  method: string;
  reason: 'unknown' | 'refused' | 'broken';
  text: string;
}

const createWorld = () => ({ ...evaluateWorld(), mode: { mode: 'ordinary' } as Mode, faults: [] as Fault[] });

export type World = ReturnType<typeof createWorld>;

const worlds = new Map<string, World>();

const nameOf = (request?: IncomingMessage): string => /(?:^|;\s*)world=([^;]*)/.exec(request?.headers.cookie ?? '')?.[1] ?? '';

/** The world of a request. Tests name one of their own in the cookie "world", so that they can run side by side. All others share one. */
export function worldOf(request?: IncomingMessage): World {
  const name = nameOf(request);
  const world = worlds.get(name) ?? createWorld();
  worlds.set(name, world);
  return world;
}

/** Forgets the world, so that the next request finds the first records again. */
export const resetWorld = (request: IncomingMessage): void => void worlds.delete(nameOf(request));
