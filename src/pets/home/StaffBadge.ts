import { Hosted } from "#core/kit/panels/Hosted.ts";
import type { Component } from "#engine";

/** The paid staff member who raises the pedigree of newborns. */
const breeder = 1003;

/** The breeder's badge, which hides itself while he is not hired. */
export class StaffBadge extends Hosted {
  declare component: (Component & { init(staffId: number): void }) | null;
  override item = "SpecialStaffItem";
  override onLoaded = () => this.refresh();

  refresh() {
    this.component?.init(breeder);
  }
}
