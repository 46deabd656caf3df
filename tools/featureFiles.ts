import type { Plugin } from "vite";

const name = "\0views:";

/**
 * The game loads each view by its own file. In a build that would make hundreds of tiny ones, so here all views of a
 * folder become one: the first that is opened brings the others along.
 */
export function featureFiles(): Plugin {
  const folders = new Map<string, string[]>();
  return {
    name: "feature-files",
    apply: "build",
    enforce: "post",
    transform(code, id) {
      if (!id.endsWith("/src/app/game.ts")) return null;
      const loaders = code.replace(/import\("\.\.\/(\w+)\/([^"]+\.tsx)"\)/g, (_, folder: string, file: string) => {
        folders.set(folder, [...(folders.get(folder) ?? []), file]);
        return `${folder}File(${JSON.stringify(file)})`;
      });
      const opened = Array.from(folders.keys(), (folder) => {
        return `const ${folder}File = (file) => import("${name.slice(1)}${folder}").then(({ files }) => files[file]);`;
      });
      return `${loaders}\n${opened.join("\n")}`;
    },
    resolveId: (id) => (`\0${id}`.startsWith(name) ? `\0${id}` : null),
    load(id) {
      if (!id.startsWith(name)) return null;
      const folder = id.slice(name.length);
      const files = folders.get(folder) ?? [];
      const imports = files.map((file, index) => `import * as _${index} from "/src/${folder}/${file}";`);
      const entries = files.map((file, index) => `${JSON.stringify(file)}: _${index}`);
      return `${imports.join("\n")}\nexport const files = { ${entries.join(", ")} };`;
    },
  };
}
