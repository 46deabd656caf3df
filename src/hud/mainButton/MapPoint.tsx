import { EventCenter } from "#core/EventCenter.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { Component, Sprite } from "#engine";
import { islandData } from "#town/model/IslandProxy.ts";

declare module "#core/feature.ts" {
  interface Events {
    /** The island that the player is on. */
    RefreshMapPoint: number;
  }
}

/** Where each island lies on the map button. */
const mMapPointPosition = [
  { x: -27.5, y: 2 },
  { x: 0, y: 36 },
  { x: -1, y: 5.5 },
  { x: 21, y: 25 },
  { x: 36, y: 20 },
  { x: 33.5, y: -6 },
];

/** The pin on the map button that marks the current island. */
export class MapPoint extends Component {
  override render() {
    return <Sprite name="eMapPoint" src="image/main/map_point" anchor={[0.5, 0]} />;
  }

  override onLoad() {
    this.setMapPoint(islandData.islandIdx);
    EventCenter.onEvent(EventConst.RefreshMapPoint, this.setMapPoint, this);
  }

  override onDestroy() {
    EventCenter.offEvent(EventConst.RefreshMapPoint, this.setMapPoint, this);
  }

  private setMapPoint(island: number) {
    this.node.position = mMapPointPosition[island - 1] ?? this.node.position;
  }
}
