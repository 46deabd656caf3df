/*
 * Lets the player write a remark for another player's uid and saves it on the server. The box
 * opens with the remark held in LoginData, is cut to length when typing ends, and is submitted as
 * it then stands. The reply brings the whole table of remarks, which replaces the old one before
 * other views are told.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { Dialog, Input, Line, TextButton } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { isTT } from "#core/utils/channel.ts";
import { ReplaceCharEx } from "#core/utils/texts.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import type { EditBox, Label } from "#engine";

declare module "#core/feature.ts" {
  interface Views {
    ChangeNotesView: { uid: number; nameLabel?: Label | null };
  }
}

/**
 * Applied twice, by the box as its maxWidth and by ReplaceCharEx when typing ends; neither happens
 * where isTT() holds.
 */
const remarkWidth = 12;

/** Edits the player's private name for somebody. */
export class ChangeNotesView extends BaseView<"ChangeNotesView"> {
  private input!: EditBox;

  override render() {
    return (
      <Dialog title="friend39" onClose={() => this.close()}>
        <Input
          name="Input"
          ref={(box) => (this.input = box)}
          placeholder="friend38"
          maxWidth={isTT() ? undefined : remarkWidth}
          onEnd={() => this.editBoxInputEnd()}
        />
        <Line text="friend42" />
        <TextButton name="BtnOk" text="ui_dice11" onClick={() => this.onClickBtnChange()} />
      </Dialog>
    );
  }

  override onOpen() {
    // Somebody without a remark has no entry, so the box starts out empty.
    this.input.string = LoginData.friendRemarks[this.data.uid] ?? "";
  }

  /** The text of the "tt" host's keyboard stays as it is delivered. */
  private editBoxInputEnd() {
    if (!isTT()) this.input.string = ReplaceCharEx(this.input.string, remarkWidth);
  }

  private onClickBtnChange() {
    const { uid, nameLabel } = this.data;
    submit(
      ServerMsg.friend_set_remark,
      { fid: uid, remark: this.input.string },
      {
        onReply: ({ friendRemarks }) => {
          TipSuccess.show(i18n.t("ui_set30"));
          // Replaced before the event goes out, so that views redrawing on it find the new
          // remarks.
          LoginData.friendRemarks = friendRemarks;
          // The label belongs to the caller, whose view may be gone by now. It is written only if
          // the reply holds a remark, as this view is not given the plain name to put back.
          if (nameLabel?.node.isValid && friendRemarks[uid]) nameLabel.string = friendRemarks[uid];
          EventCenter.dispatchEvent(EventConst.RefreshPlayerNotes);
          if (this.node.isValid) this.close();
        },
      },
    );
  }
}
