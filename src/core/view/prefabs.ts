import { type Component, reportThrown, track } from "#engine";

export type ViewClass = new () => Component;
type File = () => Promise<Record<string, unknown>>;

const files = new Map<string, File>();
const loaded = new WeakMap<File, ViewClass>();

/**
 * Registers the files of views, rows and cells: a class `ComAlert` lives in a file `ComAlert.tsx`, wherever
 * that is, and is loaded when it is first needed.
 */
export function addPrefabFiles(found: Record<string, File>) {
  for (const [path, load] of Object.entries(found))
    files.set(path.slice(path.lastIndexOf("/") + 1, -".tsx".length), load);
}

const nameOf = (path: string) => path.slice(path.lastIndexOf("/") + 1);

/** The class that a path such as "common/ComAlert" names. */
export async function loadPrefab(path: string): Promise<ViewClass> {
  const name = nameOf(path);
  const file = files.get(name);
  if (!file) {
    const error = new Error(`No file is named ${name}.tsx`);
    // Who loads it takes any failure for a lost connection, and leaves the place empty.
    reportThrown(error);
    throw error;
  }
  // Even for a loaded module, `import()` takes a task of its own, and the browser may draw a frame before it.
  const known = loaded.get(file);
  if (known) return track(Promise.resolve(known));
  const found = (await track(file()))[name];
  if (typeof found !== "function") throw new Error(`${name}.tsx exports no ${name}`);
  loaded.set(file, found as ViewClass);
  return found as ViewClass;
}

/** The class if it has been loaded before. */
export function loadedPrefab(path: string): ViewClass | undefined {
  const file = files.get(nameOf(path));
  return file && loaded.get(file);
}
