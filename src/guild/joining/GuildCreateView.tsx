/*
 * Collects a name and the settings of a new guild, has it founded by the server and takes the
 * player into it. The name comes from this view's own input and the rest from
 * GuildCreateComponent. Each step waits for the one before, and the recruiting view opens last.
 */
import { send } from "#core/flows/send.ts";
import { Ground, Line, Name, Panel, Pill } from "#core/kit/index.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { type EditBox, Layout, Sprite } from "#engine";
import { enterGuild } from "../membership.ts";
import { CutInput, checkName, PaidConfirmButton } from "../settings/fields.tsx";
import { GuildCreateComponent } from "../settings/GuildCreateComponent.tsx";
import { foundPrice, textWidths } from "../wireRules.ts";

/** Founds a guild. */
export class GuildCreateView extends BaseView {
  private nameInput!: EditBox;
  private component!: GuildCreateComponent;

  override render() {
    return (
      <Panel title="guild2" onBack={() => this.close()} corner={<Pill type="diamond" />}>
        <Layout type="column" align="center" spacing={10} padding={26} width={700}>
          <Ground src="image/kit/row" />
          <Sprite src="image/guild/founding" size={[628, 200]} />
          <Name text="guild9" align="center" fontSize={30} />
          <CutInput ref={(box) => (this.nameInput = box)} placeholder="guild16" cutAt={textWidths.name} />
          <GuildCreateComponent ref={(component) => (this.component = component)} />
          <Line text="guild215" align="center" />
          <PaidConfirmButton text="guild17" price={foundPrice} onClick={() => this.createBtnClick()} />
        </Layout>
      </Panel>
    );
  }

  private async createBtnClick() {
    const name = this.nameInput.string.trim();
    // A name or price that does not pass ends here, before anything is sent. The trimmed name is
    // the one checked and sent.
    if (!checkName(name, foundPrice, { noCloseView: true })) return;
    // The settings are spread after the name, so a name among them would replace the one typed
    // here.
    const { guild } = await send("/guild/found", { name, ...this.component.settings });
    // Awaited so that the recruiting view opens for a player who is already in the guild.
    await enterGuild(guild);
    openView(ViewType.GuildMembersRecruitView, true);
  }
}
