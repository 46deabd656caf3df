/*
 * Turns the events of a roll into effects on the scene, with a promise for callers that wait for
 * an effect to end. The event type picks the effect, and the bomb events share `fire`. Events that
 * use up an item take it from the walker's cell, so the walker has to have arrived by then.
 */
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { tween } from "#engine";
import { places } from "../places.ts";
import type { GuildOctopusRecord, OctopusRunEvent } from "../wire.ts";
import { OctopusRunEventType as Event } from "../wireKinds.ts";
import { cannonPoint } from "./BossCannon.tsx";
import type { BossScene } from "./BossScene.tsx";

const flightSeconds = 0.6;

/** Plays one event of a roll. `before` is the record as it was before the roll. */
export async function playEvent(scene: BossScene, event: OctopusRunEvent, before: GuildOctopusRecord) {
  const { monster, cannon, controls, effects } = scene;
  const { bet = 1, damage } = event.extra;
  // There may be no item here; its flight is then skipped, but a shot still goes off.
  const item = scene.ring.itemOn(scene.walker.cell);

  switch (event.eventType) {
    case Event.Bomb:
    case Event.FireBegin:
    case Event.TimeBegin:
      cannon.reload(bet);
      await item?.removeItem(effects, cannonPoint);
      return fire(scene, event);
    case Event.BaseBomb:
      return fire(scene, event);
    case Event.FireRun:
      monster.showDamage(places.burn, damage);
      // Changes nothing on the layer and serves only as a pause of 0.3 seconds.
      return tween(effects).delay(0.3).played();
    case Event.TimeRun:
      return monster.tickTimeMark();
    case Event.TimeEnd: {
      // The hit is started but not awaited yet, so the time mark is updated while it plays.
      const hit = monster.hit(event.eventType, places.timeMark, damage);
      monster.showTimeMark();
      return hit;
    }
    case Event.Upgrade:
      // The event lasts until the player closes the view, which is given the record from before
      // the roll.
      return openView(ViewType.GuildOctopusUpgradeView, { ...before, eventData: event }).closed;
    case Event.AddHurt:
    case Event.AddFirePower:
      // `removeMoveItem` expects a point of the screen, unlike `removeItem`, which takes one of
      // the layer.
      return item?.removeMoveItem(effects, effects.toWorld(cannonPoint), flightSeconds);
    case Event.AddSpirit:
      return item?.removeMoveItem(effects, controls.energyPlace, flightSeconds);
  }
}

async function fire({ cannon, monster }: BossScene, { eventType, extra }: OctopusRunEvent) {
  const point = await cannon.fire(eventType, extra.bet ?? 1);
  // The shot has to land first, as it yields the point of the hit. The mark or the fire then
  // appears during the hit, which is awaited last.
  const hit = monster.hit(eventType, point, extra.damage);
  if (eventType === Event.TimeBegin) monster.plantTimeMark();
  if (eventType === Event.FireBegin) monster.ignite(point);
  await hit;
}
