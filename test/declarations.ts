/** What must not compile. The type check runs this file; nothing imports it. */
import { EventCenter, type Handlers } from "#core/EventCenter.ts";
import type { Feature, Views } from "#core/feature.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView, openWithReply } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";

declare const declaredView: keyof Views;
declare const anyView: ViewType;

// Every declared view is in the table.
declaredView satisfies keyof typeof ViewType;

// @ts-expect-error wrong data
openView(ViewType.BuildSpeedView, { nowSped: "ten" });
// @ts-expect-error missing data
UIView._ins.showView(ViewType.BuildSpeedView);
// @ts-expect-error data for a view that declares none
openView(ViewType.AutoDiceTipView, 1);
// @ts-expect-error some views need data
openView(anyView);
// @ts-expect-error the reply is not the view's data
openWithReply("/player/sync-vip", ViewType.BuildSpeedView);

// @ts-expect-error wrong payload
EventCenter.dispatchEvent(EventConst.IslandActive, 1);
// @ts-expect-error missing payload
EventCenter.dispatchEvent(EventConst.IslandActive);
// @ts-expect-error payload of an event that declares none
EventCenter.dispatchEvent(EventConst.RefreshRedPoint, true);
// @ts-expect-error listener for another payload
EventCenter.onEvent(EventConst.IslandActive, (_id: number) => {}, {});
// @ts-expect-error the same in a table of handlers
({ [EventConst.IslandActive]: (_id: number) => {} }) satisfies Handlers;

// @ts-expect-error JSON content without a check
({ "friend:dot": () => {} }) satisfies Feature["pushes"];
