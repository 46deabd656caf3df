import { host } from "#engine";
import { errorLogNew } from "../utils/logs.ts";
import { loadPrefab, type ViewClass } from "../view/prefabs.ts";

/**
 * Loads by path what views need besides their pictures: those load with `<Sprite src="…">` and leave the memory some time
 * after their last sprite has gone.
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
