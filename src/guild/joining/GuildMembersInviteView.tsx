/*
 * Shows an invitation as a folded letter that opens up once the view's opening effect is over.
 * `onOpen` builds the guild's plate and four hidden parts from the reply passed in as view data:
 * the leader, a slogan and two buttons. `onEffectComplete` then stretches the letter and pops the
 * parts in at staggered delays, so it relies on `letter` from `render` and `parts` from `onOpen`.
 * Accepting sends the join request, and the reply decides between entering the guild and showing a
 * toast.
 */
import { submit } from "#core/flows/claim.ts";
import { Caption, ComHead, colours, Dialog, Fit, Line, Name, TextButton } from "#core/kit/index.ts";
import type { Reply } from "#core/net/wire.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { i18n } from "#core/text/i18n.ts";
import { getRandomRange } from "#core/utils/random.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { Node, Sprite, tween, use } from "#engine";
import { GuildProxy } from "../guild.ts";
import { enterGuild } from "../membership.ts";
import { JoinRule } from "../wireRules.ts";

declare module "#core/feature.ts" {
  interface Views {
    GuildMembersInviteView: Reply<"/guild/recommend-show">;
  }
}

const sloganCount = 5;
/**
 * The dialog is rendered at `folded` and its `View` node is tweened to `open`, so the letter grows
 * by 823 - 395 = 428.
 */
const heights = { folded: 395, open: 823 };
const onSky = { x: 92, outlineColor: colours.blueEdge };

/** A guild's leader invites a player who has no guild. The letter unfolds after it has appeared. */
export class GuildMembersInviteView extends BaseView<"GuildMembersInviteView"> {
  private letter!: Node;
  /** What appears as the letter unfolds, with its delay and its scale. */
  private parts: [node: Node, delay: number, scale: number][] = [];

  override render() {
    const root = <Dialog title="guild283" height={heights.folded} onClose={() => this.close()} />;
    this.letter = root.find("View")!;
    return root;
  }

  override onOpen() {
    const { guildInfo, bossInfo } = this.data;
    // This changes only the label and colour of the accept button. The click sends the same
    // request under either rule, and the reply tells whether the player is in.
    const isApplying = guildInfo.verify === JoinRule.approval;
    const head = (
      <Node x={-206} y={-314}>
        <ComHead data={bossInfo} number="prestige" y={14} />
        <Name name="InviteName" string={bossInfo.name} y={-80} fontSize={28} components={[use(Fit, { width: 150 })]} />
      </Node>
    );
    const tip = (
      <Sprite src="image/kit/dialog_field" size={[400, 190]} x={80} y={-326}>
        <Line
          text={`guildSlogan${getRandomRange(1, sloganCount + 1, true)}` as TextKey}
          align="center"
          color={colours.text}
          fontSize={28}
          maxWidth={340}
        />
      </Sprite>
    );
    const refuse = (
      <TextButton name="BtnRefuse" text="guild35" colour="red" x={-145} y={-520} onClick={() => this.close()} />
    );
    const accept = (
      <TextButton
        name="BtnAccept"
        text={isApplying ? "guild4" : "guildMatch50"}
        colour={isApplying ? "blue" : "orange"}
        x={145}
        y={-520}
        onClick={() => this.onClickBtnAccept()}
      />
    );
    this.parts = [
      [head, 0.1, 0.95],
      [tip, 0.3, 1],
      [refuse, 0.5, 1],
      [accept, 0.5, 1],
    ];
    // Hidden before they are added, so that they do not hang below the folded letter during the
    // opening effect. `onEffectComplete` makes them active again.
    for (const [node] of this.parts) node.active = false;
    this.letter.add(
      <Node margins={{ centerX: 0, top: 200 }}>
        <Sprite src="image/guild/invitation" y={-44}>
          <Sprite src={GuildProxy.getGuildIcon(guildInfo.icon)} size={[170, 170]} x={-170} y={4} />
          <Caption
            name="GuildName"
            string={`${i18n.t("guild1")}:${guildInfo.name}`}
            {...onSky}
            fontSize={36}
            y={40}
            components={[use(Fit, { width: 330 })]}
          />
          <Caption string={`ID：${guildInfo.id}`} {...onSky} y={-14} />
        </Sprite>
        {this.parts.map(([node]) => node)}
      </Node>,
    );
  }

  override onEffectComplete() {
    tween(this.letter).to(0.3, { height: heights.open }, "backOut").start();
    for (const [node, delay, scale] of this.parts) {
      // Scale 0 is set together with `active`, or a part would stand at full size until its delay
      // is over. All tweens start at the same moment: the letter is done at 0.3, while the buttons
      // wait until 0.5 and reach their scale at 0.8.
      Object.assign(node, { active: true, scale: 0 });
      tween(node).delay(delay).to(0.3, { scale }, "backOut").start();
    }
  }

  private onClickBtnAccept() {
    submit(
      ServerMsg.guild_join,
      { id: this.data.guildInfo.id },
      {
        // Only a reply with `success` 1 carries the guild record that `enterGuild` needs. With 0
        // the player stays without a guild and just sees the toast.
        onReply: (reply) => {
          this.close();
          if (reply.success === 1) enterGuild(reply.guild);
          else TipSuccess.show(i18n.t("guild194"));
        },
      },
    );
  }
}
