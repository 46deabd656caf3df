/*
 * Writes the one text file that carries the licence notices. `makeLicences` reads the icons'
 * details and each font's own licence from the installed packages, and joins them under headings.
 * The icon package's details hold only a title and an author, so the MIT text stands here in full.
 */
import { readFile } from "node:fs/promises";
import { join } from "node:path";
import { folders } from "../settings.ts";
import { writeWhole } from "./files.ts";

/**
 * Folder names of the font packages, also printed as the headings. Each must be installed, or
 * reading its licence fails and no file is written.
 */
const fonts = ["fredoka", "chiron-goround-tc", "noto-sans-sc", "noto-sans-tc"];

const mit = `Permission is hereby granted, free of charge, to any person obtaining a copy of this software and associated
documentation files (the "Software"), to deal in the Software without restriction, including without limitation the
rights to use, copy, modify, merge, publish, distribute, sublicense, and/or sell copies of the Software, and to permit
persons to whom the Software is furnished to do so, subject to the following conditions:

The above copyright notice and this permission notice shall be included in all copies or substantial portions of the
Software.

THE SOFTWARE IS PROVIDED "AS IS", WITHOUT WARRANTY OF ANY KIND, EXPRESS OR IMPLIED, INCLUDING BUT NOT LIMITED TO THE
WARRANTIES OF MERCHANTABILITY, FITNESS FOR A PARTICULAR PURPOSE AND NONINFRINGEMENT. IN NO EVENT SHALL THE AUTHORS OR
COPYRIGHT HOLDERS BE LIABLE FOR ANY CLAIM, DAMAGES OR OTHER LIABILITY, WHETHER IN AN ACTION OF CONTRACT, TORT OR
OTHERWISE, ARISING FROM, OUT OF OR IN CONNECTION WITH THE SOFTWARE OR THE USE OR OTHER DEALINGS IN THE SOFTWARE.`;

interface SetInfo {
  name: string;
  author: { name: string; url: string };
  license: { title: string };
}

async function iconNotice(): Promise<string> {
  const file = join(folders.modules, "@iconify-json/fluent-emoji/info.json");
  const { name, author, license }: SetInfo = JSON.parse(await readFile(file, "utf8"));
  // Stops the build rather than print the MIT text under a licence that has another title.
  if (license.title !== "MIT") throw new Error(`The icons' licence is now "${license.title}": put its text here`);
  return `Icons: ${name} (${author.url})\n\nMIT License\n\nCopyright (c) ${author.name}\n\n${mit}`;
}

/** The notices that must travel with the icons and fonts. */
export async function makeLicences(): Promise<void> {
  const fontNotice = async (name: string) => {
    const text = await readFile(join(folders.modules, "@expo-google-fonts", name, "LICENSE_FONT"), "utf8");
    return `Font: ${name} (cut down to the signs in use)\n\n${text.trim()}`;
  };
  // `Promise.all` keeps the order of its list, so the icons come first and the fonts follow as
  // listed, whichever file is read first.
  const notices = await Promise.all([iconNotice(), ...fonts.map(fontNotice)]);
  await writeWhole(join(folders.assets, "licences.txt"), `${notices.join(`\n\n${"=".repeat(80)}\n\n`)}\n`);
}
