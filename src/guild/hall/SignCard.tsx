/*
 * Lets the player sign in once and claim up to three boxes that depend on how many members have
 * signed in. Both requests answer with the same kind of reply, which takeReply writes into
 * guild.guildData, and show then draws the card from there. RefreshGuildHallBaseInfo also runs
 * show, for instance when a push changes the count. A tap on a box that is still short of members
 * goes out through onExplain instead.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { Caption, Follow, Line, TextButton } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Button, Component, type Label, Node, Skeleton, use } from "#engine";
import { guild, takeGuildTotals } from "../guild.ts";
import { memberLimit } from "../wireRules.ts";
import { HallCard } from "./HallCard.tsx";
import { TipBar } from "./TipBar.tsx";
import type { GuildSignReply } from "./wire.ts";

const barWidth = 420;
const marks = [5, 10, 15, 20];
const boxClips = { shut: "lihe_01", opening: "lihe_02", open: "lihe_03", ready: "lihe_04" };

/**
 * Marks and boxes share this scale with the bar's filling, so a box stands where the bar ends once
 * its need is met. Half of memberLimit lies at 210 of 420.
 */
const placeOf = (count: number) => (barWidth * count) / memberLimit;

function takeReply(reply: GuildSignReply) {
  // A reply may leave out exp. The default then keeps the present points, which Object.assign
  // would otherwise overwrite with undefined.
  const { sign, signCnt, signRewards, signBoxs, exp = guild.guildData.exp } = reply;
  Object.assign(guild.guildData, { sign, signCnt, signRewards, signBoxs, exp });
  takeGuildTotals(reply);
}

/** The daily sign-in, and three boxes that open as more members sign in. */
export class SignCard extends Component {
  /** Explains a box that cannot be opened yet. */
  onExplain!: (box: Node, text: string) => void;
  private bar!: TipBar;
  private button!: Button;
  private buttonLabel!: Label;
  private boxes: Skeleton[] = [];
  /** Why somebody who has just changed guilds cannot sign in. */
  private elsewhere!: Node;

  override render() {
    const follow = use(Follow, { events: [EventConst.RefreshGuildHallBaseInfo], run: () => this.show() });
    this.elsewhere = (
      <Line name="Elsewhere" text="guild_signedElsewhere" fontSize={20} align="center" x={-250} y={-86} />
    );
    return (
      <HallCard name="Sign" text="guild115" components={[follow]}>
        {this.elsewhere}
        <TextButton
          name="BtnSign"
          ref={(button) => (this.button = button)}
          labelRef={(label) => (this.buttonLabel = label)}
          isSmall
          size={[170, 84]}
          x={-250}
          y={-26}
          onClick={() => this.sign()}
        />
        <TipBar ref={(bar) => (this.bar = bar)} x={-132} y={-38} width={barWidth}>
          {marks.map((mark) => (
            <Caption string={String(mark)} x={placeOf(mark)} y={1} fontSize={24} outlineWidth={3} />
          ))}
          {[0, 1, 2].map((index) => (
            <Node
              name={`SignBox${index}`}
              y={60}
              size={[96, 100]}
              components={[use(Button, { onClick: () => this.tapBox(index) })]}
            >
              <Skeleton ref={(box) => (this.boxes[index] = box)} src={`spine/guild/signBox${index + 1}`} y={-44} />
            </Node>
          ))}
        </TipBar>
      </HallCard>
    );
  }

  private show() {
    const { sign, signCnt, signBoxs } = guild.guildData;
    this.bar.show(signCnt, signCnt / memberLimit);
    this.button.interactable = !sign;
    this.buttonLabel.text = sign ? "guild153" : "guild145";
    // A player marked as signed in while this guild counts nobody must have signed in with another
    // guild, so the line explains the disabled button.
    this.elsewhere.active = Boolean(sign) && signCnt === 0;
    for (const [index, { got, need }] of signBoxs.entries()) {
      // Records and skeletons are matched by index. Render makes three skeletons, so signBoxs may
      // hold no more than three.
      const box = this.boxes[index]!;
      // The parent is the node that takes the tap, so moving it keeps picture and touch area
      // together.
      box.node.parent!.x = placeOf(need);
      if (got) box.play(boxClips.open);
      else box.play(signCnt >= need ? boxClips.ready : boxClips.shut, { loop: true, restart: false });
    }
  }

  private sign() {
    claim(
      ServerMsg.guild_sign,
      {},
      {
        onReply: (reply) => {
          takeReply(reply);
          // Signing in can raise the activity points, which ActivityCard shows. This card does not
          // listen to that event, so it redraws itself below, unless it was destroyed while the
          // request ran.
          EventCenter.dispatchEvent(EventConst.RefreshGuildExpBox);
          if (this.isValid) this.show();
        },
      },
    );
  }

  /**
   * The order of the checks matters: a claimed box only gives a notice, then one short of members
   * names its rewards, and what is left is claimed. With a need of 10, a count of 7 explains and a
   * count of 10 claims.
   */
  private tapBox(index: number) {
    const { signCnt, signBoxs } = guild.guildData;
    const { id, got, need, rewards } = signBoxs[index]!;
    const box = this.boxes[index]!;
    if (got) return TipDefeat.show(i18n.t("guild189"));
    if (signCnt < need) {
      const names = Object.keys(rewards).map((type) => getRewardObj(type).name);
      return this.onExplain(box.node.parent!, names.join("、"));
    }
    claim(
      ServerMsg.guild_got_sign_box,
      { id },
      {
        onReply: (reply) => {
          takeReply(reply);
          // Show is not called here, since it would play the open clip at once and cut off the
          // opening.
          if (this.isValid) box.play(boxClips.opening, { next: boxClips.open });
        },
      },
    );
  }
}
