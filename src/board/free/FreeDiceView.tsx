import { EventCenter } from "#core/EventCenter.ts";
import { Dialog } from "#core/kit/index.ts";
import { Hosted } from "#core/kit/panels/Hosted.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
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
    HttpServer._ins.getReq(ServerMsg.daily_energy_show, {}, (data) => {
      LoginData.dailyEnergyDot = data.dailyEnergyDot;
      EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
      if (!this.node.isValid) return;
      this.panel.props = { data };
      this.panel.node.active = true;
    });
  }
}
