/*
 * Joins the pictures of cells and controls; for a shared key the controls win.
 */
import { cells } from "../../board/cells.ts";
import { controls } from "../../board/controls.ts";

export default { ...cells, ...controls };
