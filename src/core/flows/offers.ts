import { reportThrown } from "#engine";
import type { Shortage } from "../feature.ts";
import { offersFor } from "../plugins.ts";

/** Makes the offers for a shortage until one is not declined, or none is left. Settles with whether there was any. */
export async function showOffer(of: Shortage): Promise<boolean> {
  let hasDeclined = false;
  for (const offer of offersFor(of)) {
    try {
      const ending = offer.show(hasDeclined);
      if (!ending) continue;
      if (!(await ending)) return true;
      hasDeclined = true;
    } catch (error) {
      // A faulty offer is passed over.
      reportThrown(error);
    }
  }
  return hasDeclined;
}
