/*
 * Draws one place of the little pet team and keeps its icon moving while it is filled. The owner
 * drives it through `init`, which stores the id, switches between the hint and the filled part,
 * and fills the latter from the config and the state of that id. The stored id also decides what a
 * tap does. A tap on a filled place changes nothing here: it sends an event with the id, and the
 * place changes once `init` is called again.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { Caption, colours, Fit, Line } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { i18n } from "#core/text/i18n.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Button, Component, type Label, Node, Sprite, stopTweens, tween, use } from "#engine";
import {
  effectText,
  getIconBgPath,
  getLittlePetConfigListDataById,
  LittlePetPath,
  littlePetItem,
  littlePetState,
} from "./LittlePetCtl.ts";

/** A place in the team. A tap takes its little pet out. */
export class LittleUpPetCell extends Component {
  private id: number | undefined;
  private filled!: Node;
  private hint!: Node;
  private ground!: Sprite;
  private icon!: Sprite;
  private level!: Label;
  private effect!: Label;

  override render() {
    const onClick = () => {
      if (this.id === undefined) TipDefeat.show(i18n.t("littlePet04"));
      else EventCenter.dispatchEvent(EventConst.RefreshLittlePetTeam, this.id);
    };
    this.hint = <Line text="littlePet04" y={-92} fontSize={24} />;
    this.filled = (
      <Node active={false}>
        <Sprite ref={(sprite) => (this.ground = sprite)} y={48} />
        <Node y={54}>
          <Sprite ref={(sprite) => (this.icon = sprite)} name="Icon" />
        </Node>
        <Caption ref={(label) => (this.level = label)} name="Level" y={-20} fontSize={28} />
        <Line
          ref={(label) => (this.effect = label)}
          name="Effect"
          y={-92}
          fontSize={24}
          color={colours.text}
          align="center"
          components={[use(Fit, { width: 200 })]}
        />
      </Node>
    );
    return (
      <Node name="LittleUpPetCell" size={[220, 270]} components={[use(Button, { onClick, pressedScale: 0.96 })]}>
        <Sprite src={`${LittlePetPath}slot`} y={48} />
        <Sprite src="image/kit/row" size={[220, 88]} y={-94} />
        {this.hint}
        {this.filled}
      </Node>
    );
  }

  /** `isChanged` lets a little pet hop into a place that was empty. */
  init(id: number | undefined, isChanged = false) {
    // Read before the id is overwritten, because the animation depends on the step from empty to
    // filled. For example, undefined to 7 starts it, 7 to 9 only redraws, and 9 to undefined stops
    // it.
    const wasEmpty = this.id === undefined;
    this.id = this.node.subject = id;
    this.filled.active = id !== undefined;
    this.hint.active = id === undefined;
    if (id === undefined) return stopTweens(this.icon.node);
    const { icon, quality } = littlePetItem(id);
    const { level, teamBonus } = littlePetState(id);
    this.ground.src = getIconBgPath(quality);
    this.icon.src = icon;
    // A hop that was cut short can leave the icon above its place.
    this.icon.node.y = 0;
    this.level.string = `LV.${level}`;
    this.effect.string = effectText(`${getLittlePetConfigListDataById(id)?.des[1] ?? ""}\n`, teamBonus);
    // The breathing of the previous little pet still runs on the same icon node; starting it again
    // would stack a second tween.
    if (!wasEmpty) return;
    if (isChanged) this.hop();
    else this.breathe();
  }

  /**
   * Two bounces, 20 and then 10 high, take 0.4 seconds in all; only then does the breathing begin.
   */
  private hop() {
    tween(this.icon.node)
      .to(0.1, { y: 20 }, "quadOut")
      .to(0.1, { y: 0 }, "quadIn")
      .to(0.1, { y: 10 }, "quadOut")
      .to(0.1, { y: 0 }, "quadIn")
      .call(() => this.breathe())
      .start();
  }

  private breathe() {
    tween(this.icon.node).to(1.5, { scale: 1.05 }).to(1.5, { scale: 0.95 }).repeat().start();
  }
}
