import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";

const minutesOfDay = 1440;

/** Advances the sun by a second, and dispatches sunrise and sunset. Paused during the first guide. */
export function moveSun() {
  if (DataProxy.isGuide()) return;
  const { dayNight } = LoginData;
  const wasDay = DataProxy.isDay();
  dayNight.now = (dayNight.now + minutesOfDay / dayNight.conf) % minutesOfDay;
  if (DataProxy.isDay() !== wasDay) EventCenter.dispatchEvent(EventConst.DayAndNight, wasDay ? 2 : 1);
}
