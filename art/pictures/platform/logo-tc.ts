/*
 * Draws the start logo with the name in traditional Chinese characters.
 */
import { logo } from "../../draw/logo.ts";

export default { "image/start/logo_tc": logo("海島小鎮") };
