/*
 * Plays the two race effects that can come at the end of a roll, each started by its own event
 * while the component is enabled. Both handlers give their promise to `diceRoll.waitUntil`, so the
 * roll knows how long the effect lasts. The opening plays on a skeleton that is kept hidden in
 * between, and may lead on to the guide. The star flight needs the dice view and its race button,
 * and ends at once without them.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { Caption, colours } from "#core/kit/index.ts";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { services } from "#core/plugins.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { LayerType } from "#core/view/layers.ts";
import { openView } from "#core/view/openView.ts";
import { Component, Node, Skeleton } from "#engine";
import { diceRoll } from "../model/DiceRoll.ts";
import { isBoardUncovered, whenBoardIsFree } from "../model/whenBoardIsFree.ts";

const guide = GuideEventType.GuideDay3Event;

/** What the end of a roll shows of the three-day race: its opening, and the stars that fly to its button. */
export class RaceEffects extends Component {
  private opening!: Skeleton;

  override render() {
    return (
      <Node>
        <Skeleton
          name="Day3OpenActionNode"
          ref={(made) => (this.opening = made)}
          src="spine/dice/raceOpening"
          active={false}
        />
      </Node>
    );
  }

  /**
   * One object serves both `onEvents` and `offEvents`, so exactly what was registered is removed
   * again.
   */
  private handlers = {
    [EventConst.DiceDay3Action]: () => diceRoll.waitUntil(this.openRace()),
    [EventConst.Day3SingleReward]: () => diceRoll.waitUntil(this.flyStars()),
  };

  override onLoad() {
    this.opening
      .point("title")
      .add(<Caption text="ui_dice48" fontSize={84} outlineColor={colours.orangeEdge} outlineWidth={10} />);
  }

  override onEnable() {
    EventCenter.onEvents(this.handlers, this);
  }

  override onDisable() {
    EventCenter.offEvents(this.handlers, this);
  }

  private async openRace() {
    Global.day3Open = false;
    const isGuided = services.getGuideStep?.(guide) === 0;
    if (isGuided) EventCenter.dispatchEvent(EventConst.DiceStopAutoRoll);
    // Only a guided opening covers the touches; otherwise there is nothing to undo and
    // `uncover?.()` does nothing.
    const uncover = isGuided ? coverTouches(this) : null;
    try {
      // This waits one second at most once: the opening then plays even if the board is still
      // covered.
      if (!isBoardUncovered()) await this.after(1);
      this.opening.node.active = true;
      SoundManager._ins.playEffect(SoundType.day3_open);
      await this.opening.played("day3Open");
    } finally {
      this.opening.node.active = false;
      // The rest of the roll may open an offer, which the player must be able to close.
      uncover?.();
    }
    if (isGuided) this.scheduleOnce(this.explainRace, 1);
  }

  /**
   * An arrow field keeps its `this` when `scheduleOnce` calls it.
   */
  private explainRace = async () => {
    await whenBoardIsFree(this);
    services.showGuide?.(guide, 0);
  };

  private async flyStars() {
    Global.day3GetStar = false;
    const board = ComponentManager._ins.NewDiceView;
    const target = board?.gate("btnDay3Item");
    if (!board || !target?.parent) return;
    const data = { target, closeMask: true };
    await this.until(openView(ViewType.Day3FlyAction, data, { layer: LayerType.topLayer }).closed);
    // Without an `isGuideEnd` service the guide counts as finished, and the board looks at the
    // figure.
    if (services.isGuideEnd?.(guide) ?? true) board.lookAtFigure(0.3);
  }
}
