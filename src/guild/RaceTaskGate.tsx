/*
 * Puts the race task from `LoginData.race` on a main screen button and opens the race from there.
 * `initRaceTask` runs again on `RefreshRaceTaskEnter`, so code that changes the record has to send
 * that event for icon and ring to follow. A tap asks the server first and opens the views only
 * from its reply.
 */
import { Global } from "#core/data/Global.ts";
import { LoginData } from "#core/data/LoginData.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { Follow, HudButton } from "#core/kit/index.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { services } from "#core/plugins.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView, openWithReply } from "#core/view/ways.ts";
import { Component, Sprite, use } from "#engine";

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
    button.addComponent(use(Follow, { events: [EventConst.RefreshRaceTaskEnter], run: () => this.initRaceTask() }));
    return button;
  }

  private initRaceTask() {
    const { icon, nowVal, val } = LoginData.race;
    // A goal of 0 gives an empty ring instead of a division by zero.
    const share = val > 0 ? nowVal / val : 0;
    this.raceIcon.src = services.getRaceTaskIcon?.(icon) ?? "image/main/race_task";
    // The share has to be above 0.75: 3 of 4 still gets picture 1, while 4 of 5 gives 0.8 and
    // picture 2.
    this.racePro.src = `image/main/main_tasktips_${share > nearlyDone ? 2 : 1}`;
    this.racePro.fillRange = -share;
  }
}

function onRaceTaskEnterClick() {
  HttpServer._ins.getReq(ServerMsg.guild_race_show, {}, (reply) => {
    // Stored before the event goes out, so that listeners reading it find the new value.
    LoginData.race.raceDot = reply.raceDot;
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
    Global.raceFromMain = true;
    openView(ViewType.BalloonGuildView, reply);
    openWithReply(ServerMsg.guild_race_task_show, ViewType.BalloonGuildTaskView);
  });
}
