import type { Flag, LoginReply } from "#core/data/wire.ts";
import type { Feature } from "./feature.ts";
import type { Visit } from "./visit.ts";

type Together<Each> = (Each extends unknown ? (each: Each) => void : never) extends (all: infer All) => void
  ? All
  : never;
type Given<F, K extends keyof Feature> = F extends { [Key in K]: infer T } ? T : never;
type Answer<T> = T extends (...parameters: never[]) => infer A ? A : never;

/** Merges the tables that features give under a key. Throws when two give the same entry. */
export function join<F extends Feature, K extends keyof Feature>(features: readonly F[], key: K) {
  const joined: Record<string, unknown> = {};
  for (const feature of features) {
    for (const [name, entry] of Object.entries(feature[key] ?? {})) {
      if (name in joined) throw new Error(`Two features give "${name}"`);
      joined[name] = entry;
    }
  }
  return joined as Together<Given<F, K>>;
}

/** Merges the features' fields of the login reply. Several features may contribute to one object. */
export function joinLogin<F extends Feature>(features: readonly F[], visit: Visit) {
  const joined: Record<string, unknown> = {};
  for (const feature of features) {
    for (const [name, value] of Object.entries<unknown>(feature.login?.(visit) ?? {})) {
      const isShared = name in joined;
      if (isShared && typeof value !== "object") throw new Error(`Two features give "${name}"`);
      joined[name] = isShared ? Object.assign({}, joined[name], value) : value;
    }
  }
  return joined as Together<Answer<Given<F, "login">>>;
}

/** The red dots that features share one list for. */
export const loginDots = (visit: Visit): Flag[] =>
  Object.assign(Array(9).fill(0), ...visit.features.map((feature) => feature.loginDots?.(visit)));

/** Answers a request, and adds the shared list of dots to the reply when the request has changed it. */
export function withChangedDots(visit: Visit, answer: () => object): object {
  const before = loginDots(visit);
  const reply = answer();
  const loginDot = loginDots(visit);
  return loginDot.some((dot, index) => dot !== before[index]) ? { ...reply, loginDot } : reply;
}

/** The whole login reply. `features.ts` checks at compile time that no field is missing. */
export const wholeState = (visit: Visit) => joinLogin(visit.features, visit) as LoginReply;
