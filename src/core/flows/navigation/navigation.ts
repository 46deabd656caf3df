import { guard } from "#engine";
import type { Trip } from "../../feature.ts";
import { findWay } from "../../plugins.ts";

/** Navigates by a code: `gotoAimNew("build2_5", { done })`. An unknown code does nothing. */
export function gotoAimNew(code?: string | null, trip: Omit<Trip, "parts"> = {}) {
  const way = findWay(code ?? "");
  if (way) guard(() => way.go({ ...trip, parts: way.parts }));
}
