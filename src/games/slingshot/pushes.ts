/*
 * Applies what other players do to the island on the screen. Pushes about an island that is not
 * shown are dropped; the others update the shared slingshot data first and then raise an event, so
 * that listeners read the new values.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { fullBoxes, isVisiting, SlingshotProxy, slingshot } from "./SlingshotProxy.ts";

/**
 * The shown island is the friend's during a visit and otherwise the player's own.
 */
const showsIslandOf = (uid: number) =>
  UIView._ins.isShow(ViewType.SlingshotView) && uid === (isVisiting() ? slingshot.SlingshotEnterFid : LoginData.uid);

export const pushes: Feature["pushes"] = {
  "slingshot:attack": {
    content: { ownerId: "number", idx: "number", canAttackCnt: "integer" },
    run: (shot) => {
      if (!showsIslandOf(shot.ownerId)) return;
      // The count belongs to a friend's island, so a shot at one's own leaves it alone.
      if (isVisiting()) slingshot.SlingshotData.canAttackCnt = shot.canAttackCnt;
      EventCenter.dispatchEvent(EventConst.SlingshotAttack, shot);
    },
    isWhole: true,
  },
  "slingshot:refresh": {
    content: { quality: "number", canAttackCnt: "integer" },
    run: ({ quality, canAttackCnt }, { fromUid }) => {
      if (!isVisiting() || !showsIslandOf(fromUid)) return;
      SlingshotProxy.takeIsland({ quality, boxes: fullBoxes(), refreshRemain: 0 });
      slingshot.SlingshotData.canAttackCnt = canAttackCnt;
      EventCenter.dispatchEvent(EventConst.SlingshotRefresh);
    },
    isWhole: true,
  },
};
