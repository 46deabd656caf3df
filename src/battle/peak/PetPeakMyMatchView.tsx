/*
 * Lists the player's own tournament fights in the shared fight log. The view supplies the title,
 * the endpoint and the row; a row pairs the local player with the record's `friend`, adds a status
 * caption and offers the replay. The view's opening data is typed by the same endpoint as `path`,
 * so the two have to change together.
 */
import { Caption, type LabelProps } from "#core/kit/index.ts";
import type { Reply } from "#core/net/wire.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { i18n } from "#core/text/i18n.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { FightLog, FightRow } from "./FightLog.tsx";
import { PetPeakShowHistory } from "./PetPeakProxy.ts";
import { paperInks } from "./pieces.tsx";
import type { PetPeakMatchRecord } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    PetPeakMyMatchView: Reply<"/pet-peak/show-fight-history">;
  }
}

/**
 * `run` is tested first, so a fight still in progress reads as running whatever its `win` holds.
 */
function statusOf({ run, win }: PetPeakMatchRecord): LabelProps {
  if (run) return { ...paperInks.running, text: "ui_pets496" };
  return win === 1 ? { ...paperInks.won, text: "ui_pets251" } : { ...paperInks.lost, text: "ui_pets252" };
}

function PetPeakMyMatchItem(fight: PetPeakMatchRecord) {
  const { uid, name, headImg, nowAvatarFrame, gender, prestige } = LoginData;
  const own = { uid, name, headImg, nowAvatarFrame, gender, prestige };
  // The closing 1 marks the request as coming from the player's own history; other callers leave
  // that flag at 0.
  const replay = () => (fight.run ? TipDefeat.show(i18n.t("tips52")) : PetPeakShowHistory(fight.fightId, fight.win, 1));
  return (
    <FightRow round={fight} players={[own, fight.friend]} onReplay={replay}>
      <Caption {...statusOf(fight)} name="Status" fontSize={32} anchor={[1, 0.5]} x={246} y={86} />
    </FightRow>
  );
}

/** The player's own fights of the tournament. */
export class PetPeakMyMatchView extends FightLog<"PetPeakMyMatchView", PetPeakMatchRecord> {
  protected readonly title = "ui_pets503";
  protected readonly path = "/pet-peak/show-fight-history";
  protected row = PetPeakMyMatchItem;
}
