/*
 * Offers head pictures and frames in one grid and sends the player's choice to the server. The
 * view's `data` decides what `draw` shows: a reply with frames, or the heads when there is none.
 * `fetchFrames` gets that reply, either from the second tab or, in mini-games, on opening. Both
 * kinds of choice end in `wear`, which updates `LoginData`, tells the other views and closes this
 * one.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { Dialog, Dot, Scroll, Tabs, Tile } from "#core/kit/index.ts";
import { explain } from "#core/kit/info/explain.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import type { Reply } from "#core/net/wire.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { canShare, isMiniGame } from "#core/utils/channel.ts";
import { getHeadImgCount, getHeadMask, URLHeadImg } from "#core/utils/heads.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { Button, Layout, type Node, Sprite, type ToggleGroup, use } from "#engine";
import type { AvatarFrameEntry } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    /** The frames while they are shown; without them the heads. */
    SettingHeadView: Reply<"/player/show-avatar-frames"> | undefined;
  }
}

/**
 * The numbers are the positions in the `names` of the tabs and must keep their order.
 */
const tabs = { heads: 0, frames: 1 };
const cellSize: [number, number] = [170, 170];

/** Inviting friends earns it, which not every channel offers. */
const hostsFrame = 16;
/**
 * Frame 16 is left out only while it is locked and the channel cannot share; once unlocked it
 * shows everywhere. Other locked frames stay visible, with an explanation on tap.
 */
const isWithinReach = ({ id, unlock }: AvatarFrameEntry) => Boolean(unlock) || id !== hostsFrame || canShare();

/** The choice of a head picture and of its frame. In mini-games the head is the host's, so there are frames only. */
export class SettingHeadView extends BaseView<"SettingHeadView"> {
  /**
   * Undefined in mini-games, where no tabs are rendered.
   */
  private group?: ToggleGroup;
  private grid!: Node;

  override render() {
    return (
      <Dialog title={isMiniGame() ? "ui_frame2" : "ui_frame3"} spacing={20} onClose={() => this.close()}>
        {!isMiniGame() && (
          <Tabs
            names={["ui_head_tab", "ui_frame2"]}
            dots={[undefined, "avatarFrame"]}
            ref={(group) => (this.group = group)}
            onSelect={(tab) => (tab === tabs.heads ? this.turnTo(undefined) : this.fetchFrames())}
          />
        )}
        <Scroll most={640}>
          <Layout ref={({ node }) => (this.grid = node)} type="grid" spacing={12} width={534} />
        </Scroll>
      </Dialog>
    );
  }

  override onOpen() {
    // Without tabs nothing else would start the request.
    if (isMiniGame()) this.fetchFrames();
  }

  override draw() {
    this.grid.removeChildren();
    // In mini-games the grid stays empty until the reply has come.
    if (this.data) this.showFrames(this.data.avatarFrameList);
    else if (!isMiniGame()) this.showHeads();
  }

  private showHeads() {
    for (let id = 1; id <= getHeadImgCount(); id++) {
      // The worn head is stored as text, so number 3 is compared as "3".
      const isWorn = String(id) === LoginData.headImg;
      this.grid.add(
        <SettingHeadItem
          name={`head${id}`}
          src={URLHeadImg(id)}
          isWorn={isWorn}
          onClick={() => this.chooseHead(String(id))}
        />,
      );
    }
  }

  /** The tab changes only once the frames are there. */
  private fetchFrames() {
    const { group } = this;
    // Puts the selection back on the heads, which the grid still shows while the request runs. If
    // it fails, tab and content still agree.
    if (group) group.selected = tabs.heads;
    const take = (reply: Reply<"/player/show-avatar-frames">) => {
      // The view may have been closed while the request was under way.
      if (!this.isValid) return;
      if (group) group.selected = tabs.frames;
      this.turnTo(reply);
    };
    // Without tabs, only another opening can ask for them again.
    const giveUp = () => this.isValid && !group && this.close();
    HttpServer._ins.getReq(ServerMsg.player_show_avatar_frames, {}, take, giveUp);
  }

  private showFrames(frames: AvatarFrameEntry[]) {
    // Seeing the frames counts as having noticed the new ones. The single dots below come from the
    // reply and still show this time.
    LoginData.avatarFrameDot = 0;
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
    for (const frame of frames.filter(isWithinReach)) {
      const { id, unlock, dot } = frame;
      // The tap handler uses `cell` only later, when the assignment is done, to place the
      // explanation at this tile.
      const cell: Node = this.grid.add(
        <SettingHeadItem
          name={`frame${id}`}
          src={getHeadMask(id)}
          isWorn={id === LoginData.nowAvatarFrame}
          isLocked={!unlock}
          isNew={dot > 0}
          onClick={() => (unlock ? this.chooseFrame(id) : explainFrame(frame, cell))}
        />,
      );
    }
  }

  private chooseHead(headImg: string) {
    const { name, gender } = LoginData;
    // The request carries name and figure as well, so the present ones are sent along unchanged.
    submit(ServerMsg.player_set_name, { name, headImg, gender }, { onReply: () => this.wear({ headImg }) });
  }

  private chooseFrame(id: number) {
    submit(
      ServerMsg.player_choose_avatar_frames,
      { id },
      { onReply: ({ nowAvatarFrame }) => this.wear({ nowAvatarFrame }) },
    );
  }

  /**
   * Gets just the one field that changed, so the other half of the look stays as it is.
   * `LoginData` must be set before the event, since `MenuTop` reads the new head from there.
   */
  private wear(look: { headImg: string } | { nowAvatarFrame: number }) {
    TipSuccess.show(i18n.t("ui_set30"));
    Object.assign(LoginData, look);
    EventCenter.dispatchEvent(EventConst.onChangeHead);
    this.close();
  }
}

const explainFrame = ({ name, des }: AvatarFrameEntry, node: Node) =>
  explain(node, { name: i18n.t(name), desc: i18n.t(des) });

interface ItemProps {
  name: string;
  src: string;
  isWorn: boolean;
  isLocked?: boolean;
  isNew?: boolean;
  onClick: () => void;
}

/**
 * For the colour, locked goes before worn. A locked tile keeps its button, because the tap
 * explains the frame.
 */
const SettingHeadItem = ({ name, src, isWorn, isLocked, isNew, onClick }: ItemProps) => (
  <Tile
    name={name}
    src={src}
    size={cellSize}
    colour={isLocked ? "grey" : isWorn ? "orange" : "blue"}
    components={[use(Button, { onClick })]}
  >
    {isLocked && <Sprite name="Lock" src="image/setting/lock" />}
    {isWorn && <Sprite src="image/kit/check" fit={[52, 52]} x={56} y={-54} />}
    {isNew && <Dot count x={66} y={66} />}
  </Tile>
);
