/*
 * Shows the remaining repair time of a building above a button that opens BuildFixView for it. It
 * runs no clock of its own: BuildingStates passes in the time that is left, and initItem shows it
 * and also stores it in fixBuildTimes, where BuildFixView reads it.
 */
import { Caption, colours } from "#core/kit/index.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { formatTime } from "#core/utils/times.ts";
import { openView } from "#core/view/openView.ts";
import { Button, Component, type Label, Node, Sprite, use } from "#engine";
import { fixBuildTimes } from "../model/IslandProxy.ts";
import type { Building } from "./buildings.ts";

/** Counts down over a building that is being repaired. A tap offers to speed that up. */
export class BuildFixTip extends Component {
  private time!: Label;
  private building!: Building;

  override render() {
    // The building is read at the tap, so the view gets the record that initItem received last.
    const button = use(Button, { onClick: () => openView(ViewType.BuildFixView, this.building) });
    return (
      <Node name="BuildFixTip" size={[260, 96]} components={[button]}>
        <Sprite src="image/kit/dark_24" size={[260, 52]} y={20} />
        <Caption ref={(label) => (this.time = label)} y={21} fontSize={24} outlineWidth={0} />
        <Sprite src="image/kit/btn_green_small" size={[120, 52]} y={-24}>
          <Caption text="ui_build63" y={4} fontSize={24} outlineColor={colours.greenEdge} />
        </Sprite>
      </Node>
    );
  }

  initItem(ms: number, building: Building) {
    this.building = building;
    fixBuildTimes.set(building.id, ms);
    this.time.values = { 1: formatTime(ms, true) };
    this.time.text = "ui_build25";
  }
}
