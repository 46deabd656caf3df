/*
 * Announces the trader with his own animation, title and sound, then opens his view.
 */
import { SoundType } from "#core/sound/SoundType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { Splash, type SplashPlan } from "../Splash.tsx";

export class EventsBusiness extends Splash {
  protected get plan(): SplashPlan {
    return {
      animation: "event_business",
      title: "ui_business1",
      sound: SoundType.business,
      opens: ViewType.BusinessView,
    };
  }

  /**
   * Closes instead of hiding, so this splash is not kept for another landing.
   */
  protected override leave() {
    this.close();
  }
}
