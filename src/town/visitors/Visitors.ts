import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { use } from "#engine";
import { firstGuide, visitorLeave } from "../guideSteps.ts";
import { type Handlers, IslandPart } from "../island/IslandPart.ts";
import { getBuildFinishBuilds } from "../model/IslandProxy.ts";
import { Boat } from "./Boat.ts";
import { GuideRoles } from "./GuideRoles.ts";
import { IslandRoleManager, type RoleEntry } from "./IslandRoleManager.ts";
import { Payments } from "./Payments.tsx";
import { initVisitorQipao } from "./visitorQipao.ts";

/** Seconds between boats, while the island has fewer visitors per shop than the limit. */
const every = 20;
const perShop = 6;

const generous = 3;

declare module "#core/feature.ts" {
  interface Events {
    IslandRoleCreate: readonly RoleEntry[] | null;
    IslandRoleCallSortsChange: { buildId: number; capacity: number };
  }
}

/** Brings the visitors to the island: those who are there from the start, and those who come by boat. */
export class Visitors extends IslandPart {
  roles!: IslandRoleManager;
  private boat: Boat | null = null;
  private guide: GuideRoles | null = null;
  /** Those on board. */
  private listCreateRoles: RoleEntry[] = [];
  private isLanding = false;
  private isCloseUp = false;

  override readonly handlers: Handlers = {
    [EventConst.IslandRoleCreate]: this.initNewRole,
    [EventConst.IslandRoleCallSortsChange]: (change: { buildId: number; capacity: number }) =>
      this.roles.callSortsChangeByLvlUp(change),
    [EventConst.IslandGuideRoleCreate]: this.initGuideRole,
    [EventConst.RefreshVisitorQipao]: this.showCall,
    // The state was read again.
    [EventConst.initDayAndNight]: this.showCall,
    [EventConst.SaveIslandScale]: () => this.hideInCloseUp(true),
    [EventConst.CloseLevelUpFocusAction]: () => this.hideInCloseUp(false),
  };

  override onLoad() {
    const payments = new Payments(this.island);
    const onPaid = (shop: number, purses: number) => payments.show(shop, purses);
    this.roles = this.node.addComponent(use(IslandRoleManager, { ground: this.island, onPaid }));
  }

  override onBuilt() {
    const node = this.island.nodeMaps.get("boat");
    this.boat = node ? new Boat(node) : null;
    this.showCall();
    this.roles.addIdleRoles(Global.listOld);
    this.addRole();
    this.schedule(this.addRole, every);
  }

  override onLeave() {
    this.unscheduleAll();
    this.guide?.end();
    this.roles.clearData();
    this.listCreateRoles = [];
    this.isLanding = false;
  }

  private hideInCloseUp(isCloseUp: boolean) {
    this.isCloseUp = isCloseUp;
    this.showCall();
  }

  private showCall() {
    initVisitorQipao(this.island.nodeMaps, this.isCloseUp);
  }

  /** Keeps the island populated, once the visitor guide is over. */
  private addRole = () => {
    const isKnown = services.isGuideEnd?.(firstGuide, visitorLeave) ?? true;
    if (isKnown && Global.countRolenum < perShop * getBuildFinishBuilds().length) this.initNewRole(Global.listOld);
  };

  /** Brings visitors by boat. They have nothing to do on an island without an open shop. */
  private initNewRole(entries: readonly RoleEntry[] | null) {
    if (!entries?.length || !getBuildFinishBuilds().length) return;
    this.listCreateRoles.push(...entries);
    if (!this.isLanding) this.boat?.boatComing(() => this.land());
  }

  /** Visitors leave the boat in three groups; it then leaves, and returns for any that were added meanwhile. */
  private land() {
    this.isLanding = true;
    const entries = this.listCreateRoles.splice(0);
    const group = Math.ceil(entries.length / 3);
    entries.forEach((entry, index) => {
      const isGenerous = entry[0][1] === generous;
      const delay = isGenerous ? index * 0.25 : Math.floor(index / group) * 1.2 + (index % group) * 0.25;
      this.scheduleOnce(() => {
        this.roles.createRole(entry);
        if (index === entries.length - 1) this.boat?.boatGoOut(() => this.comeAgain());
      }, delay);
    });
  }

  private comeAgain() {
    this.isLanding = false;
    if (this.listCreateRoles.length) this.boat?.boatComing(() => this.land());
  }

  private initGuideRole() {
    this.guide?.end();
    this.guide = new GuideRoles(this.roles);
  }
}
