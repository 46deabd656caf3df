import { logo } from "../../draw/logo.ts";

/** Each language's logo is a file of its own: it shows before anything else, and nobody needs both. */
export default { "image/start/logo_zh": logo("海岛小镇") };
