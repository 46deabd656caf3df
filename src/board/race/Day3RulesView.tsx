/*
 * Shows how the race works in three illustrated steps. `openRace` leads here when neither a
 * running race nor a rank reward is there to show, and `Day3OpenView` does so for a race that has
 * just begun. In that second case trophies may still be waiting for their flight, so closing the
 * dialog can set off what follows.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { Caption, colours, Dialog, Field, Line } from "#core/kit/index.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { Sprite } from "#engine";
import { trophyIcon } from "./Day3Proxy.ts";

/**
 * One row each in the dialog, from top to bottom.
 */
const steps = [
  { icon: "image/day3/dice", text: "ui_dice50" },
  { icon: trophyIcon, text: "ui_dice51" },
  { icon: "image/day3/gift", text: "ui_dice52" },
] as const;

/** Explains the race while none runs. */
export class Day3RulesView extends BaseView {
  override render() {
    const dialog = (
      <Dialog title="ui_dice48" spacing={16} closeSound={SoundType.normal_btn} onClose={() => this.onClickBtnClose()}>
        <Sprite src="image/day3/winners">
          <Caption text="ui_dice53" fontSize={24} x={-124} y={66} />
          <Caption text="ui_dice53" fontSize={24} x={140} y={48} />
        </Sprite>
        <Field>
          {steps.map(({ icon, text }) => (
            <Sprite src="image/dice/note" size={[540, 130]}>
              <Sprite src={icon} fit={[84, 84]} x={-204} y={3} />
              <Line text={text} fontSize={28} color={colours.text} anchor={[0, 0.5]} x={-140} y={3} maxWidth={390} />
            </Sprite>
          ))}
        </Field>
      </Dialog>
    );
    dialog.addComponent(MenuCover);
    return dialog;
  }

  private onClickBtnClose() {
    this.close();
    // `dealActivityDay3` raises this flag when a move has changed the stars or a tier is reached.
    // The event passes the turn on to whatever handles those stars; without the flag, closing has
    // no further effect.
    if (Global.day3GetStar) EventCenter.dispatchEvent(EventConst.Day3SingleReward);
  }
}
