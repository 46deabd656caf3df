/*
 * Shows a row per star with its holder, a box that opens the tier list and a claim button, and a
 * countdown below them. The rows are drawn from the records in the view's data; a claim marks its
 * record and redraws the list. The button works for a holder who has not claimed yet; for other
 * players it is disabled with a refusal text.
 */
import { Deadline } from "#core/data/Deadline.ts";
import { claim } from "#core/flows/claim.ts";
import { ComHead, colours, Dialog, Fit, Name, pointsOut, TextButton, TimeLabel } from "#core/kit/index.ts";
import { ListField } from "#core/kit/panels/ListField.tsx";
import { listRow } from "#core/kit/panels/listRow.tsx";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { formatTime, timeIn } from "#core/utils/times.ts";
import type { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { Button, Sprite, use } from "#engine";
import { askAsMember, GuildProxy, takeGuildTotals } from "../guild.ts";
import { guildPicture } from "../pictures.ts";
import type { GuildStarRowRecord, GuildStarShowReply } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    GuildStarRewardView: GuildStarShowReply;
  }
}

/**
 * Asks for the tiers at each tap rather than keeping them, and adds the title key that the tier
 * view needs. If the request rejects, no view opens.
 */
async function showTiers({ type, name }: GuildStarRowRecord) {
  const reply = await askAsMember("/guild/star-show-config", { type });
  openView(ViewType.GuildStarRewardConfigView, { ...reply, name });
}

function GuildStarRewardItem({ star, onClaim }: { star: GuildStarRowRecord; onClaim: () => void }) {
  // A holder whose `uid` is not above 0 is drawn as a vacant star, with a fixed picture and text
  // in place of head and name.
  const holder = GuildProxy.getMemberByUid(star.uid);
  // Three cases follow for the button: own and unclaimed enables it, own and claimed disables it
  // under another label, and somebody else's disables it with a refusal.
  const isOwn = holder.uid === LoginData.uid;
  const left = { x: -146, anchor: [0, 0.5] as [number, number] };
  return (
    <Sprite src={guildPicture(`gN_star_bg_${star.type}`)} size={[590, 160]} components={[pointsOut()]}>
      {holder.uid > 0 ? (
        <ComHead data={holder} x={-220} y={3} />
      ) : (
        <Sprite src={guildPicture("gN_item4")} x={-220} y={3} />
      )}
      <Name text={star.name} fontSize={34} color={colours.orangeEdge} {...left} y={28} />
      <Name
        name="Holder"
        {...(holder.uid > 0 ? { string: holder.name } : { text: "guild254" })}
        fontSize={26}
        {...left}
        y={-24}
        components={[use(Fit, { width: 170 })]}
      />
      <Sprite
        name="BtnBox"
        src={guildPicture(`gN_star_box_${star.type}`)}
        fit={[112, 112]}
        x={86}
        y={6}
        components={[use(Button, { onClick: () => showTiers(star) })]}
      />
      <TextButton
        name="BtnClaim"
        text={isOwn && star.got ? "guild168" : "guild84"}
        isSmall
        size={[128, 72]}
        x={214}
        refusal={isOwn ? undefined : "guild239"}
        ref={(button) => (button.interactable = isOwn && !star.got)}
        onClick={onClaim}
      />
    </Sprite>
  );
}

/** Last week's stars with their boxes. */
export class GuildStarRewardView extends BaseView<"GuildStarRewardView"> {
  private list!: BaseList<GuildStarRowRecord>;
  /**
   * The label gets this object in `render`, and `draw` sets its time later; assigning a new object
   * here would leave the label on the old one.
   */
  private timeLeft = new Deadline();

  override render() {
    // Built inside `render` because the claim handler of a row needs this view.
    const item = listRow([590, 160], (star: GuildStarRowRecord) => (
      <GuildStarRewardItem star={star} onClaim={() => this.claimBox(star)} />
    ));
    const format = timeIn("guild225", formatTime);
    return (
      <Dialog title="guild237" width={680} spacing={16} onClose={() => this.close()}>
        <Name text="guild236" fontSize={30} />
        <ListField item={item} size={[590, 670]} ref={(list) => (this.list = list)} />
        <TimeLabel name="Time" format={format} deadline={this.timeLeft} fontSize={26} color={colours.soft} />
      </Dialog>
    );
  }

  override draw() {
    this.list.replaceAll(this.data.guildStars);
    // One second is held back: a `remainTime` of 3600 is set as 3599.
    this.timeLeft.set(this.data.remainTime - 1, this.data);
  }

  private claimBox(star: GuildStarRowRecord) {
    claim(
      ServerMsg.guild_star_got,
      { type: star.type },
      {
        onReply: (reply) => {
          // The mark goes on the record before the redraw, since `got` decides the button's label
          // and state.
          star.got = 1;
          takeGuildTotals(reply);
          // The view may have been closed while the request ran; the totals above are taken
          // regardless.
          if (this.isValid) this.draw();
        },
      },
    );
  }
}
