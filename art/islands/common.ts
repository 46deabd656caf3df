import { bench, toilet } from "./facilities.ts";

/** Islands 1 to 5 share the toilet, islands 2 to 6 the bench. */
export const toilets = toilet("#fff7e3", "#4fb4d8");
export const benches = bench("#b5713a", "potted-plant");
