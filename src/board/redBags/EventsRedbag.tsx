/*
 * Supplies the splash with its red bag animation, title and sound, and names RedbagNewView as what
 * it opens.
 */
import { SoundType } from "#core/sound/SoundType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { Splash, type SplashPlan } from "../Splash.tsx";

export class EventsRedbag extends Splash {
  protected get plan(): SplashPlan {
    return { animation: "event_redbag", title: "ui_dice57", sound: SoundType.redbag_ht, opens: ViewType.RedbagNewView };
  }
}
