/*
 * Draws one row of the friends list and lets its gift button collect or send the day's die.
 * `onData` rebuilds the row from the friend's record and picks the gift's look by `status`. A tap
 * goes through `claim` with the `takeGifts` options, whose reply handler updates the shared friend
 * record and then dispatches `RefreshFriendList`.
 */
import { claim } from "#core/flows/claim.ts";
import { ComRewardType } from "#core/flows/ViewManager.ts";
import { Caption, ComHead, colours, Follow, ItemRow, Line, Name, Tile } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { genderUrl } from "#core/utils/ResourceUrl.ts";
import { ReplaceCharEx } from "#core/utils/texts.ts";
import { getNowTime, showElapseTime } from "#core/utils/times.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { Button, Node, Sprite, use } from "#engine";
import { guildLine, nameWithRemark } from "./remarks.ts";
import { takeGifts } from "./takeGifts.ts";
import type { FriendEntry } from "./wire.ts";
import { canExchange, FriendDonateStatus } from "./wireStates.ts";

const onlineSeconds = 180;
const dice = "image/friend/merge2/f_dice";
/**
 * The look for a status without an entry in `giftLooks`, such as `FriendDonateStatusFinish`: the
 * die with a tick and no caption.
 */
const finished = { icon: dice, mark: "image/comIcon/image_ok0", text: undefined };
const giftLooks: Partial<Record<FriendDonateStatus, { icon: string; mark?: string; text?: TextKey }>> = {
  [FriendDonateStatus.FriendDonateStatusCanGot]: { icon: dice, text: "friend_takeDie" },
  [FriendDonateStatus.FriendDonateStatusCanSend]: {
    icon: dice,
    mark: "image/friend/merge2/f_icon2",
    text: "friend_giveDie",
  },
  [FriendDonateStatus.FriendDonateStatusWaitGot]: { icon: "image/friend/merge2/f_dice2" },
};

/** A friend, with the day's gift. */
export class FriendItem extends BaseItem<FriendEntry> {
  override render() {
    // A new remark changes the shown name but not the record, so the row redraws itself from the
    // data it has. Without data there is nothing to draw yet.
    const run = () => this.data && this.onData();
    return (
      <Node
        name="FriendItem"
        size={[600, 150]}
        components={[use(Follow, { events: [EventConst.RefreshPlayerNotes], run })]}
      />
    );
  }

  override onData() {
    const { data } = this;
    const { icon, mark, text } = giftLooks[data.status] ?? finished;
    // Counted in seconds, like `offlineAt`. An absence of 179 shows the online text, and one of
    // 180 already shows the elapsed time.
    const away = Math.floor(getNowTime() - data.offlineAt);
    const presence =
      away < onlineSeconds ? { text: "friend16" as const, color: colours.stamp } : { string: showElapseTime(away) };
    const gift = (
      <Tile
        name="BtnGift"
        src={icon}
        size={[100, 100]}
        components={[use(Button, { onClick: () => this.onEnergyBtnClick() })]}
      >
        {mark && <Sprite src={mark} fit={[46, 46]} x={34} y={28} />}
        {text && <Caption text={text} y={-42} fontSize={24} />}
      </Tile>
    );
    const head = <ComHead name="Head" number="petScore" y={8} data={data} />;
    const showCard = () => head.getComponent(ComHead)?.showCard();
    // The row is built anew for each record, so the old children must go first or they would pile
    // up.
    this.node.removeChildren();
    this.node.add(
      <ItemRow size={[600, 150]} tile={head} action={gift} onClick={showCard}>
        <Name name="Name" string={ReplaceCharEx(nameWithRemark(data), 22, "...")} fontSize={30} />
        <Line string={guildLine(data.guildName)} fontSize={22} />
        <Line name="Presence" {...presence} fontSize={22} />
      </ItemRow>,
    );
    this.node.add(<Sprite src={genderUrl(data.gender)} fit={[32, 32]} x={-180} y={50} />);
  }

  private onEnergyBtnClick() {
    // The button is there in every state. While the friend's gift is awaited or the day's exchange
    // is finished, a tap ends here without a request.
    if (!canExchange(this.data)) return;
    // One die after the other: it flies up without a pop-up between them.
    claim(ServerMsg.friend_donate, { fid: this.data.uid }, { ...takeGifts, style: ComRewardType.comReward3 });
  }
}
