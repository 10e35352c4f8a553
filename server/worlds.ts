import { statSync } from 'node:fs';
import type { IncomingMessage } from 'node:http';
import path from 'node:path';
import { compileFunction } from 'node:vm';
import type { Mode } from './modes';

/** Modules that hold records, or use them. */
const folders = ['world', 'handlers', 'chat'].map((name) => path.join(__dirname, name) + path.sep);
const holdsRecords = (file: string): boolean => folders.some((folder) => file.startsWith(folder));

type Evaluate = (exports: unknown, require: unknown, module: NodeModule, file: string, folder: string) => void;

/** Tests make many worlds, and compiling their modules takes longer than evaluating them: each stays compiled until its file changes. */
const compiled = new Map<string, { changed: number; evaluate: Evaluate }>();

function keepCompiled(extensions: NodeJS.Require['extensions']): void {
  const load = extensions['.ts']!;
  extensions['.ts'] = (loaded, file) => {
    if (!holdsRecords(file)) return load(loaded, file);
    const changed = statSync(file).mtimeMs;
    const evaluate = (): void =>
      compiled.get(file)!.evaluate(loaded.exports, loaded.require.bind(loaded), loaded, file, path.dirname(file));
    if (compiled.get(file)?.changed === changed) return evaluate();
    // The last step of loading gets plain JavaScript.
    const compile = (code: string): void => {
      const parameters = ['exports', 'require', 'module', '__filename', '__dirname'];
      compiled.set(file, { changed, evaluate: compileFunction(code, parameters, { filename: file }) as Evaluate });
      evaluate();
    };
    load(Object.assign(loaded, { _compile: compile }), file);
  };
}

// Jest loads modules in its own way.
if (require.extensions?.['.ts']) keepCompiled(require.extensions);

/**
 * Records are plain lists in modules, and change in place. A module that is evaluated anew holds the first ones again: that
 * makes a new world.
 */
function evaluateWorld() {
  for (const file of Object.keys(require.cache)) if (holdsRecords(file)) delete require.cache[file];
  // Node lists here what this module has loaded, and would keep the old worlds alive.
  module.children.length = 0;
  return require('./handlers/index') as typeof import('./handlers/index');
}

/** A call that did not go as it should, for tests to look at. */
export interface Fault {
  method: string;
  reason: 'unknown' | 'refused' | 'broken';
  text: string;
}

const createWorld = () => ({ ...evaluateWorld(), mode: { mode: 'ordinary' } as Mode, faults: [] as Fault[] });

export type World = ReturnType<typeof createWorld>;

const worlds = new Map<string, World>();

const nameOf = (request?: IncomingMessage): string => /(?:^|;\s*)world=([^;]*)/.exec(request?.headers.cookie ?? '')?.[1] ?? '';

/** Whoever names a world in the cookie "world" has it to themselves, so that tests can run side by side. All others share one. */
export function worldOf(request?: IncomingMessage): World {
  const name = nameOf(request);
  const world = worlds.get(name) ?? createWorld();
  worlds.set(name, world);
  return world;
}

/** The next request finds everything as it was at first. */
export const resetWorld = (request: IncomingMessage): void => void worlds.delete(nameOf(request));
