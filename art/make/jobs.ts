/** What the workers can do. Arguments and results are copied from one process to another. */
import { type Clip, makeClip, type Recipes } from "../sounds/make/clip.ts";

export { paintSheet } from "./atlas.ts";
export { cutsOf } from "./cuts.ts";
export { cutFont } from "./fonts.ts";
export { render } from "./render.ts";

/** The sound `name` of a file in art/sounds/recipes. */
export async function makeSound({ file, name }: { file: string; name: string }): Promise<Clip> {
  const { sounds }: { sounds: Recipes } = await import(`../sounds/recipes/${file}`);
  return makeClip(name, sounds[name]!);
}
