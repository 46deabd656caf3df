import { secondsLeft } from "#core/data/Deadline.ts";
import { served } from "#core/data/served.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType, GuideFirstStep } from "#core/tables/GuideEventType.ts";
import type { Investment } from "./wire.ts";

/** The bank's investment: a first reward at once, and a second one for a prestige that is reached in time. */
export const investment = served("/invest/show", {}, "invest");

export const isRunning = (invest: Investment) =>
  secondsLeft(invest.remainSecond, invest) > 0 && !(invest.got1 && invest.got2);

/** Whether one of the two rewards can be taken now. When the time is up, the second one comes by mail. */
export const canClaim = (invest: Investment) =>
  !invest.got1 || (isRunning(invest) && invest.config.prestige <= LoginData.prestige);

const { GuideFirst } = GuideEventType;

/** The first reward is paid: the first guide no longer waits for it. */
export const endInvestStep = () => services.nextGuide?.(GuideFirst, GuideFirstStep.Invest_Click);

export const showBuildStep = () => services.showGuide?.(GuideFirst, GuideFirstStep.Build);
