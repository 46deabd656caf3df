import { send } from "#core/flows/send.ts";
import { RequestFailed } from "#core/net/failures.ts";
import { Global } from "#core/state/Global.ts";
import { i18n } from "#core/text/i18n.ts";
import { deepClone } from "#core/utils/StaticFunc.ts";
import { getOption } from "#core/utils/start.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { guildOctopusData, isBossDefeated, octopus, refreshOctopusData } from "../record.ts";
import { showOctopusTasks } from "../requests.ts";
import type { OctopusRunReply } from "../wire.ts";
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

/** Leads a roll from the start tap to its last event. */
export class BossRoll {
  constructor(private scene: BossScene) {}

  async onClickBtnStart() {
    const { rollBar, ring, walker, topEffects } = this.scene;
    if (guildOctopusData.guildOctopusSpirit > 0) {
      rollBar.init();
      ring.showStepNumbers(walker.cell, topEffects);
      await rollBar.actShow();
      this.awaitStop();
    } else if (isBossDefeated()) {
      TipSuccess.show(i18n.t("guildOctopus9"));
    } else {
      TipDefeat.show(i18n.t("guildOctopus22"));
      await showOctopusTasks();
    }
  }

  async onClickBtnEnd() {
    const { scene } = this;
    scene.ring.hideStepNumbers();
    scene.controls.showButtons(OctopusButtonState.Moving);
    const id = await scene.rollBar.stopPoint();
    try {
      await this.play(await scene.until(send("/guild/octopus/run", { ...wishedSteps(), id })));
    } catch (failure) {
      if (failure instanceof RequestFailed) this.awaitStop();
      // Another member may have defeated the boss first, or the roll have counted although its reply was lost.
      if (scene.isValid) octopus.read();
      throw failure;
    }
  }

  /** Closes the open bar when another member has defeated the boss first. */
  withdraw() {
    const { controls, ring, rollBar } = this.scene;
    if (controls.state !== OctopusButtonState.CanStop) return;
    controls.showButtons(OctopusButtonState.CanStart);
    ring.hideStepNumbers();
    return rollBar.actHide();
  }

  private awaitStop() {
    this.scene.controls.showButtons(OctopusButtonState.CanStop);
    if (isBossDefeated()) this.withdraw();
  }

  private async play({ runStep, eventsList, ...record }: OctopusRunReply) {
    const { scene } = this;
    const { controls, rollBar, walker, cannon, ring } = scene;
    const before = deepClone(guildOctopusData);
    controls.showEnergy(before.guildOctopusSpirit - 1);
    refreshOctopusData(record);
    // After a lost reply, the server's figure has started from another cell than ours.
    walker.standOn(cellAfter(record.stepInfo.stepId, -runStep));
    await rollBar.actHide();
    controls.showButtons(OctopusButtonState.Moving);
    await walker.announce(runStep);
    cannon.countCharge(before.firePower.now);
    await walker.walk(runStep);
    await scene.until(playInOrder(eventsList, (event) => playEvent(scene, event, before)));
    controls.showButtons(OctopusButtonState.CanStart);
    ring.showCells(before);
    scene.showBoss();
    scene.showWeapons();
    controls.showEnergy();
  }
}
