/*
 * Fetches the daily energy data on opening and hands it to a panel hosted inside a dialog. The
 * panel starts inactive and is shown only when data has come, after the dot count in the login
 * state has been updated and announced.
 */
import { Served, show } from "#core/data/served.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { Dialog } from "#core/kit/index.ts";
import { Hosted } from "#core/kit/panels/Hosted.ts";
import type { Reply } from "#core/net/wire.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseView } from "#core/view/BaseView.ts";

/** A frame around the daily energy panel, which draws and claims by itself. */
export class FreeDiceView extends BaseView {
  override readonly hasBanner = true;
  private panel!: Hosted;

  override render() {
    return (
      <Dialog title="ui_dice30" width={680} onClose={() => this.close()}>
        <Hosted
          name="energyNode"
          ref={(panel) => (this.panel = panel)}
          item={ViewType.DailyEnergyView}
          active={false}
        />
      </Dialog>
    );
  }

  override onOpen() {
    show(this, new Served<Reply<"/daily-energy/show">>("/daily-energy/show", {}), (data) => {
      LoginData.dailyEnergyDot = data.dailyEnergyDot;
      EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
      this.panel.props = { data };
      // The component may not exist yet; then this writes to a throwaway object, and the props set
      // above are what carries the data.
      Object.assign(this.panel.component ?? {}, { data });
      this.panel.node.active = true;
    });
  }
}
