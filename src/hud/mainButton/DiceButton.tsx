/*
 * Draws the button in one of two states, locked or open, by comparing the player's prestige with
 * the threshold for leaving the town. Follow runs the refresh on two events, and it sets the lock,
 * the icon, the number and the time together. A tap makes the comparison again and either tells
 * the player about the prestige or goes to the dice board.
 */
import { tellPrestige } from "#core/flows/navigation/ways.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { Caption, colours, Fit, Follow, TimeCaption, type TimeLabel } from "#core/kit/index.ts";
import { Const } from "#core/state/Const.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { endFinger } from "#core/view/hands.ts";
import { Button, Component, type Label, Node, Sprite, use } from "#engine";

const events = [EventConst.RefreshEnergy, EventConst.RefreshExploreBtn];

/** The prestige at which the player may first leave the town. */
const needed = () => LoginData.mainSystemUnlock.goOut ?? 0;
/**
 * The threshold itself is enough: with 20 needed, 19 is locked and 20 is open. A missing threshold
 * counts as 0.
 */
const isBoardLocked = () => LoginData.prestige < needed();

/** The button to the dice board, with the energy and the time to the next one. */
export class DiceButton extends Component {
  private dice!: Node;
  private lock!: Node;
  private icon!: Sprite;
  private count!: Label;
  private left!: TimeLabel;

  override render() {
    const follow = use(Follow, { events, run: () => this.refresh() });
    return (
      <Node size={[224, 234]} components={[use(Button, { onClick: () => this.go() }), follow]}>
        <Sprite src="image/kit/hud_main" />
        <Sprite ref={({ node }) => (this.dice = node)} src="image/main/dice" y={26} />
        <Sprite ref={({ node }) => (this.lock = node)} src="image/kit/lock" y={22} />
        <Sprite src="image/main/dice_plate" y={-60}>
          <Sprite ref={(icon) => (this.icon = icon)} x={-54} y={2} fit={[42, 42]} />
          <Caption
            ref={(label) => (this.count = label)}
            x={18}
            y={3}
            fontSize={30}
            color={colours.orangeEdge}
            outlineWidth={0}
            components={[use(Fit, { width: 96 })]}
          />
        </Sprite>
        <TimeCaption ref={(label) => (this.left = label)} y={-98} fontSize={24} outlineColor={colours.orangeEdge} />
      </Node>
    );
  }

  private refresh() {
    const { energy, maxEnergy, energyRemainSecond } = LoginData;
    const isClosed = isBoardLocked();
    this.dice.grey = isClosed;
    this.lock.active = isClosed;
    // One plate serves both states. Locked, it shows a star and the prestige needed, such as 20;
    // open, it shows the energy of the maximum, such as 12/30.
    this.icon.src = isClosed ? "image/kit/star" : Const.urlEnergy;
    this.count.string = isClosed ? String(needed()) : `${energy}/${maxEnergy}`;
    // At full energy there is no next one to wait for, so 30/30 hides the time, and 12/30 shows it
    // unless the board is locked.
    this.left.node.active = !isClosed && energy < maxEnergy;
    // Display only: the town's own timer requests the new energy.
    this.left.left = energyRemainSecond;
  }

  private go() {
    // This stands before the branch so that it also runs when the board is still locked.
    endFinger();
    if (isBoardLocked()) tellPrestige(FeatureType.GoOut, "ui_main3");
    else ViewManager._ins.viewToDice();
  }
}
