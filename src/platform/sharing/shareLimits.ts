import { LoginData } from "#core/state/LoginData.ts";

const read = (text: string | undefined, otherwise: number) => {
  const value = Number.parseInt(text ?? "", 10);
  return Number.isNaN(value) ? otherwise : value;
};

/** How long a player has to be away, in milliseconds, for a share to count as tried and as made. */
export function shareLimits() {
  const { shareLimitMinTime, shareLimitTime } = LoginData.envConf;
  return { tried: read(shareLimitMinTime, 1800), made: read(shareLimitTime, 2500) };
}
