/*
 * Builds the settings dialog in two steps: render lays out the nodes and keeps references to the
 * parts that change, and draw fills those from LoginData, the stored signature and the state of
 * the community visit. The buttons come from buttonSet, which also tells whether the profile can
 * be edited here; the table below gives each one its text, icon and action. Taps open other views
 * or run an action, and their results come back as events that call draw again.
 */
import { EventCenter } from "#core/EventCenter.ts";
import {
  Caption,
  ComHead,
  colours,
  Dialog,
  Dot,
  Field,
  Ground,
  ItemRow,
  Line,
  Name,
  TextButton,
} from "#core/kit/index.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { isMiniGame, isQQ, isWX } from "#core/utils/channel.ts";
import { ReplaceCharEx } from "#core/utils/texts.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { openView } from "#core/view/openView.ts";
import { Button, type Label, Layout, Node, RichText, Sprite, use } from "#engine";
import { agreementLinks } from "#platform/miniGame/agreementLinks.ts";
import { HostOverlay } from "#platform/miniGame/HostOverlay.ts";
import { openPage } from "#platform/openPage.ts";
import { platform } from "#platform/platform.ts";
import { readSignature } from "../profile/signature.ts";
import { agreementPage, askToDeleteAccount, updateFromSocialProfile } from "./actions.ts";
import { buttonSet, type SettingButton } from "./buttonSets.ts";
import { isCommunityUnvisited, visitCommunity } from "./community.ts";

/**
 * Record makes the compiler demand an entry for every SettingButton, so a name added to that type
 * needs its text, icon and action here too.
 */
const buttons: Record<SettingButton, { text: TextKey; icon: string; onClick: () => void }> = {
  musicBtn: { text: "ui_set5", icon: "image/setting/music", onClick: () => openView(ViewType.SettingMusic) },
  languageBtn: { text: "ui_set6", icon: "image/setting/language", onClick: () => openView(ViewType.SettingLanguage) },
  giftBtn: { text: "ui_set40", icon: "image/setting/code", onClick: () => openView(ViewType.SettingExChangeGiftView) },
  joinQQBtn: { text: "tips41", icon: "image/setting/community", onClick: visitCommunity },
  eAccountBtn2: {
    text: "ui_set7",
    icon: "image/setting/account",
    onClick: () => openView(ViewType.AccountBindingView),
  },
  // The host's own button lies over this one and takes the tap.
  customBtn: { text: "ui_set48", icon: "image/setting/community", onClick: () => {} },
};
/**
 * Two of these and the row's spacing of 40 make up the wide size: 280 + 40 + 280 = 600.
 */
const buttonSize: [number, number] = [280, 96];
const wideSize: [number, number] = [600, 96];

/** The player's profile, and the settings that their channel offers. */
export class SettingView extends BaseView {
  /**
   * The references down to eZoneLabel are set whenever render runs, so draw uses them unchecked.
   */
  private head!: ComHead;
  private nameLab!: Label;
  private descLab!: Label;
  private guildLab!: Label;
  private eZoneLabel!: Label;
  /**
   * These three exist only where render makes them: the dot with an editable profile, the reward
   * plate with joinQQBtn, the last with customBtn. Their users must check for undefined.
   */
  private editorBtnDot?: Dot;
  private eDCReward?: Node;
  private customBtn?: Node;

  /**
   * A listed event redraws the whole profile, so whoever dispatches one must have stored the new
   * value first.
   */
  override readonly handlers = {
    [EventConst.onChangeName]: this.draw,
    [EventConst.onChangeDesc]: this.draw,
    [EventConst.onChangeHead]: this.draw,
    [EventConst.RefreshRedPoint]: this.draw,
  };

  override render() {
    // The channel's set is read once per render; draw doesn't rebuild the grid.
    const { grid, isSocial = false, canDelete } = buttonSet();
    // agreementPage can return an empty string, and then the link is left out. Mini games are
    // excluded first; on WX and QQ they get the rich text with its own links instead.
    const hasPageLink = !isMiniGame() && !isSocial && Boolean(agreementPage());
    return (
      <Dialog title="ui_set1" width={680} spacing={22} onClose={() => this.close()}>
        <Field width={620} components={[use(MenuCover)]}>
          {this.renderPlayer(isSocial)}
          {this.renderFacts()}
        </Field>
        {grid.map((row) => (
          <Layout type="row" spacing={40} height={96}>
            {row.map((name) => name && this.renderButton(name, row.includes(null)))}
          </Layout>
        ))}
        {canDelete && (
          <TextButton
            name="eDeleteAccountBtn"
            text="ui_up_app14"
            colour="red"
            isSmall
            size={[200, 72]}
            onClick={askToDeleteAccount}
          />
        )}
        {hasPageLink && (
          <Line
            name="uaNode"
            text="ui_set_agreement"
            color={colours.blueEdge}
            components={[use(Button, { onClick: () => openPage(agreementPage()) })]}
          />
        )}
        {(isWX() || isQQ()) && (
          <RichText name="qqua" text="ui_set_links" fontSize={26} color={colours.blueEdge} handlers={agreementLinks} />
        )}
        <Line name="versionLabel" string={`ver:${Global.version}`} fontSize={22} />
      </Dialog>
    );
  }

