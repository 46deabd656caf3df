import { LoginData } from "#core/data/LoginData.ts";
import { colours, Dialog, Field, Line, Rays } from "#core/kit/index.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { Label, Node, Sprite, use } from "#engine";

/** The frame of a gift of several steps or packs. It closes when the last one is taken. */
export abstract class GiftSeriesView extends BaseView {
  protected abstract readonly gift: "comeOnGift" | "boostCompetition";
  protected abstract readonly title: string;
  protected abstract readonly caption: string;
  private body!: Node;
  private timer!: Label;

  protected abstract renderOffer(): Node[];

  override render() {
    return (
      <Dialog title={this.title} spacing={14} onClose={() => this.close()}>
        <Node size={[560, 160]} components={[use(MenuCover, {})]}>
          <Rays side={240} />
          <Sprite src={`image/paid/gift/${this.gift}`} fit={[160, 160]} />
        </Node>
        <Line text={this.caption} />
        <Field spacing={18} ref={(body) => (this.body = body)} />
        <Label name="TimerLabel" string=" " fontSize={28} color={colours.text} ref={(timer) => (this.timer = timer)} />
      </Dialog>
    );
  }

  override onLoad() {
    this.schedule(() => this.showTime(), 1);
  }

  override onOpen() {
    this.draw();
  }

  protected draw() {
    if (!LoginData.paid?.[this.gift]) return this.close();
    this.body.removeChildren();
    for (const part of this.renderOffer()) this.body.add(part);
    this.showTime();
  }

  private showTime() {
    const seconds = LoginData.paid?.[this.gift]?.endRemain ?? 0;
    this.timer.string = i18n.t("ui_shop225", { 1: formatTimeUnit(seconds * 1000) });
  }
}
