import { LoginData } from "#core/data/LoginData.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { colours, Dialog, Field, Line } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { Label, type Node, use } from "#engine";
import { GiftFace } from "./GiftFace.tsx";

/** The frame of a gift of several steps or packs. It closes when the last one is taken. */
export abstract class GiftSeriesView extends BaseView {
  protected abstract readonly gift: "comeOnGift" | "boostCompetition" | "supermarket";
  protected abstract readonly title: string;
  protected abstract readonly caption: string;
  protected readonly faceHeight: number = 210;
  protected readonly sound: string = SoundType.gift_open;
  private body!: Node;
  private timer!: Label;

  protected abstract renderOffer(): Node[];

  override render() {
    return (
      <Dialog title={this.title} spacing={14} onClose={() => this.close()}>
        <GiftFace face={this.gift} height={this.faceHeight} />
        <Line text={this.caption} components={[use(MenuCover, {})]} />
        <Field spacing={14} ref={(body) => (this.body = body)} />
        <Label name="TimerLabel" string=" " fontSize={28} color={colours.text} ref={(timer) => (this.timer = timer)} />
      </Dialog>
    );
  }

  override onLoad() {
    this.schedule(() => this.showTime(), 1);
  }

  override onOpen() {
    this.draw();
    SoundManager._ins.playEffect(this.sound);
  }

  protected draw() {
    if (!LoginData.paid?.[this.gift]) {
      EventCenter.dispatchEvent(EventConst.RefreshMainButtonBtns);
      return this.close();
    }
    this.body.removeChildren();
    for (const part of this.renderOffer()) this.body.add(part);
    this.showTime();
  }

  private showTime() {
    const seconds = LoginData.paid?.[this.gift]?.endRemain ?? 0;
    this.timer.string = i18n.t("ui_shop225", { 1: formatTimeUnit(seconds * 1000) });
  }
}
