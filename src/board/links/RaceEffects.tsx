/*
 * Plays the race's opening and the flight of its stars when events ask for them. Both shows take a
 * hold on the running roll and give it back at their end, so that the roll finishes only
 * afterwards. The events are heard only while the component is enabled.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { Caption, colours } from "#core/kit/index.ts";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { services } from "#core/plugins.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { LayerType } from "#core/view/layers.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Component, Node, Skeleton } from "#engine";
import { diceRoll } from "../diceRoll.ts";
import { isBoardUncovered, whenBoardIsFree } from "./whenBoardIsFree.ts";

const guide = GuideEventType.GuideDay3Event;

/** In seconds; the wait for other views and the animation take less. */
const longestOpening = 4;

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
   * These are unbound methods, so the component is passed along with the table on subscribing, and
   * the same pair is used to unsubscribe.
   */
  private handlers = { [EventConst.DiceDay3Action]: this.openRace, [EventConst.Day3SingleReward]: this.flyStars };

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

  private openRace() {
    // Taken before the delay below, so that the roll cannot finish between the event and the
    // animation.
    const over = diceRoll.hold();
    const isGuided = services.getGuideStep?.(guide) === 0;
    if (isGuided) EventCenter.dispatchEvent(EventConst.DiceStopAutoRoll);
    // Touches are covered only on the guided run, when the guide stands at step 0; otherwise
    // `uncover` stays undefined.
    const uncover = isGuided ? coverTouches(this, longestOpening) : undefined;
    const onEnd = () => {
      this.opening.node.active = false;
      // The rest of the roll may open an offer, which the player must be able to close.
      uncover?.();
      over();
      // This must follow `over`: the guide waits until the roll is at rest, which the hold would
      // put off. The checks begin a second later.
      if (isGuided) this.scheduleOnce(() => whenBoardIsFree(this, () => services.showGuide?.(guide, 0)), 1);
    };
    const play = () => {
      this.opening.node.active = true;
      this.opening.play("day3Open", { onEnd });
      SoundManager._ins.playEffect(SoundType.day3_open);
    };
    // Views that still cover the board get one second to go; after it the animation plays whether
    // or not they have closed.
    this.scheduleOnce(play, isBoardUncovered() ? 0 : 1);
  }

  private flyStars() {
    const board = ComponentManager._ins.NewDiceView;
    const target = board?.gate("btnDay3Item");
    // Without a board or an attached button the stars have no target. Returning before the hold is
    // taken leaves nothing to release.
    if (!board || !target?.parent) return;
    const over = diceRoll.hold();
    const closeCall = () => {
      // The board may be gone by the time the view closes. While the race's guide is unfinished
      // the camera also stays where it is.
      if (board.node.isValid && (services.isGuideEnd?.(guide) ?? true)) board.lookAtFigure(0.3);
      over();
    };
    const data = { target, closeMask: true };
    // Closing and failing both release the hold; if one of them did not, the roll would stay held.
    UIView._ins.showView(ViewType.Day3FlyAction, LayerType.topLayer, { data, closeCall, failCall: over });
  }
}
