/*
 * Fills a form of one flag strip and four arrow rows when it loads, and turns its current state
 * back into a settings record on request. The rows hold positions in their lists, while the guild
 * record holds values and ids, so loading maps from value to position and the `settings` getter
 * maps back through the same `LoginData` lists. The verify row is the exception: its position is
 * itself the stored value. Nothing is sent from here; whoever holds the component reads
 * `settings`.
 */
import { Name } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { i18n } from "#core/text/i18n.ts";
import { getRandomRange } from "#core/utils/random.ts";
import { Component, Layout } from "#engine";
import { GuildProxy, guild, verifyLabels } from "../guild.ts";
import { flagCount, JoinRule } from "../wireRules.ts";
import { FlagStrip } from "./FlagStrip.tsx";
import { OptionRow } from "./OptionRow.tsx";
import type { GuildSettings } from "./wire.ts";

/** The flag and the four rules of a guild: those of the player's own, or defaults for a new one. */
export class GuildCreateComponent extends Component {
  private flags!: FlagStrip;
  private verify!: OptionRow;
  private prestige!: OptionRow;
  private autoQuit!: OptionRow;
  private raceLimit!: OptionRow;

  override render() {
    return (
      <Layout type="column" align="center" spacing={12} width={620}>
        <Name text="guild10" align="center" fontSize={30} />
        <FlagStrip ref={(flags) => (this.flags = flags)} />
        <OptionRow name="Verify" text="guild11" ref={(row) => (this.verify = row)} />
        <OptionRow
          name="Prestige"
          text="guild15"
          icon="image/comIcon/comIcon_prestige"
          ref={(row) => (this.prestige = row)}
        />
        <OptionRow name="AutoQuit" text="guild285" ref={(row) => (this.autoQuit = row)} />
        <OptionRow name="RaceLimit" text="guild286" ref={(row) => (this.raceLimit = row)} />
      </Layout>
    );
  }

  override onLoad() {
    const { gid, joinPrestigious } = LoginData.guild;
    // Without a positive `gid` there is no record to read, and the fields below fall back to a
    // random flag, `JoinRule.anyone` and position 0.
    const own = gid > 0 ? guild.guildData : null;
    const texts = (options: { des: string }[]) => options.map(({ des }) => des);
    this.flags.icon = own?.icon ?? getRandomRange(0, flagCount - 1, true);
    this.verify.show(
      verifyLabels.map((key) => i18n.t(key)),
      own?.verify ?? JoinRule.anyone,
    );
    // A demand that is missing from the list gives -1 from `indexOf`, which would leave the row
    // blank; `Math.max` turns it into the first choice.
    this.prestige.show(joinPrestigious.map(String), own ? Math.max(0, joinPrestigious.indexOf(own.prestige)) : 0);
    this.autoQuit.show(
      texts(LoginData.setMemberAutoQuit),
      own ? GuildProxy.getMemberAutoQuitIndexById(own.autoQuit) : 0,
    );
    this.raceLimit.show(
      texts(LoginData.setRaceAcceptLimit),
      own ? GuildProxy.getRaceAcceptLimitIndexById(own.raceAcceptLimit) : 0,
    );
  }

  /**
   * Builds a new object at each read, so a caller can keep one as a snapshot and compare it with a
   * later one.
   */
  get settings(): GuildSettings {
    return {
      icon: this.flags.icon,
      verify: this.verify.selected,
      prestige: LoginData.guild.joinPrestigious[this.prestige.selected] ?? 0,
      autoQuit: LoginData.setMemberAutoQuit[this.autoQuit.selected]?.id ?? 0,
      raceAcceptLimit: LoginData.setRaceAcceptLimit[this.raceLimit.selected]?.id ?? 0,
    };
  }
}
