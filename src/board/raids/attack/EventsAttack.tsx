import { ViewType } from "#core/tables/ViewType.ts";
import { Splash } from "../../Splash.tsx";

export class EventsAttack extends Splash {
  protected get plan() {
    return { animation: "event_attack", title: "attack_event_title", opens: ViewType.AttackView };
  }
}
