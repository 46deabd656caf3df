/*
 * Lets a new player pick a gender and a name and saves both with one request. On opening it fills
 * in a name, from a social profile or from fetched suggestions, so the field need not be typed
 * into. Confirming sends the choice; only the reply stores it in `LoginData`, tells the rest of
 * the game and closes the view, and closing leads on to the next talk.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { Gender, GenderChoice } from "#core/kit/buttons/GenderChoice.tsx";
import { Dialog, Input, SectionTitle, TextButton } from "#core/kit/index.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import type { Reply } from "#core/net/wire.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ReplaceCharEx } from "#core/utils/texts.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Button, type EditBox, Layout, Sprite, use } from "#engine";
import { socialProfile } from "#hud/binding/socialProfile.ts";
import { announceInvest } from "./talks.ts";

declare module "#core/feature.ts" {
  interface Events {
    RefreshRoleGender: boolean | undefined;
  }
}

/**
 * Used twice: as the input's own limit, and to cut names that are set by code.
 */
const nameWidth = 14;
/** Suggestions are fetched in batches, and again when only a few are left. */
const suggestions = { batch: 10, fewest: 3 };

/** A new player chooses the mayor's figure and name. Only a confirmed name closes it. */
export class SelectRoleView extends BaseView {
  private choice!: GenderChoice;
  /**
   * Suggestions not shown yet; each is taken from the front and so appears once.
   */
  private _nameList: string[] = [];
  private NameEditBox!: EditBox;

  override render() {
    return (
      <Dialog title="ui_dice77" spacing={22}>
        <SectionTitle text="ui_dice78" />
        <GenderChoice ref={(choice) => (this.choice = choice)} />
        <SectionTitle text="ui_dice79" />
        <Layout type="row" spacing={16} align="center">
          <Input
            name="NameEditBox"
            ref={(box) => (this.NameEditBox = box)}
            size={[430, 80]}
            placeholder="ui_dice79"
            maxWidth={nameWidth}
            onEnd={(name) => this.showName(name)}
          />
          <Sprite
            name="BtnRandom"
            src="image/role/random"
            size={[88, 92]}
            components={[use(Button, { onClick: () => this.randomName() })]}
          />
        </Layout>
        <TextButton name="BtnSure" text="ui_main59" onClick={() => this.onClickBtnSure()} />
      </Dialog>
    );
  }

  override onOpen() {
    // The bar would show a mayor whom nobody has chosen.
    EventCenter.dispatchEvent(EventConst.MenuTopActive, false);
    // The profile may be missing even on this channel; the name is then a random one and the
    // gender falls back to boy.
    const profile = Global.channel.includes("baidu") ? socialProfile() : null;
    if (profile) this.showName(profile.name);
    else this.randomName();
    this.choice.selectGender(profile?.gender ?? Gender.boy);
  }

  /**
   * Shows the bar again, now with a chosen mayor, before the story goes on.
   */
  override onClose() {
    EventCenter.dispatchEvent(EventConst.MenuTopActive, true);
    announceInvest();
  }

  private showName(name: string) {
    this.NameEditBox.string = ReplaceCharEx(name, nameWidth);
  }

  /**
   * An empty list has to wait for a batch before a name can show. Otherwise the name shows at once
   * and the list is refilled quietly: out of 10, the eighth name leaves 2, which is below 3, so
   * the next batch brings it to 12.
   */
  private randomName() {
    const showNext = () => {
      const name = this._nameList.shift();
      // An empty batch leaves the name in the field as it is.
      if (name !== undefined) this.showName(name);
    };
    if (!this._nameList.length) return this.fetchNames(showNext);
    showNext();
    if (this._nameList.length < suggestions.fewest) this.fetchNames();
  }

  private fetchNames(then?: () => void) {
    HttpServer._ins.getReq(ServerMsg.player_random_name, { cnt: suggestions.batch }, (names) => {
      this._nameList.push(...names);
      // The reply may come after the view is gone, and `then` writes to its input box.
      if (this.isValid) then?.();
    });
  }

  private onClickBtnSure() {
    // Taken once on the tap, so what is stored later is what was sent, even if the field has
    // changed meanwhile.
    const choice = { name: this.NameEditBox.string, gender: this.choice.gender };
    // A reply without `headImg` keeps the current picture.
    const onReply = ({ headImg = LoginData.headImg, statRename }: Reply<"/player/set-name">) => {
      Object.assign(LoginData, choice, { headImg });
      LoginData.stat.rename = statRename;
      // Both events come after the data is stored, since their listeners may read it.
      EventCenter.dispatchEvent(EventConst.RefreshRoleGender, true);
      EventCenter.dispatchEvent(EventConst.onChangeHead);
      this.close();
    };
    // With a price the name also counts when an earlier confirmation has got through, and only its reply was lost.
    submit(ServerMsg.player_set_name, { ...choice, headImg: LoginData.headImg, price: 0 }, { onReply });
  }
}
