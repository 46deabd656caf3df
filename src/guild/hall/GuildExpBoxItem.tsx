/*
 * Draws one reward box in the state its record and the guild's points give it, and claims it on a
 * tap. ActivityCard hands it a record through show, which must come before any tap, since both
 * click handlers read the stored box. A claim writes the reply into guild.guildData and then sends
 * an event, on which ActivityCard lays out all boxes anew.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { Glow } from "#core/kit/effects/Glow.tsx";
import { Caption, colours } from "#core/kit/index.ts";
import { showContents } from "#core/kit/info/explain.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { Button, Component, type Label, Node, Sprite, stopTweens, tween, use } from "#engine";
import { guild, takeGuildTotals } from "../guild.ts";
import type { GuildExpBoxRecord } from "./wire.ts";

/** A box on the activity bar: locked, ready or claimed. One that is not ready shows its contents. */
export class GuildExpBoxItem extends Component {
  private box!: GuildExpBoxRecord;
  private icon!: Sprite;
  private glow!: Node;
  private label!: Label;
  private claimButton!: Node;

  override render() {
    // The icon and the box are read at the tap, so a reused item shows the contents of its present
    // box.
    const peek = use(Button, { onClick: () => showContents(this.icon.node, this.box.rewards) });
    this.glow = <Glow side={140} y={44} />;
    this.claimButton = (
      <Node name="BtnClaim" y={30} size={[110, 130]} components={[use(Button, { onClick: () => this.claimBox() })]}>
        <Sprite src="image/kit/btn_green_small" size={[132, 64]} scale={0.7} y={-30}>
          <Caption text="guild84" y={4} fontSize={34} outlineColor={colours.greenEdge} />
        </Sprite>
      </Node>
    );
    return (
      <Node>
        {this.glow}
        <Sprite name="Icon" ref={(icon) => (this.icon = icon)} y={52} components={[peek]} />
        <Caption name="Need" ref={(label) => (this.label = label)} y={1} fontSize={24} outlineWidth={3} />
        {this.claimButton}
      </Node>
    );
  }

  show(box: GuildExpBoxRecord) {
    const { icon, label } = this;
    this.box = box;
    // Reaching the need exactly is enough: with a need of 200, 200 points make an unclaimed box
    // ready and 199 leave it locked.
    const isReady = !box.got && guild.guildData.exp >= box.need;
    // The claim button and the number share the foot of the box, so just one of them is active.
    this.glow.active = this.claimButton.active = isReady;
    label.node.active = !isReady;
    label.string = box.got ? i18n.t("guild168") : String(box.need);
    icon.src = `image/guild/merge/guild_icon${isReady ? 7 : 8}`;
    // A pooled item may still be swaying for the box it showed before, so the tween is stopped and
    // the icon set upright first.
    stopTweens(icon.node);
    icon.node.angle = 0;
    if (isReady)
      tween(icon.node).to(0.23, { angle: 20 }, "sineIn").to(0.23, { angle: -20 }, "sineOut").repeat().start();
  }

  private claimBox() {
    claim(
      ServerMsg.guild_got_exp_box,
      { id: this.box.id },
      {
        onReply: (reply) => {
          takeGuildTotals(reply);
          const { expLvl, expBoxsLvl, expBoxs, expBeginNum } = reply;
          // The new data must be in place before the event goes out, because ActivityCard reads it
          // from guild.guildData while redrawing. A claim can bring a new level with new boxes, so
          // all four fields change together.
          Object.assign(guild.guildData, { expLvl, expBoxsLvl, expBoxs, expBeginNum });
          EventCenter.dispatchEvent(EventConst.RefreshGuildExpBox);
        },
      },
    );
  }
}
