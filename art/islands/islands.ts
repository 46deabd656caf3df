/*
 * Gathers the six islands in one typed list, so that callers can treat them all alike.
 */
import type { Island } from "./island.ts";
import { island1 } from "./island1.ts";
import { island2 } from "./island2.ts";
import { island3 } from "./island3.ts";
import { island4 } from "./island4.ts";
import { island5 } from "./island5.ts";
import { island6 } from "./island6.ts";

export const islands: Island[] = [island1, island2, island3, island4, island5, island6];