  /**
   * With a social profile the head is a plain picture with neither button, pencil nor dot, and the
   * action at the side updates from the account. Otherwise the head opens its own view and the
   * action edits the name. The signature can be edited in both cases.
   */
  private renderPlayer(isSocial: boolean) {
    const head = (
      <Node
        name="changeHead"
        size={[130, 130]}
        components={isSocial ? [] : [use(Button, { onClick: () => openView(ViewType.SettingHeadView) })]}
      >
        <ComHead ref={(head) => (this.head = head)} />
        {!isSocial && <Sprite src="image/setting/edit" fit={[40, 40]} x={46} y={-44} />}
        {!isSocial && <Dot badge="avatarFrame" x={50} y={50} />}
      </Node>
    );
    const action = isSocial ? (
      <TextButton name="updateBtn" text="ui_set38" isSmall size={[124, 72]} onClick={updateFromSocialProfile} />
    ) : (
      <Node size={[124, 72]}>
        <TextButton
          name="editorBtn"
          text="ui_set29"
          isSmall
          size={[124, 72]}
          onClick={() => this.changeNameBtnClick()}
        />
        <Dot ref={(dot) => (this.editorBtnDot = dot)} x={50} y={28} />
      </Node>
    );
    return (
      <ItemRow size={[580, 170]} tile={head} action={action}>
        <Name name="nameLab" ref={(label) => (this.nameLab = label)} />
        <Node
          name="signature"
          size={[250, 54]}
          components={[use(Button, { onClick: () => openView(ViewType.SettingChangeView, "desc") })]}
        >
          <Ground src="image/kit/input" />
          <Sprite src="image/setting/edit" fit={[30, 30]} x={-102} />
          <Line name="descLab" ref={(label) => (this.descLab = label)} anchor={[0, 0.5]} x={-80} maxWidth={196} />
        </Node>
      </ItemRow>
    );
  }

  /**
   * The player's id is written once here, while guild and zone keep references because draw fills
   * them in.
   */
  private renderFacts() {
    return (
      <ItemRow size={[580, 150]}>
        <Line name="uid" text="ui_set9" values={{ 1: LoginData.uid }} color={colours.text} />
        <Layout type="row">
          <Line text="ui_set13" color={colours.text} />
          <Line name="guildLab" ref={(label) => (this.guildLab = label)} color={colours.text} />
        </Layout>
        <Line name="eZoneLabel" text="rankzone012" ref={(label) => (this.eZoneLabel = label)} color={colours.text} />
      </ItemRow>
    );
  }

  /** A wide one also takes the empty place at its right. */
  private renderButton(name: SettingButton, isWide: boolean) {
    const { icon, text, onClick } = buttons[name];
    // A wide button spans -300 to 300, so a narrow one in its left column would be centred at -300
    // + 140 = -160. Shifting by that puts the icon at -252 and the text at -204, in line with the
    // buttons of the other rows.
    const left = isWide ? -160 : 0;
    const button = (
      <Node name={name} size={isWide ? wideSize : buttonSize} components={[use(Button, { onClick })]}>
        <Ground src="image/kit/row" />
        <Sprite src={icon} fit={[60, 60]} x={left - 92} />
        <Line text={text} fontSize={30} color={colours.text} anchor={[0, 0.5]} x={left - 44} maxWidth={170} />
      </Node>
    );
    // Kept because the host's overlay is attached later, in onEffectComplete.
    if (name === "customBtn") this.customBtn = button;
    // The plate with the diamonds sits on the button's upper edge. Its amount is fixed here, and
    // draw decides whether it shows.
    if (name === "joinQQBtn") {
      this.eDCReward = button.add(
        <Sprite name="eDCReward" src="image/kit/level_plate" size={[104, 38]} x={84} y={46}>
          <Sprite src="image/comIcon/comIcon_diamond" fit={[36, 36]} x={-30} />
          <Caption string={String(LoginData.constConfig.joinDiscordDiamond)} fontSize={24} x={14} />
        </Sprite>,
      );
    }
    return button;
  }

  /**
   * The overlay is attached after the opening effect, when the button has come to rest at its
   * final place. Without customBtn nothing happens, and on a platform without createContactButton
   * the create callback returns undefined.
   */
  override onEffectComplete() {
    this.customBtn?.addComponent(use(HostOverlay, { create: (place) => platform.api.createContactButton?.(place) }));
  }

  /**
   * Needs the nodes from render. It can run any number of times, since it only overwrites values
   * on existing nodes.
   */
  override draw() {
    const { name, headImg, nowAvatarFrame, guild, myZoneId } = LoginData;
    this.head.initItem({ uid: 0, headImg, nowAvatarFrame });
    // The limit is 14 for the name and 12 for the signature, whose line is narrower because of the
    // pencil.
    this.nameLab.string = ReplaceCharEx(name, 14, "...");
    const signature = ReplaceCharEx(readSignature(), 12, "...");
    // Either a literal string or a text key is assigned. An empty signature is falsy, so the
    // translated prompt takes its place; the guild's name works the same way.
    Object.assign(this.descLab, signature ? { string: signature } : { text: "ui_set_signature" });
    Object.assign(this.guildLab, guild?.name ? { string: guild.name } : { text: "ui_set14" });
    this.eZoneLabel.values = { 1: myZoneId };
    // The dot needs a mini game, a set authDot and authDotShow, which changeNameBtnClick turns
    // off.
    if (this.editorBtnDot) this.editorBtnDot.count = isMiniGame() && Boolean(LoginData.authDot) && Global.authDotShow;
    // The plate goes once the stored step is no longer 0, that is, as soon as the link has been
    // followed.
    if (this.eDCReward) this.eDCReward.active = isCommunityUnvisited();
  }

  private changeNameBtnClick() {
    // Cleared before the event, because draw reads the flag while handling it; the other way round
    // the dot would stay lit until the next redraw.
    Global.authDotShow = false;
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
    openView(ViewType.SettingChangeRoleView);
  }
}
