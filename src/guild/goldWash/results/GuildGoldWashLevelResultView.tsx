/*
 * Presents how the guild's arena has changed, with a look chosen by the sign of change. A rise or
 * a fall shows the old badge, an arrow and the new badge growing in; no change shows one badge in
 * the middle. On closing, the server is told that the result was seen.
 */
import { colours, Dialog, Line, Rays } from "#core/kit/index.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Node, Sprite, tween } from "#engine";
import { GuildGoldBadgeCell } from "../arena/GuildGoldBadgeCell.tsx";
import { goldWashState } from "../GuildGoldWashCtl.ts";
import { goldWashImages } from "../pictures.ts";

type CourtResultType = "success" | "defeat" | "unChange";

const looks: Record<CourtResultType, { title: TextKey; color: number }> = {
  success: { title: "guildGoldWash90", color: colours.stamp },
  defeat: { title: "guildGoldWash91", color: colours.redEdge },
  unChange: { title: "guildGoldWash92", color: colours.text },
};

/** The guild's arena after the last week. */
export class GuildGoldWashLevelResultView extends BaseView {
  override render() {
    const { change, id, name, icon, des } = goldWashState().popGradeChange!;
    // A change of 1 gives success, -1 gives defeat and 0 gives unChange.
    const { title, color } = looks[change > 0 ? "success" : change < 0 ? "defeat" : "unChange"];
    const badge = (index: number, x: number, scale: number) => (
      <GuildGoldBadgeCell data={{ id: id[index]!, name: name[index]!, icon: icon[index]! }} x={x} scale={scale} />
    );
    // A function, so that the badge and its tween come into being only when the arena has changed.
    // The badge starts at scale 0, stays hidden for 0.4 seconds, then grows past 1.25 and settles
    // back to it.
    const newBadge = () => {
      const node = badge(1, 150, 0);
      tween(node).delay(0.4).to(0.4, { scale: 1.25 }, "backOut").start();
      return node;
    };
    const onBackdrop = () => {
      SoundManager._ins.playEffect(SoundType.normal_close_btn);
      this.close();
    };
    return (
      <Dialog title={title} spacing={20} onClose={() => this.close()} onBackdrop={onBackdrop}>
        <Node size={[580, 280]}>
          <Sprite src={goldWashImages + (change < 0 ? "desert_dull" : "desert")} />
          {change > 0 && <Rays side={260} x={150} />}
          {change === 0
            ? badge(0, 0, 1.25)
            : [badge(0, -170, 1), <Sprite name="Arrow" src="image/kit/arrow_big" fit={[84, 84]} x={-26} />, newBadge()]}
        </Node>
        <Line name="Result" string={des} color={color} fontSize={28} align="center" maxWidth={540} />
        <Line text="guildGoldWash120" fontSize={24} />
      </Dialog>
    );
  }

  override onCloseBefore() {
    // Sent from the closing hook, because the close button and the backdrop both end in close.
    // Nothing waits for the answer.
    HttpServer._ins.postReq(ServerMsg.guild_gold_wash_read_pop_change, {});
  }
}
