import { Follow, HudButton } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { Component, Sprite, use } from "#engine";
import { balloon, openRaceMap, openTaskBoard } from "./BalloonGuildProxy.ts";

/** From this share on the ring changes its colour. */
const nearlyDone = 0.75;

/** The player's task in the guild race on the main screen, with a ring that fills as it goes on. */
export class RaceTaskGate extends Component {
  private raceIcon!: Sprite;
  private racePro!: Sprite;

  override render() {
    const button = <HudButton icon="image/main/race_task" text="ui_entry_race" onClick={onRaceTaskEnterClick} />;
    this.raceIcon = button.find("Icon")!.getComponent(Sprite)!;
    const ring = (
      <Sprite name="racePro" ref={(made) => (this.racePro = made)} y={12} fillType="radial" fillStart={0.25} />
    );
    button.add(ring, 1);
    const events = [EventConst.RefreshRaceTaskEnter, EventConst.initDayAndNight];
    button.addComponent(use(Follow, { events, run: () => this.initRaceTask() }));
    return button;
  }

  private initRaceTask() {
    const { icon, nowVal, val } = LoginData.race;
    const share = val > 0 ? nowVal / val : 0;
    this.raceIcon.src = icon ? balloon.DataProxy.getTaskIcon(icon) : "image/main/race_task";
    this.racePro.src = `image/main/main_tasktips_${share > nearlyDone ? 2 : 1}`;
    this.racePro.fillRange = -share;
  }
}

async function onRaceTaskEnterClick() {
  await openRaceMap();
  await openTaskBoard();
}
