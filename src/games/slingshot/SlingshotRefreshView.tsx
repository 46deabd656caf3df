/*
 * Spends a telescope on a new island, offers more for diamonds, and carries the last part of the
 * telescope lesson. A tap on the button sends the request, and the reply is merged into the shared
 * record before an event tells the board to show the island. While slingshot.tempGuide is set, the
 * window also moves the guide along, and both ways out of the lesson clear that flag.
 */
import { shopDiamondItemConfigs } from "#core/data/shopItems.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { Caption, colours, Dialog, Field, Line, TextButton } from "#core/kit/index.ts";
import type { Reply } from "#core/net/wire.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import type { Label } from "#engine";
import { Sprite } from "#engine";
import { DiamondOffer } from "./DiamondOffer.tsx";
import { lessonStep, SlingshotProxy, slingshot } from "./SlingshotProxy.ts";

/** The lesson's pointer lets only the refresh button be tapped, so it must go when that cannot work. */
function giveUpLesson() {
  // The flag is tested before it is cleared, so outside this lesson the guide is left alone.
  if (slingshot.tempGuide) SlingshotProxy.hideGuide();
  slingshot.tempGuide = false;
}

/**
 * The flag falls before the farewell is shown, so the telescope lesson counts as over while the
 * talk is still on screen. The tap that ends the talk hides the guide and sends the event that
 * reloads the sling.
 */
function finishLesson() {
  slingshot.tempGuide = false;
  SlingshotProxy.showGuide(null, lessonStep.farewell, () => {
    SlingshotProxy.hideGuide();
    EventCenter.dispatchEvent(EventConst.SlingshotRefreshStone);
  });
}

/** Uses a telescope to find a new island at once, and sells telescopes. */
export class SlingshotRefreshView extends BaseView {
  override readonly hasBanner = true;
  override readonly handlers = { [EventConst.SlingshotRefreshStone]: this.draw };
  /**
   * Kept in a field because the lesson's guide needs this very node as its target.
   */
  private readonly refreshBtn = <TextButton name="BtnRefresh" text="slingshot20" onClick={() => this.refresh()} />;
  private owned!: Label;

  override render() {
    return (
      <Dialog title="slingshot9" spacing={24} onClose={() => this.hide()}>
        <Sprite src="image/slingshot/shore">
          <Sprite src="image/comIcon/comIcon_slingshotCard" size={[170, 170]} y={-8} />
          <Caption name="Owned" ref={(label) => (this.owned = label)} fontSize={36} anchor={[0, 0.5]} x={60} y={-74} />
        </Sprite>
        <Line text="slingshot36" color={colours.text} fontSize={28} />
        <Field>
          <DiamondOffer id={shopDiamondItemConfigs.slingshotCard} onBought={() => this.isValid && this.draw()} />
        </Field>
        {this.refreshBtn}
      </Dialog>
    );
  }

  /**
   * Takes down the step still on show while the window opens; onEffectComplete puts up the next
   * one once the button is in place.
   */
  override onOpen() {
    if (slingshot.tempGuide) SlingshotProxy.hideGuide();
  }

  override onEffectComplete() {
    if (slingshot.tempGuide) SlingshotProxy.showGuide(this.refreshBtn, lessonStep.useTelescope);
  }

  override draw() {
    this.owned.string = `x${slingshot.SlingshotData.refreshCard}`;
  }

  private refresh() {
    // Without a telescope no request is sent.
    if (slingshot.SlingshotData.refreshCard < 1) {
      TipDefeat.show(i18n.t("slingshot29"));
      return giveUpLesson();
    }
    const onReply = (reply: Reply<"/slingshot/refresh">) => this.takeIsland(reply);
    submit(ServerMsg.slingshot_refresh, {}, { onReply, onFail: giveUpLesson });
  }

  private takeIsland(reply: Reply<"/slingshot/refresh">) {
    if (slingshot.tempGuide) finishLesson();
    Object.assign(slingshot.SlingshotData, reply);
    // The dots are read from the merged record and not from the reply, so any that the reply
    // leaves out keep their former values.
    SlingshotProxy.takeDots(slingshot.SlingshotData);
    // Comes after the merge, since the event carries no island and its listeners depend on the
    // record.
    EventCenter.dispatchEvent(EventConst.SlingshotRefresh);
    this.hide();
  }
}
