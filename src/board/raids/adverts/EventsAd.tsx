/*
 * Plays the advert event's splash animation and names `AdView` as the view it opens.
 */
import { ViewType } from "#core/tables/ViewType.ts";
import { Splash, type SplashPlan } from "../../Splash.tsx";

export class EventsAd extends Splash {
  protected get plan(): SplashPlan {
    return { animation: "event_ad", title: "ui_dice55", opens: ViewType.AdView };
  }
}
