import { EventCenter } from "#core/EventCenter.ts";
import { Caption, colours, Fit } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { endFinger } from "#core/view/hands.ts";
import { Button, Component, type Label, Node, Skeleton, Sprite, stopTweens, tween, use } from "#engine";
import { BetChoice, canChooseBet } from "./BetChoice.ts";

declare module "#core/feature.ts" {
  interface Events {
    /** True chooses the highest bet. */
    RefreshUnlockDoubleEnergy: boolean | undefined;
    /** Whether the player is told of the change. */
    RefreshTempBet: boolean;
  }
}

/** The button beside the dice that chooses the bet. It hides itself while there is nothing to choose from. */
export class UnlockDoubleEnergy extends Component {
  private choice = new BetChoice();
  private multiple!: Label;
  private bet!: Skeleton;
  private maxBet!: Skeleton;
  private bubble!: Node;
  private news!: Label;

  override render() {
    const outline = colours.purpleEdge;
    return (
      <Node size={[124, 132]}>
        <Node name="BtnBet" size={[124, 132]} components={[use(Button, { onClick: () => this.onClickBtnBet() })]}>
          <Skeleton name="MaxBetSpine" ref={(spine) => (this.maxBet = spine)} src="spine/dice/maxBet" />
          <Skeleton name="BetSpine" ref={(spine) => (this.bet = spine)} src="spine/dice/bet" animation="fb03" />
          <Caption
            name="MultipleLabel"
            ref={(label) => (this.multiple = label)}
            text="ui_dice94"
            y={-24}
            fontSize={36}
            outlineColor={outline}
            outlineWidth={5}
          />
        </Node>
        {/* Beside the button: inside, its words would be the button's, and quick taps would end with it. */}
        <Sprite
          name="BubbleTip"
          src="image/kit/info"
          size={[150, 60]}
          y={112}
          active={false}
          components={[use(Button, { onClick: () => this.onClickBtnBet() })]}
        >
          <Sprite src="image/kit/info_tail" y={-40} />
          <Caption
            name="BubbleLabel"
            ref={(label) => (this.news = label)}
            text="ui_dice122"
            fontSize={26}
            outlineColor={outline}
            components={[use(Fit, { width: 130 })]}
          />
        </Sprite>
      </Node>
    );
  }

  override onLoad() {
    this.bubble = this.news.node.parent!;
    EventCenter.onEvent(EventConst.RefreshUnlockDoubleEnergy, this.updateView, this);
    EventCenter.onEvent(EventConst.RefreshTempBet, this.initTempBet, this);
    this.updateView();
  }

  override onEnable() {
    this.choice.show();
    this.draw();
    EventCenter.onEvent(EventConst.RefreshEnergy, this.energyChanged, this);
    EventCenter.onEvent(EventConst.initDayAndNight, this.restoreBet, this);
  }

  override onDisable() {
    EventCenter.offEvent(EventConst.RefreshEnergy, this.energyChanged, this);
    EventCenter.offEvent(EventConst.initDayAndNight, this.restoreBet, this);
  }

  override onDestroy() {
    EventCenter.offEvent(EventConst.RefreshUnlockDoubleEnergy, this.updateView, this);
    EventCenter.offEvent(EventConst.RefreshTempBet, this.initTempBet, this);
  }

  /** A bet has been unlocked. */
  private updateView(choosesHighest = false) {
    if (canChooseBet()) this.choice.unlock(choosesHighest);
    this.draw();
    // Only the button: the announcement of the first bet flies to it while it is still hidden.
    this.multiple.node.parent!.active = canChooseBet();
  }

  private initTempBet(showsBubble: boolean) {
    this.choice.refreshTemporary(showsBubble);
    this.draw();
  }

  private energyChanged() {
    if (this.choice.energyChanged()) this.draw();
  }

  /** A re-entry overwrites the bet with that of the last roll; the next roll must cost what the button shows. */
  private restoreBet() {
    this.choice.choose();
  }

  private onClickBtnBet() {
    endFinger();
    const isMost = this.choice.next();
    this.draw();
    this.bet.play("fb01");
    this.bet.play("fb02", { track: 1 });
    if (isMost) this.maxBet.play("animation");
    const { node } = this.multiple;
    stopTweens(node);
    node.scale = 1;
    tween(node).to(0.13, { scale: 2 }, "quintOut").delay(0.07).to(0.2, { scale: 1 }, "quadInOut").start();
  }

  private draw() {
    const { bet, news } = this.choice;
    this.multiple.values = { 1: bet };
    this.bubble.active = news > 0;
    this.news.values = { 1: news };
    // Not only a tap changes the bet: the board's opening and an unlock do too.
    EventCenter.dispatchEvent(EventConst.RefreshBetEnergyCount);
  }
}
