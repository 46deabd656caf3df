/*
 * Plays the attack event's splash animation and names `AttackView` as the view it opens.
 */
import { ViewType } from "#core/tables/ViewType.ts";
import { Splash, type SplashPlan } from "../../Splash.tsx";

export class EventsAttack extends Splash {
  protected get plan(): SplashPlan {
    return { animation: "event_attack", title: "attack_event_title", opens: ViewType.AttackView };
  }
}
