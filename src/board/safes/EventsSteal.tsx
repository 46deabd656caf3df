/*
 * Supplies the plan of the splash that leads into StealView: its animation, title, sound and
 * layer, and the vault and key pictures that StealView draws.
 */
import { SoundType } from "#core/sound/SoundType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { LayerType } from "#core/view/layers.ts";
import { Splash, type SplashPlan } from "../Splash.tsx";

export class EventsSteal extends Splash {
  protected get plan(): SplashPlan {
    return {
      animation: "event_steal",
      title: "ui_dice56",
      sound: SoundType.steal_ht,
      opens: ViewType.StealView,
      layer: LayerType.topLayer,
      pictures: ["image/steal/vault", "image/steal/steal_key1"],
    };
  }
}
