/*
 * Renders the defence part of a block's dialog in its two forms: a card for the present defender,
 * or an open post that offers to defend or invite. Both are plain functions without state. What a
 * button does is passed in by the caller, which also chooses between the two forms.
 */
import { ComHead, colours, Field, Line, Name, TextButton } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { Layout, Node, Sprite } from "#engine";
import { PetRow } from "../GuildGoldWashPetItem.tsx";
import { goldWashImages } from "../pictures.ts";
import type { GoldWashDefenderRecord } from "../wire.ts";
import { contentWidth, Fact } from "./parts.tsx";

/**
 * Turns a union of names into an object type with one callback for each, so a caller that forgets
 * a button fails to compile.
 */
type Actions<Name extends string> = Record<Name, () => void>;

type DefenderProps = { defender: GoldWashDefenderRecord } & Actions<
  "onRecords" | "onWithdraw" | "onChange" | "onCollect"
>;

/** Who defends a block, and with which pets. The player's own defence has its controls. */
export function DefenderCard({ defender, onRecords, onWithdraw, onChange, onCollect }: DefenderProps) {
  const { uid, name, cnt, score, pets, des, addGuildCoin } = defender;
  // Ownership goes by the player's `uid`, not by guild. Other members see the same card, but with
  // the records button alone.
  const isOwn = uid === LoginData.uid;
  // The reward shows only to the defender and only above zero, so collecting is never offered for
  // nothing.
  const hasReward = isOwn && addGuildCoin > 0;
  // The three facts give up 170 of their width when the reward stands at the right of the same
  // row. Without the narrower width a long name could run into the coins and the button.
  const width = hasReward ? 270 : 440;
  return (
    <Field name="Defender" width={contentWidth} spacing={6}>
      <Node size={[560, 104]}>
        <ComHead data={defender} scale={0.88} x={-228} />
        <Fact name="DefenderName" text="guildGoldWash23" value={name} x={-164} y={34} width={width} />
        <Fact name="Wins" text="guildGoldWash27" value={i18n.t("rankzone09", { 1: cnt })} x={-164} width={width} />
        <Fact text="guildGoldWash28" value={formatNum(score)} x={-164} y={-34} width={width} />
        {hasReward && (
          <Node name="Reward" x={200}>
            <Line text="guildGoldWash24" fontSize={22} y={50} />
            <Sprite src={getRewardObj("guildCoin").icon} fit={[34, 34]} x={-32} y={20} />
            <Name string={`x${addGuildCoin}`} fontSize={26} anchor={[0, 0.5]} x={-12} y={20} />
            <TextButton name="BtnCollect" text="ui_pets35" isSmall scale={0.8} y={-27} onClick={onCollect} />
          </Node>
        )}
      </Node>
      <PetRow pets={pets} />
      {des !== "" && <Line name="Note" string={des} color={colours.short} fontSize={22} />}
      <Layout type="row" spacing={16} align="center" height={72}>
        <TextButton name="BtnRecords" text="guildGoldWash26" colour="blue" isSmall onClick={onRecords} />
        {isOwn && <TextButton name="BtnWithdraw" text="guildGoldWash25" colour="red" isSmall onClick={onWithdraw} />}
        {isOwn && <TextButton name="BtnChange" text="guildGoldWash29" colour="orange" isSmall onClick={onChange} />}
      </Layout>
    </Field>
  );
}

/**
 * Stands in place of `DefenderCard` while the block has no `defense`.
 */
export const OpenPost = ({ onDefend, onInvite }: Actions<"onDefend" | "onInvite">) => (
  <Field name="OpenPost" width={contentWidth}>
    <Layout type="row" spacing={12} align="center" height={64}>
      <Sprite src={`${goldWashImages}mark_protected`} />
      <Name text="ui_rank3" color={colours.soft} />
    </Layout>
    <Layout type="row" spacing={20} align="center" height={96}>
      <TextButton name="BtnInvite" text="guildGoldWash31" colour="blue" onClick={onInvite} />
      <TextButton name="BtnDefend" text="guildGoldWash30" colour="orange" onClick={onDefend} />
    </Layout>
  </Field>
);
