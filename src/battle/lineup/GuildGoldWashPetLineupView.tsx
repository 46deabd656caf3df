/*
 * Lets the player pick a team for attack or defence in the guild's map battle, on top of
 * LineupPicker. The cooldowns in goldWashState decide which pets rest; rows puts them last and
 * freePets leaves them out of the one-key choice. onOpen has to run before draw, since it creates
 * the count line that select writes to. Saving either sends the ids to the server or, for
 * "changeDefense", hands them to the caller.
 */
import { secondsLeft } from "#core/data/Deadline.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { colours, Line } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import type { Label } from "#engine";
import { goldWashState, guildGoldWashData, refreshGuildData } from "#guild/goldWash/GuildGoldWashCtl.ts";
import type { GoldWashUpdate } from "#guild/goldWash/wire.ts";
import type { GuildPetType } from "#guild/goldWash/wireKinds.ts";
import { teamSize } from "../model/PetSmashProxy.ts";
import { LineupPicker } from "./LineupPicker.tsx";

declare module "#core/feature.ts" {
  interface Views {
    GuildGoldWashPetLineupView: {
      type: GuildPetType;
      /** The pets to start from; the league's lineup when left out. */
      team?: number[];
      /** Gets the type after a save. For "changeDefense" it gets the ids joined by "_", and saves them itself. */
      callback?: (result: string) => void;
    };
  }
}

const titles = { attack: "guildGoldWash09", defense: "guildGoldWash10", changeDefense: "ui_pets243" } as const;

/**
 * "changeDefense" has no path, because save returns before it looks one up.
 */
const savePaths = {
  attack: ServerMsg.guild_gold_wash_set_attack_team,
  defense: ServerMsg.guild_gold_wash_set_defense_team,
} as const;

/** Picks a team for the guild's map battle. Pets that rest after an attack come last, and cannot attack. */
export class GuildGoldWashPetLineupView extends LineupPicker<"GuildGoldWashPetLineupView"> {
  override readonly record = guildGoldWashData;
  /** The guide leads on from the saved team into the league. */
  protected override readonly isGuided = false;
  private count!: Label;

  override onOpen() {
    EventCenter.dispatchEvent(EventConst.GuildGoldWashTopActive, false);
    this.title.text = titles[this.data.type];
    this.saveLabel.text = "guild134";
    this.footer.add(<Line name="Count" ref={(label) => (this.count = label)} color={colours.text} fontSize={28} />);
    // Set before draw, which filters this selection and shows it. Without a team the league's
    // lineup from the base class stays.
    if (this.data.team) this.selection = this.data.team;
  }

  override onClose() {
    EventCenter.dispatchEvent(EventConst.GuildGoldWashTopActive, true);
  }

  private get petCool() {
    // Rest matters only for an attack. The empty object makes every pet count as ready for the
    // other types.
    return this.data.type === "attack" ? goldWashState().petCool : {};
  }

  private restOf(id: number) {
    const { petCool } = this;
    return secondsLeft(petCool[id] ?? 0, petCool);
  }

  protected override rows() {
    const { petCool } = this;
    const [needDiamond] = goldWashState().baseConfig;
    const rows = super.rows();
    // Resting pets get their remaining seconds and the diamond price for the card, and the
    // shortest rest comes first: 300 seconds before 900.
    const resting = rows
      .filter(({ id = 0 }) => petCool[id])
      .map((row) => ({ ...row, endTime: this.restOf(row.id!), needDiamond }))
      .sort((a, b) => a.endTime - b.endTime);
    return [...rows.filter(({ id = 0 }) => !petCool[id]), ...resting];
  }

  protected override freePets() {
    return super.freePets().filter(({ id }) => this.restOf(id) === 0);
  }

  protected override select(ids: number[]) {
    super.select(ids);
    // The line shows only while the team is incomplete: with 4 pets chosen it names 4 and the full
    // size, and at the full size it vanishes.
    this.count.node.active = ids.length !== teamSize;
    this.count.string = i18n.t("petrate0035", { 1: teamSize, 2: ids.length });
  }

  protected save() {
    const { type, callback } = this.data;
    const petIds = this.selection.join("_");
    // The view stays open in this case; saving and closing are left to the callback.
    if (type === "changeDefense") return callback?.(petIds);
    const onReply = (reply: GoldWashUpdate) => {
      refreshGuildData(reply);
      // The guild data is taken even if the view has gone by the time of the reply, but closing
      // and the callback are skipped then.
      if (!this.isValid) return;
      this.close();
      callback?.(type);
    };
    submit(savePaths[type], { petIds }, { onReply });
  }
}
