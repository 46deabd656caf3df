import type { BattlePlayer, FightReply, PetBattleTeam, PetBattleWave } from "#battle/fight/wire.ts";
import type { Random } from "../../core/random.ts";
import { flagOf } from "../../core/replies.ts";
import type { Visit } from "../../core/visit.ts";
import { looks } from "../../people/tables/people.ts";
import { fightRules } from "./tables.ts";
import { fullTeam, propertyNames } from "./teams.ts";

type Outcome = Pick<FightReply, "success" | "history">;

/** What a side takes off the other in a wave, given both values of the wave's attribute. */
function damage({ score }: PetBattleTeam, own: number, other: number): number {
  if (own < other) return 0;
  return Math.ceil(score * (own === other ? fightRules.hitInDraw : fightRules.hit((own - other) / own)));
}

/** Decides a fight, as the attacker sees it. The defender wins unless it alone runs out of health. */
export function simulate(random: Random, attacker: PetBattleTeam, defender: PetBattleTeam): Outcome {
  const history: PetBattleWave[] = [];
  let [own, other] = [attacker.score, defender.score];
  while (own > 0 && other > 0 && history.length < fightRules.mostWaves) {
    const type = random.pick(propertyNames);
    const [attack, defence] = [attacker.nature[type][2], defender.nature[type][2]];
    own = Math.max(0, own - damage(defender, defence, attack));
    other = Math.max(0, other - damage(attacker, attack, defence));
    history.push({ type, win: Math.sign(attack - defence), blood: [own, other] });
  }
  return { success: flagOf(own > 0 && other === 0), history };
}

/** The same waves as the defender sees them. */
export const mirrored = (history: PetBattleWave[]): PetBattleWave[] =>
  history.map(({ type, win, blood: [own, other] }) => ({ type, win: 0 - win, blood: [other, own] }));

/** Attacks a team with the player's saved lineup; refuses when that is incomplete. */
export function challenge(visit: Visit, enemyTeam: PetBattleTeam, enemy: BattlePlayer): FightReply {
  const { pets, league, account } = visit.player;
  const myTeam = fullTeam(pets, league.team);
  // A team without an owner shows any face but the player's.
  const headImg = String(1 + ((Number(account.headImg) || 0) % looks.heads));
  return { ...simulate(visit.random, myTeam, enemyTeam), myTeam, enemyTeam, enemyPlayer: { headImg, ...enemy } };
}
