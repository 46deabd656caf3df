import { host } from "#engine";
import { errorLogNew } from "../net/logs.ts";
import { loadPrefab, type ViewClass } from "./prefabs.ts";

/**
 * Loads views' assets by path. Pictures are not loaded here: `<Sprite src="…">` loads them, and they are freed some
 * time after their last use.
 */
export const Resource = {
  /** The class of a view, a row or a cell. A failure is reported. */
  async loadPrefab(path: string): Promise<ViewClass> {
    try {
      return await loadPrefab(path);
    } catch (error) {
      console.warn("加载prefab失败", path, error);
      errorLogNew({ url: path, msg: String(error), type: "加载错误" });
      throw error;
    }
  },

  loadJson: (path: string) => host.loadJson(path),
};
