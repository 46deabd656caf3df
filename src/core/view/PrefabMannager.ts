import { Resource } from "./Resource.ts";

/** Loads the files of views before they are needed, so that their first opening waits for nothing. */
export const PrefabMannager = {
  /** `progress` gets the count of loaded files; one that fails counts as done, and is tried again when it is opened. */
  async preload(paths: string[], progress?: (done: number, total: number) => void) {
    let done = 0;
    const load = async (path: string) => {
      await Resource.loadPrefab(path).catch(() => {});
      progress?.(++done, paths.length);
    };
    await Promise.all(paths.map(load));
  },
};
