/*
 * Lets the player change name and figure, by one of two ways. Outside mini-games the typed name
 * goes through `changePlayerName`, with a price that `draw` works out again at each edit. In
 * mini-games the host supplies name and picture, either through its own button laid over `confirm`
 * or through `askHostForProfile`, and both end in `userInfoButtonOnTap`. `LoginData` changes only
 * when the server has replied, and the events that make other views redraw follow after that.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { claim, submit } from "#core/flows/claim.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { GenderChoice } from "#core/kit/buttons/GenderChoice.tsx";
import { Dialog, Input, PriceButton, SectionTitle, TextButton } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { isMiniGame, isQQ, isTT, isWX } from "#core/utils/channel.ts";
import { ReplaceCharEx } from "#core/utils/texts.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { type EditBox, Layout, type Node, use } from "#engine";
import { announceInvest } from "#guide/first/talks.ts";
import type { HostProfile } from "#platform/host/MiniGameHost.ts";
import { HostOverlay } from "#platform/miniGame/HostOverlay.ts";
import { platform } from "#platform/platform.ts";

/**
 * The same limit serves the input and `ReplaceCharEx`, so that a name put into the box by code is
 * cut like a typed one.
 */
const nameWidth = 14;
/**
 * Renames number one and two are free: a `stat.rename` of 0 or 1 costs nothing, from 2 on
 * `renameCost` is due.
 */
const freeRenames = 2;
const profileScope = "scope.userInfo";

/** Edits the mayor's figure and name. In mini-games the name is not typed: it comes from the host's profile. */
export class SettingChangeRoleView extends BaseView {
  private choice!: GenderChoice;
  private nameBox!: EditBox;
  private confirm!: Node;
  /** Shown in its place for a new name that costs something. */
  private paidConfirm!: Node;
  /**
   * Stays null outside mini-games, where no reward is rendered.
   */
  private rewardTip: Node | null = null;

  override render() {
    const isHosted = isMiniGame();
    const onClick = () => this.onClickBtnSure();
    // Both buttons share a name and a handler, and `draw` keeps just one of them active.
    this.confirm = <TextButton name="BtnSure" text={isHosted ? "ui_set38" : "ui_set37"} onClick={onClick} />;
    this.paidConfirm = (
      <PriceButton
        name="BtnSure"
        size={[260, 96]}
        data={{ type: "diamond", val: LoginData.renameCost }}
        onClick={onClick}
      />
    );
    return (
      <Dialog title="ui_set11" spacing={22} onClose={() => this.close()}>
        <GenderChoice ref={(choice) => (this.choice = choice)} />
        <SectionTitle text={isHosted ? "ui_main66" : "ui_set36"} />
        <Input
          name="NameEditBox"
          ref={(box) => (this.nameBox = box)}
          size={[500, 80]}
          placeholder="ui_set12"
          maxWidth={nameWidth}
          onChange={() => this.draw()}
          onEnd={(name) => this.showName(name)}
        />
        <Layout type="row" align="center" spacing={20} height={96}>
          {[this.confirm, this.paidConfirm]}
          {isHosted && (
            <TextButton
              name="rewardTip"
              ref={({ node }) => (this.rewardTip = node)}
              string={`+${LoginData.authRewards.diamond}`}
              icon="image/comIcon/comIcon_diamond"
              colour="yellow"
              isSmall
              onClick={() => TipDefeat.show(i18n.t("mergeDes163"))}
            />
          )}
        </Layout>
      </Dialog>
    );
  }

  override onOpen() {
    this.nameBox.string = ReplaceCharEx(LoginData.name, nameWidth);
    // In mini-games the box only displays the present name.
    this.nameBox.enabled = !isMiniGame();
    this.choice.selectGender(LoginData.gender);
  }

  override draw() {
    // The two conditions exclude each other, so one button is always there to confirm with.
    this.paidConfirm.active = this.price > 0;
    this.confirm.active = !this.price;
    if (this.rewardTip) this.rewardTip.active = LoginData.authDot > 0;
  }

