import { submit } from "#core/data/claim.ts";
import { Global } from "#core/data/Global.ts";
import { LoginData } from "#core/data/LoginData.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { Dialog, Input, SectionTitle, TextButton } from "#core/kit/index.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { platform } from "#core/platform.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ReplaceCharEx } from "#core/utils/texts.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Button, type EditBox, Layout, type Node, Skeleton, Sprite, use } from "#engine";
import { announceInvest } from "./talks.ts";

declare module "#core/feature.ts" {
  interface Events {
    RefreshRoleGender: boolean | undefined;
  }
}

enum Gender {
  girl = 0,
  boy = 1,
}

const nameWidth = 14;
/** Suggestions are fetched in batches, and again when only a few are left. */
const suggestions = { batch: 10, fewest: 3 };

/** A new player chooses the mayor's figure and name. Only a confirmed name closes it. */
export class SelectRoleView extends BaseView {
  private _gender = Gender.boy;
  private _nameList: string[] = [];
  private NameEditBox!: EditBox;
  private SelectedNodes: Node[] = [];
  private SelectedButtons: Button[] = [];
  private figures: Skeleton[] = [];

  override render() {
    return (
      <Dialog title="ui_dice77" spacing={22}>
        <SectionTitle text="ui_dice78" />
        <Layout type="row" spacing={28}>
          {this.renderChoice("BtnBoy", Gender.boy)}
          {this.renderChoice("BtnGirl", Gender.girl)}
        </Layout>
        <SectionTitle text="ui_dice79" />
        <Layout type="row" spacing={16} align="center">
          <Input
            name="NameEditBox"
            ref={(box) => (this.NameEditBox = box)}
            size={[430, 80]}
            placeholder="ui_dice79"
            maxLength={nameWidth}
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

  private renderChoice(name: string, gender: Gender) {
    const button = use(Button, { onClick: () => this.selectGender(gender) });
    this.SelectedButtons[gender] = button;
    return (
      <Sprite name={name} src={`image/role/card_${Gender[gender]}`} size={[254, 320]} components={[button]}>
        <Skeleton
          ref={(figure) => (this.figures[gender] = figure)}
          src={`spine/guide/mayor_${Gender[gender]}`}
          y={-128}
        />
        <Sprite name="Selected" ref={({ node }) => (this.SelectedNodes[gender] = node)} src="image/role/selected" />
      </Sprite>
    );
  }

  override onOpen() {
    const profile = socialProfile();
    if (profile) this.showName(profile.name);
    else this.randomName();
    this.selectGender(profile?.gender ?? Gender.boy);
  }

  override onClose() {
    announceInvest();
  }

  private selectGender(chosen: Gender) {
    this._gender = chosen;
    for (const gender of [Gender.girl, Gender.boy]) {
      const isChosen = gender === chosen;
      this.SelectedNodes[gender]!.active = isChosen;
      // Not `interactable`, which would grey the chosen figure.
      this.SelectedButtons[gender]!.enabled = !isChosen;
      this.figures[gender]!.animation = isChosen ? "selectRole" : "idle";
    }
  }

  private showName(name: string) {
    this.NameEditBox.string = ReplaceCharEx(name, nameWidth);
  }

  private randomName() {
    const showNext = () => {
      const name = this._nameList.shift();
      if (name !== undefined) this.showName(name);
    };
    if (!this._nameList.length) return this.fetchNames(showNext);
    showNext();
    if (this._nameList.length < suggestions.fewest) this.fetchNames();
  }

  private fetchNames(then?: () => void) {
    HttpServer._ins.getReq(ServerMsg.player_random_name, { cnt: suggestions.batch }, (names) => {
      this._nameList.push(...names);
      if (this.isValid) then?.();
    });
  }

  private onClickBtnSure() {
    const choice = { name: this.NameEditBox.string, gender: this._gender };
    const onReply = () => {
      LoginData.name = choice.name;
      LoginData.gender = choice.gender;
      LoginData.stat.rename++;
      EventCenter.dispatchEvent(EventConst.RefreshRoleGender, true);
      this.close();
    };
    submit(ServerMsg.player_set_name, { ...choice, headImg: LoginData.headImg }, { onReply });
  }
}

/** The name and gender of the player's social account, where the app knows one and it can be read. */
function socialProfile() {
  if (!Global.channel.includes("baidu")) return null;
  try {
    const { name, gender } = JSON.parse(platform.getFBUserInfo());
    return typeof name === "string" ? { name, gender: gender === "female" ? Gender.girl : Gender.boy } : null;
  } catch {
    return null;
  }
}
