import { ViewType } from "#core/tables/ViewType.ts";
import { LayerType } from "#core/view/layers.ts";
import { UIView } from "#core/view/UIView.tsx";
import { tween, type Vec2 } from "#engine";
import { places } from "../places.ts";
import type { GuildOctopusRecord, OctopusRunEvent } from "../wire.ts";
import { OctopusRunEventType as Event } from "../wireKinds.ts";
import { cannonPoint } from "./BossCannon.tsx";
import type { BossScene } from "./BossScene.tsx";

const flightSeconds = 0.6;

/** Plays one event of a roll. `before` is the record as it was before the roll. */
export function playEvent(scene: BossScene, event: OctopusRunEvent, before: GuildOctopusRecord, done: () => void) {
  const { monster, cannon, controls, effects } = scene;
  const { bet = 1, damage } = event.extra;
  const item = scene.ring.itemOn(scene.walker.cell);
  const collect = (target: Vec2) => (item ? item.removeMoveItem(effects, target, flightSeconds, done) : done());
  const shoot = () => fire(scene, event, done);

  switch (event.eventType) {
    case Event.Bomb:
    case Event.FireBegin:
    case Event.TimeBegin:
      cannon.reload(bet);
      return item ? item.removeItem(effects, cannonPoint, shoot) : shoot();
    case Event.BaseBomb:
      return shoot();
    case Event.FireRun:
      monster.showDamage(places.burn, damage);
      return void tween(effects).delay(0.3).call(done).start();
    case Event.TimeRun:
      return monster.tickTimeMark(done);
    case Event.TimeEnd:
      monster.hit(event.eventType, places.timeMark, damage, done);
      return monster.showTimeMark();
    case Event.Upgrade: {
      const goOn = () => scene.isValid && done();
      return UIView._ins.showView(ViewType.GuildOctopusUpgradeView, LayerType.uiLayer, {
        data: { ...before, eventData: event },
        ...{ closeCall: goOn, failCall: goOn, afterClosing: true },
      });
    }
    case Event.AddHurt:
    case Event.AddFirePower:
      return collect(effects.toWorld(cannonPoint));
    case Event.AddSpirit:
      return collect(controls.energyPlace);
    default:
      return done();
  }
}

function fire({ cannon, monster }: BossScene, { eventType, extra }: OctopusRunEvent, done: () => void) {
  cannon.fire(eventType, extra.bet ?? 1, (point) => {
    monster.hit(eventType, point, extra.damage, done);
    if (eventType === Event.TimeBegin) monster.plantTimeMark();
    if (eventType === Event.FireBegin) monster.ignite(point);
  });
}
