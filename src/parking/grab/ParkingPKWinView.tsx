/*
 * Celebrates a won duel with the points gained, and on leaving sends the car park the new points
 * and the car's arrival. A tap anywhere and the button both call leave, whose flag in the base
 * lets the first one through, so the two events go out once.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { Caption, Celebration, Headline, TextButton } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { type Label, Layout, Sprite } from "#engine";
import { pointsIcon } from "../pieces/PointsProgress.tsx";
import { DuelResultView } from "./DuelResultView.tsx";

/** The site is won, with a share of the loser's points. */
export class ParkingPKWinView extends DuelResultView {
  private gain!: Label;

  override render() {
    return (
      <Celebration onTap={() => this.leave()}>
        <Headline text="park_title_success" y={260} />
        {this.figure}
        <Layout type="row" align="center" spacing={14} height={90} y={-190}>
          <Sprite src={pointsIcon} />
          <Caption name="Gain" ref={(label) => (this.gain = label)} fontSize={56} outlineWidth={5} />
        </Layout>
        <TextButton name="BtnGot" text="park88" y={-330} onClick={() => this.leave()} />
      </Celebration>
    );
  }

  override onOpen() {
    SoundManager._ins.playEffect(SoundType.parking_rob_win);
  }

  override draw() {
    super.draw();
    // Shows the gain of this duel, while handOver passes on the total after it.
    this.gain.string = `+${formatNum(this.data.addMoney)}`;
  }

  protected override handOver() {
    // The points go first, then the arrival with its site, level and site data.
    EventCenter.dispatchEvent("SHOW_MONEY_ANI", this.data.money);
    EventCenter.dispatchEvent("SHOW_CAR_ANI", this.data.siteData);
  }
}
