/*
 * Little pets are owned in counts, put on a small team, upgraded and drawn from a shop here. The
 * shop's level isn't stored: it follows from the number of draws made, and it sets the odds of the
 * next ones. Rewards elsewhere in the game can name a certain little pet or a random one, and both
 * kinds end in `give`, which adds it to the player's followers and renews the red dots if more now
 * waits.
 */
import { type LittlePetShopRecord, littleTeamSize } from "#pets/little/wire.ts";
import { PetDot } from "#pets/wire.ts";
import type { Feature, Handlers } from "../../core/feature.ts";
import { byId, flag, oneOf } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { textOf } from "../../core/texts.ts";
import type { Visit } from "../../core/visit.ts";
import { charge, grant, sumRewards } from "../../core/wallet.ts";
import { totalScore } from "../attributes.ts";
import { petDots } from "../dots.ts";
import { rosterFields } from "../replies.ts";
import type { Pets } from "../state.ts";
import { addFollower, littlePetData, littlePetDot, upgradeAll } from "./followers.ts";
import { exchanges, followers, shopLevels } from "./tables.ts";

const qualities = [1, 2, 3, 4, 5, 6];

function shopRecord({ followers: { draws } }: Pets): LittlePetShopRecord {
  let [index, left] = [0, draws];
  // Each level takes its own number of draws off the total. If the first two levels needed 10 and
  // 20, 25 draws would leave 15 at level 2, so `exp` would be 15 of 20. The last level has no
  // successor, so the loop stops there however many draws are left.
  while (shopLevels[index + 1] && left >= shopLevels[index]!.draws) left -= shopLevels[index++]!.draws;
  // At the top level `exp` is shown as full, whatever is left over, and the reply has no second
  // set of weights.
  const [level, next] = [shopLevels[index]!, shopLevels[index + 1]];
  return {
    ...exchanges,
    lvl: index + 1,
    exp: [next ? left : level.draws, level.draws],
    weights: next ? [level.weights, next.weights] : [level.weights],
  };
}

/** The id of a random little pet: of the given quality, or else by the odds of the player's shop. */
function draw({ random, player }: Visit, wanted?: number): number {
  // The first set belongs to the present level; a second one, if there is any, describes the next
  // level and plays no part in the draw.
  const [weights] = shopRecord(player.pets).weights;
  const quality = wanted ?? random.pickBy(qualities, (one) => weights[one - 1]!);
  return random.pick(followers.filter((one) => one.quality === quality)).id;
}

function give(visit: Visit, id: number, count: number) {
  const { pets } = visit.player;
  // The count is taken before and after the gift, so the dots are pushed only when it has gone up.
  const before = littlePetDot(pets);
  addFollower(pets, id, count);
  visit.did("grow");
  if (littlePetDot(pets) > before) visit.push("pet:dot", petDots(visit));
}

type Give = (visit: Visit, count: number) => void;

const giveRandom =
  (quality?: number): Give =>
  (visit, count) => {
    // Every piece is drawn anew, so a count of 3 can bring three different little pets. A named
    // one is given in a single call with the whole count.
    for (let given = 0; given < count; given++) give(visit, draw(visit, quality), 1);
  };

const giveOne =
  (id: number): Give =>
  (visit, count) =>
    give(visit, id, count);

const littlePetRewards: Feature["rewards"] = {
  ...Object.fromEntries(followers.map(({ id }) => [`littlePet${id}`, giveOne(id)])),
  ...Object.fromEntries(qualities.map((quality) => [`randomLittlePet${quality}`, giveRandom(quality)])),
  randomLittlePetAll: giveRandom(),
};

/** An option is named by its number or by the count that it gives. */
function optionOf(gotCnt: string | undefined): 0 | 1 {
  // The request may say 2 or the larger count, which is 10 in the tests, for the same option. The
  // result is an index into the lists of counts and costs; a value such as 7 is refused.
  const [small, large] = exchanges.gotCnt;
  const named = oneOf(gotCnt, [1, 2, small, large]);
  return named === 2 || named === large ? 1 : 0;
}

const handlers = {
  "/little-pet/show": ({ player }) => littlePetData(player.pets),

  "/little-pet/set-on-team": (visit, params) => {
    const { pets } = visit.player;
    const { id } = byId(followers, params.id);
    const little = pets.followers;
    // Taking off a little pet that isn't on the team changes nothing, and neither does adding one
    // that already is. Ownership and room are checked only for a real newcomer.
    if (!flag(params.up)) little.team = little.team.filter((member) => member !== id);
    else if (!little.team.includes(id)) {
      if (!little.owned[id]) throw new Refusal("littlePet31");
      if (little.team.length >= littleTeamSize) throw new Refusal("littlePet32");
      little.team.push(id);
    }
    visit.did("grow");
    return { ...littlePetData(pets), ...rosterFields(visit) };
  },

  "/little-pet/upgrade-all": (visit) => {
    const { pets } = visit.player;
    // The score must be read before the upgrade, which changes the pets in place, so that
    // `addScore` is the difference.
    const before = totalScore(pets);
    const upgradeList = upgradeAll(pets);
    // Without an upgrade the roster is unchanged, so it is left out of the reply.
    const roster = upgradeList.length ? rosterFields(visit) : {};
    visit.did("grow");
    return { ...littlePetData(pets), ...roster, upgradeList, addScore: totalScore(pets) - before };
  },

  "/little-pet/shop-show": ({ player }) => shopRecord(player.pets),

  "/little-pet/exchange": (visit, params) => {
    const { pets } = visit.player;
    const costType = oneOf(params.costType, ["heart", "diamond"]);
    const option = optionOf(params.gotCnt);
    const { costCnt } = exchanges.list.find((offer) => offer.costType === costType)!;
    const paid = charge(visit, { [costType]: costCnt[option] });
    // All keys are drawn before `draws` goes up, so the whole batch uses the odds of the level at
    // which it was paid for.
    const keys = Array.from({ length: exchanges.gotCnt[option] }, () => `littlePet${draw(visit)}`);
    // Equal draws are merged for the grant, so two of `littlePet101` become a count of 2. The
    // reward list below keeps them apart and in the order drawn.
    const { rewards } = grant(visit, sumRewards(keys.map((key) => ({ [key]: 1 }))));
    // Raised before the reply is built, so the shop record in it already shows the new progress or
    // level.
    pets.followers.draws += keys.length;
    const rewardList = keys.map((key) => ({ data: { costType: key } }));
    return { ...paid, ...rosterFields(visit), ...littlePetData(pets), ...shopRecord(pets), rewards, rewardList };
  },
} satisfies Handlers;

/** The little pets that follow the others. */
export const littlePets = {
  rewards: littlePetRewards,
  petDots: { [PetDot.littlePets]: ({ player }) => littlePetDot(player.pets) },

  // Titles and descriptions are turned into the player's language here, so the client gets
  // finished texts instead of keys.
  login: ({ player: { language } }) => ({
    littlePetConfigList: followers.map(({ id, quality, title, des }) => ({
      id,
      quality,
      title: textOf(title, language),
      des: des.map((part) => textOf(part, language)),
    })),
  }),

  handlers,
} satisfies Feature;
