/** Builds only the sounds, quicker than the build of all art does. */
import { makeSounds } from "../make/sounds.ts";

console.log(await makeSounds());