  /** "wx" and "qq" hand out a profile only through a button of their own. */
  override onEffectComplete() {
    if (!isWX() && !isQQ()) return;
    const overlay = use(HostOverlay, {
      create: (place) => {
        // The host may lack this function; then there is no button to listen to.
        const button = platform.api.createUserInfoButton?.(place);
        button?.onTap(({ userInfo }) => userInfo && this.userInfoButtonOnTap(userInfo));
        return button;
      },
    });
    // In mini-games the price is always 0, so `confirm` is the button on show and the right one to
    // carry the overlay.
    this.confirm.addComponent(overlay);
  }

  override onClose() {
    announceInvest();
  }

  private showName(name: string) {
    // The cut name may differ from the typed one, so the price is worked out again afterwards.
    this.nameBox.string = ReplaceCharEx(name, nameWidth);
    this.draw();
  }

  /** Figure and head can be changed for nothing. */
  private get price() {
    // Trimmed like the name that is sent, so added outer spaces alone do not cost anything.
    const isNew = this.nameBox.string.trim() !== LoginData.name;
    return isNew && !isMiniGame() && LoginData.stat.rename >= freeRenames ? LoginData.renameCost : 0;
  }

  /**
   * On "wx" and "qq" neither branch applies: there the overlay's button takes the tap and delivers
   * the profile.
   */
  private onClickBtnSure() {
    if (isTT()) this.askHostForProfile();
    else if (!isMiniGame()) this.changePlayerName();
  }

  private changePlayerName() {
    // A name of spaces only counts as empty and is refused before any request.
    const name = this.nameBox.string.trim();
    if (!name) return TipDefeat.show(i18n.t("ui_set31"));
    const { gender } = this.choice;
    submit(
      ServerMsg.player_set_name,
      { name, headImg: LoginData.headImg, gender, price: this.price },
      {
        onReply: ({ statRename }) => {
          TipSuccess.show(i18n.t("ui_set30"));
          Object.assign(LoginData, { name, gender });
          EventCenter.dispatchEvent(EventConst.onChangeName);
          // The count comes from the server and decides whether the next rename is free; a reply
          // without it leaves the old count.
          if (typeof statRename === "number") LoginData.stat.rename = statRename;
          this.close();
        },
      },
    );
  }

  private askHostForProfile() {
    const { api } = platform;
    const takeProfile = () => api.getUserInfo?.(({ userInfo }) => this.userInfoButtonOnTap(userInfo));
    api.getSetting?.(({ authSetting }) => {
      // Three answers are possible: true takes the profile at once, undefined means not asked yet
      // and brings up the host's question, and false means refused, which only the host's settings
      // can undo.
      const isAllowed = authSetting[profileScope];
      if (isAllowed) takeProfile();
      else if (isAllowed === undefined)
        api.authorize?.(profileScope, (answers) => answers[profileScope] === "ok" && takeProfile());
      else {
        ViewManager._ins.showAlert({
          title: i18n.t("ui_set_allow_title"),
          desc: i18n.t("ui_set_allow"),
          confirmBtnLabel: i18n.t("ui_set_allow_go"),
          // Opens the settings and no more; the profile is taken at a later tap on the button.
          confirmCallback: () => api.openSetting?.(),
        });
      }
    });
  }

  private userInfoButtonOnTap({ nickName, avatarUrl }: HostProfile) {
    const { gender } = this.choice;
    claim(
      ServerMsg.player_auto,
      { name: nickName, headImg: avatarUrl, gender },
      {
        // The server has the last word on the name, which may differ from the host's `nickName`.
        // The picture falls back to the host's if the reply has none.
        onReply: ({ name, headImg = avatarUrl }) => {
          // Clearing `authDot` also ends the reward's share in the dot on the player's head, once
          // `RefreshRedPoint` is sent below.
          Object.assign(LoginData, { name, headImg, gender, auth: 1, authDot: 0 });
          EventCenter.dispatchEvent(EventConst.onChangeName);
          EventCenter.dispatchEvent(EventConst.onChangeHead);
          TipSuccess.show(i18n.t("ui_set39"));
          this.close();
          EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
        },
      },
    );
  }
}
