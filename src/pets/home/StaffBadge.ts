import { Guest } from "./Guest.ts";

/** The paid staff member who raises the pedigree of newborns. */
const breeder = 1003;

/** The breeder's badge, which hides itself while he is not hired. */
export class StaffBadge extends Guest {
  override item = "SpecialStaffItem";
  override onReady = () => this.refresh();

  refresh() {
    this.guest?.init?.(breeder);
  }
}
