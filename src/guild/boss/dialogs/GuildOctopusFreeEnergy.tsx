/*
 * Lists the day's energy tasks and keeps the rows current while the dialog is open. The tasks come
 * in as the view's data, and a claim in one of the rows sends `RefreshOctopusEnergy` with a newer
 * list that takes their place.
 */
import type { Handlers } from "#core/EventCenter.ts";
import { Dialog, Line } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { refreshOctopusData } from "../record.ts";
import type { OctopusTaskRecord, OctopusTaskReply } from "../wire.ts";
import { GuildOctopusFreeEnergyItem } from "./GuildOctopusFreeEnergyItem.tsx";

declare module "#core/feature.ts" {
  interface Views {
    GuildOctopusFreeEnergy: OctopusTaskReply;
  }
  interface Events {
    RefreshOctopusEnergy: OctopusTaskRecord[];
  }
}

/** The day's tasks that give energy against the boss. */
export class GuildOctopusFreeEnergy extends BaseView<"GuildOctopusFreeEnergy"> {
  private list!: BaseList<OctopusTaskRecord>;

  override readonly handlers: Handlers = {
    // Stored in `data` as well as in the list, so a later `draw` shows the new tasks and not the
    // ones the dialog opened with.
    [EventConst.RefreshOctopusEnergy]: (tasks) => this.list.replaceAll((this.data.tasks = tasks)),
  };

  override render() {
    return (
      <Dialog title="guildOctopus24" width={690} spacing={18} onClose={() => this.close()}>
        <BaseList<OctopusTaskRecord>
          name="baseList"
          ref={(list) => (this.list = list)}
          item={GuildOctopusFreeEnergyItem}
          size={[630, 636]}
          spacing={12}
        />
        <Line text="guildOctopus25" align="center" />
      </Dialog>
    );
  }

  override draw() {
    // Merges the dot alone; the tasks stay with this view.
    refreshOctopusData({ guildOctopusDot: this.data.guildOctopusDot });
    this.list.replaceAll(this.data.tasks);
  }
}
