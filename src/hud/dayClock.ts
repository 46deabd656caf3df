import { DataProxy } from "#core/data/DataProxy.ts";
import { LoginData } from "#core/data/LoginData.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { EventConst } from "#core/tables/EventConst.ts";

const minutesOfDay = 1440;

/** Moves the sun by a second, and tells when it rises or sets. It waits for the end of the first guide. */
export function moveSun() {
  if (DataProxy.isGuide()) return;
  const { dayNight } = LoginData;
  const wasDay = DataProxy.isDay();
  dayNight.now = (dayNight.now + minutesOfDay / dayNight.conf) % minutesOfDay;
  if (DataProxy.isDay() !== wasDay) EventCenter.dispatchEvent(EventConst.DayAndNight, wasDay ? 2 : 1);
}
