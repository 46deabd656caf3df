import { submit } from "#core/flows/claim.ts";
import { Global } from "#core/state/Global.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { deepClone } from "#core/utils/StaticFunc.ts";
import { getOption } from "#core/utils/start.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { guildOctopusData, isBossDefeated } from "../record.ts";
import { refreshOctopusData, showOctopusTasks } from "../requests.ts";
import type { GuildOctopusRecord, OctopusRunReply } from "../wire.ts";
import { cellAfter } from "../wireKinds.ts";
import { OctopusButtonState } from "./BossControls.tsx";
import type { BossScene } from "./BossScene.tsx";
import { playEvent } from "./eventEffects.ts";
import { playInOrder } from "./eventOrder.ts";

/** Steps that a tester has chosen with the page's address: `?a=mustIds%3D3`. Nothing else of that option is sent. */
function wishedSteps() {
  const mustIds = Global.channel === "web" && new URLSearchParams(getOption("a")).get("mustIds");
  return mustIds ? { mustIds } : {};
}

/** Leads a roll from the start tap to its last event. Every step is an animation of the scene, and ends with it. */
export class BossRoll {
  constructor(private scene: BossScene) {}

  onClickBtnStart() {
    const { rollBar, ring, walker, topEffects } = this.scene;
    if (guildOctopusData.guildOctopusSpirit > 0) {
      rollBar.init();
      rollBar.actShow(() => this.awaitStop());
      ring.showStepNumbers(walker.cell, topEffects);
    } else if (isBossDefeated()) {
      TipSuccess.show(i18n.t("guildOctopus9"));
    } else {
      TipDefeat.show(i18n.t("guildOctopus22"));
      showOctopusTasks();
    }
  }

  onClickBtnEnd() {
    const { scene } = this;
    scene.ring.hideStepNumbers();
    scene.controls.showButtons(OctopusButtonState.Moving);
    const onFail = () => scene.isValid && this.awaitStop();
    scene.rollBar.stopPoint((id) => {
      const onReply = (reply: OctopusRunReply) => scene.isValid && this.play(reply);
      if (!submit(ServerMsg.guild_octopus_run, { ...wishedSteps(), id }, { onReply, onFail })) onFail();
    });
  }

  /** Closes the open bar when another member has defeated the boss first. */
  withdraw() {
    const { controls, ring, rollBar } = this.scene;
    if (controls.state !== OctopusButtonState.CanStop) return;
    controls.showButtons(OctopusButtonState.CanStart);
    ring.hideStepNumbers();
    rollBar.actHide();
  }

  private awaitStop() {
    this.scene.controls.showButtons(OctopusButtonState.CanStop);
    if (isBossDefeated()) this.withdraw();
  }

  private play(reply: OctopusRunReply) {
    const { controls, rollBar, walker } = this.scene;
    const before = deepClone(guildOctopusData);
    controls.showEnergy(before.guildOctopusSpirit - 1);
    refreshOctopusData(reply);
    // After a lost reply, the server's figure has started from another cell than ours.
    walker.standOn(cellAfter(reply.stepInfo.stepId, -reply.runStep));
    rollBar.actHide(() => {
      controls.showButtons(OctopusButtonState.Moving);
      walker.announce(reply.runStep, () => this.walk(reply, before));
    });
  }

  private walk({ runStep, eventsList }: OctopusRunReply, before: GuildOctopusRecord) {
    const { scene } = this;
    scene.cannon.countCharge(before.firePower.now);
    scene.walker.walk(runStep, () =>
      playInOrder(
        eventsList,
        (event, done) => playEvent(scene, event, before, done),
        () => this.end(before),
      ),
    );
  }

  private end(before: GuildOctopusRecord) {
    const { scene } = this;
    scene.controls.showButtons(OctopusButtonState.CanStart);
    scene.ring.showCells(before);
    scene.showBoss();
    scene.showWeapons();
    scene.controls.showEnergy();
  }
}
