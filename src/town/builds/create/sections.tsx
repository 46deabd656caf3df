import type { IslandBuild, NextBuild } from "#core/data/wire.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { hasEntry } from "#core/flows/navigation/ways.ts";
import { Bar, colours, Field, Follow, Line, Name, Rays, TextButton } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { Button, type Children, Layout, Node, Skeleton, Sprite, use } from "#engine";
import { islandData } from "../../model/IslandProxy.ts";
import { BuildZS } from "./BuildZS.tsx";

/* The building panel's sections about shops; one shows at a time. */

const Section = ({ children }: { children: Children }) => (
  <Layout type="column" align="center" spacing={14} width={710}>
    {children}
  </Layout>
);

/** Shows its child in front of rays. */
const Shine = ({ children, onClick }: { children: Node; onClick: () => void }) => (
  <Node name="Shine" size={[420, 250]} components={[use(Button, { onClick })]}>
    <Rays side={330} />
    {children}
  </Node>
);

/** The steps that the shop under construction still needs. */
export function Decorations({ build, onRefused }: { build: IslandBuild; onRefused: () => void }) {
  const { nextDecorate, decorate, confDecorateCnt } = build;
  const goal = () => i18n.t("ui_build3", { 1: decorate.length + 1, 2: confDecorateCnt });
  return (
    <Section>
      {/* The text counts the step that is next: half of it is filled. */}
      <Bar format={goal} max={confDecorateCnt} value={decorate.length + 0.5} size={[420, 38]} />
      <Field width={710} spacing={8} ref={(rows) => (rows.name = "cotent")}>
        {nextDecorate.map((step) => (
          <BuildZS data={step} onRefused={onRefused} />
        ))}
      </Field>
    </Section>
  );
}

/** The next shop, and whether the town earns enough for it. */
export function NextShop({ next, onBuild }: { next: NextBuild; onBuild: () => void }) {
  const { id, name, needSpeed } = next;
  const goUpSpeed = () => DataProxy.gotoAimNew("upSpeed");
  const build = <TextButton name="BtnBuildShop" text="ui_build38" onClick={onBuild} />;
  const raise = <TextButton name="BtnUpSpeed" text="speed11" colour="orange" onClick={goUpSpeed} />;
  const format = () => i18n.t("build_needsSpeed", { 1: formatNum(LoginData.speed), 2: formatNum(needSpeed) });
  let bar!: Bar;
  const refresh = () => {
    bar.value = LoginData.speed;
    build.active = LoginData.speed >= needSpeed;
    bar.node.active = !build.active;
    raise.active = !build.active;
  };
  return (
    <Section>
      <Name text="ui_build5" values={{ 1: () => i18n.t(name) }} fontSize={38} align="center" />
      <Shine onClick={() => (build.active ? onBuild() : goUpSpeed())}>
        <Sprite src={`image/island${islandData.islandIdx}/build_${id}_3`} fit={[270, 270]} />
      </Shine>
      <Bar
        ref={(made) => (bar = made)}
        format={format}
        max={needSpeed}
        size={[420, 38]}
        components={[use(Follow, { events: [EventConst.RefreshSpeed, EventConst.RefreshSatisfaction], run: refresh })]}
      />
      {build}
      {raise}
    </Section>
  );
}

interface RewardProps {
  onOpen: (gift: Skeleton, button: Button) => void;
}

/** The shop is ready: its opening brings a present. */
export function OpeningReward({ onOpen }: RewardProps) {
  let gift!: Skeleton;
  let button!: Button;
  const open = () => button.interactable && onOpen(gift, button);
  return (
    <Section>
      <Name text="ui_build39" fontSize={42} color={colours.orangeEdge} align="center" />
      <Shine onClick={open}>
        <Skeleton ref={(made) => (gift = made)} src="spine/common/gift" animation="ready" y={-96} scale={1.3} />
      </Shine>
      <TextButton name="GetRewardBtn" text="openShop" colour="orange" ref={(made) => (button = made)} onClick={open} />
    </Section>
  );
}

/** The node of the goal card, whose goal unlocks the next island. */
const goalCard = "newGoalNode";

/** Shown when all shops are built; leads to the next island. */
export function NextIsland({ onLeave }: { onLeave: () => void }) {
  const { islandIdx, unlockIslandPetScore } = islandData;
  const isReady = LoginData.totalPetScore >= unlockIslandPetScore;
  const go = () => {
    onLeave();
    // Once all goals are done, there is no goal card to point at.
    const withoutGoal = isReady ? "passIsland" : "upPetScore";
    DataProxy.gotoAimNew(hasEntry(goalCard) ? "newGold_hand" : withoutGoal);
  };
  return (
    <Section>
      <Shine onClick={go}>
        <Sprite src={`image/map/island_${islandIdx + 1}`} fit={[330, 270]} />
      </Shine>
      <Layout type="column" align="center" spacing={6}>
        <Line name="Hint" text={isReady ? "ui_pets527" : "ui_pets528"} align="center" fontSize={28} maxWidth={560} />
        {!isReady && <Bar max={unlockIslandPetScore} value={LoginData.totalPetScore} size={[420, 38]} />}
      </Layout>
      <TextButton name="BtnGo" text={isReady ? "ui_main42" : "ui_pets529"} colour="orange" onClick={go} />
    </Section>
  );
}
