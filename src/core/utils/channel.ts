/*
 * Answers which channel the game runs on. The channel is read at each call, so a change of
 * `Global.channel` takes effect at once.
 */
import { platform } from "../platform.ts";
import { services } from "../plugins.ts";
import { Global } from "../state/Global.ts";

const isChannel = (...names: string[]) => names.includes(Global.channel);

export const isWX = () => isChannel("wx");
export const isQQ = () => isChannel("qq");
export const isTT = () => isChannel("tt");
export const isWXorTT = () => isChannel("wx", "tt");
export const isMiniGame = () => isChannel("wx", "qq", "tt");
export const isZR = () => isChannel("zr", "zoru_save");
export const isZRSAVE = () => isChannel("zoru_save");
export const isPVQ = () => isChannel("pvq");
export const isTW = () => isChannel("tw");
export const isWeb = () => isChannel("web");
export const canShare = () => platform.hasShares && isChannel("wx", "qq", "baidu", "zr");

/**
 * The survey shows only at step 0 exactly; without a `getGuideStep` service the result is
 * undefined, and it stays hidden.
 */
const surveyGuide = 55;

/** Whether the survey is still to be shown. */
export const isShowSurveyView = () => isChannel("tw", "web") && services.getGuideStep?.(surveyGuide) === 0;
