import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { Dialog, TextButton } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import type { Button } from "#engine";
import { guild, isOfficer, ownGuild } from "../guild.ts";
import { GuildCreateComponent } from "./GuildCreateComponent.tsx";
import type { GuildSettings } from "./wire.ts";

/** The guild's flag and rules. Everybody sees them; the leader and the vice leaders may change them. */
export class GuildSettingView extends BaseView {
  override readonly record = ownGuild;
  private component!: GuildCreateComponent;
  private changeBtn!: Button;
  /** As the player has found or last saved them. */
  private found!: GuildSettings;

  override render() {
    return (
      <Dialog title="guild210" width={690} onClose={() => this.close()}>
        <GuildCreateComponent ref={(component) => (this.component = component)} />
        <TextButton
          name="BtnConfirm"
          ref={(button) => (this.changeBtn = button)}
          text="guild83"
          refusal="guild126"
          onClick={() => this.change()}
        />
      </Dialog>
    );
  }

  override onOpen() {
    this.found = this.component.settings;
  }

  override draw() {
    this.changeBtn.interactable = isOfficer();
  }

  private change() {
    const { settings } = this.component;
    // Another officer may have changed the others meanwhile.
    const changed = Object.entries(settings).filter(
      ([name, value]) => value !== this.found[name as keyof GuildSettings],
    );
    submit(ServerMsg.guild_verify_change, Object.fromEntries(changed), {
      // The reply's `prestige` is what the guild demands, not the player's.
      except: ["prestige"],
      onReply: ({ icon, verify, autoQuit, raceAcceptLimit, prestige }) => {
        this.found = settings;
        // The second half of a double tap would save once more.
        this.changeBtn.node.subject = JSON.stringify(settings);
        Object.assign(guild.guildData, { icon, verify, autoQuit, raceAcceptLimit, prestige });
        TipSuccess.show(i18n.t("guild102"));
        EventCenter.dispatchEvent(EventConst.RefreshGuildHallBaseInfo);
      },
    });
  }
}
