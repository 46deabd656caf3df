import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType, GuideFirstStep } from "#core/tables/GuideEventType.ts";
import type { Investment } from "../wire.ts";

const { GuideFirst } = GuideEventType;

export const isAllGot = ({ got1, got2 }: Investment) => Boolean(got1 && got2);
export const isRunning = (invest: Investment) => invest.remainSecond > 0 && !isAllGot(invest);

/** Whether one of the two rewards can be taken now. */
export const canClaim = ({ got1, got2, config }: Investment) =>
  !got1 || (!got2 && config.prestige <= LoginData.prestige);

/** The first reward is paid: the first guide no longer waits for it. */
export const endInvestStep = () => services.nextGuide?.(GuideFirst, GuideFirstStep.Invest_Click);

export const showBuildStep = () => services.showGuide?.(GuideFirst, GuideFirstStep.Build);
