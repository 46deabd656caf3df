/*
 * Provides the dialog shared by gifts that stay open over several purchases. A subclass names its
 * block in the paid data and renders the parts; render builds the fixed frame once, and draw
 * refills the body from LoginData. Subclasses call draw again after a purchase, and it closes the
 * view once the block has gone.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { colours, Dialog, Field, Line, TimeLabel } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { timeIn } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { type Node, use } from "#engine";
import { GiftFace } from "./GiftFace.tsx";

/** The frame of a gift of several steps or packs. It closes when the last one is taken. */
export abstract class GiftSeriesView extends BaseView {
  /**
   * The key of the block in LoginData.paid, and also the name of the face, so both must exist
   * under the same word.
   */
  protected abstract readonly gift: "comeOnGift" | "boostCompetition" | "supermarket";
  protected abstract readonly title: TextKey;
  protected abstract readonly caption: TextKey;
  protected readonly faceHeight: number = 210;
  protected readonly sound?: string;
  private body!: Node;

  /**
   * Called by draw after it has found the gift's block, with the body already emptied.
   */
  protected abstract renderOffer(): Node[];

  override render() {
    return (
      <Dialog title={this.title} spacing={14} onClose={() => this.close()}>
        <GiftFace face={this.gift} height={this.faceHeight} />
        <Line text={this.caption} components={[use(MenuCover, {})]} />
        <Field spacing={14} ref={(body) => (this.body = body)} />
        <TimeLabel
          name="TimerLabel"
          format={timeIn("ui_shop225")}
          remain={() => LoginData.paid?.[this.gift]?.endRemain ?? 0}
          fontSize={28}
          color={colours.text}
        />
      </Dialog>
    );
  }

  override onOpen() {
    if (this.sound) SoundManager._ins.playEffect(this.sound);
  }

  override draw() {
    // A missing block means that nothing is left to sell. The main buttons are refreshed as well,
    // since the gate of this gift depends on the same data.
    if (!LoginData.paid?.[this.gift]) {
      EventCenter.dispatchEvent(EventConst.RefreshMainButtonBtns);
      return this.close();
    }
    // Draw can run many times in one opening; without this the parts would pile up.
    this.body.removeChildren();
    for (const part of this.renderOffer()) this.body.add(part);
  }
}
