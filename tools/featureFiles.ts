import { basename } from "node:path";
import type { Plugin } from "vite";
import { mainScreenViews } from "../src/app/mainScreenViews.ts";

const name = "\0views:";

/**
 * The game loads each view by its own file. In a build that would make hundreds of tiny ones, so here all views of a
 * folder become one: the first that is opened brings the others along. Those of the main screen have their own.
 */
export function featureFiles(): Plugin {
  const bundles = new Map<string, string[]>();
  return {
    name: "feature-files",
    apply: "build",
    enforce: "post",
    transform(code, id) {
      if (!id.endsWith("/src/app/game.ts")) return null;
      const loaders = code.replace(/import\("\.\.\/(\w+)\/([^"]+\.tsx)"\)/g, (_, folder: string, file: string) => {
        const bundle = mainScreenViews.includes(basename(file, ".tsx")) ? "mainScreen" : folder;
        const files = bundles.get(bundle) ?? [];
        bundles.set(bundle, [...files, `${folder}/${file}`]);
        return `${bundle}File(${files.length})`;
      });
      // Vite may one day print its imports differently; then each view would be a file of its own.
      if (!bundles.size) throw new Error("No view was found among the imports of src/app/game.ts");
      const opened = Array.from(bundles.keys(), (bundle) => {
        return `const ${bundle}File = (at) => import("${name.slice(1)}${bundle}").then(({ files }) => files[at]);`;
      });
      return `${loaders}\n${opened.join("\n")}`;
    },
    resolveId: (id) => (`\0${id}`.startsWith(name) ? `\0${id}` : null),
    load(id) {
      if (!id.startsWith(name)) return null;
      const files = bundles.get(id.slice(name.length)) ?? [];
      const imports = files.map((file, index) => `import * as _${index} from "/src/${file}";`);
      const entries = files.map((_, index) => `_${index}`);
      return `${imports.join("\n")}\nexport const files = [${entries.join(", ")}];`;
    },
  };
}
