/** The pieces that views are put together from; `/?gallery` shows them all. */
export * from "./Bar.tsx";
export { CommonCostItem } from "./CommonCostItem.tsx";
export { colours } from "./colours.ts";
export * from "./Dialog.tsx";
export { Dot } from "./Dot.tsx";
export { Fit } from "./Fit.ts";
export { Follow } from "./Follow.ts";
export * from "./fields.tsx";
export * from "./labels.tsx";
export { Pill } from "./Pill.tsx";
export { type Price, PriceButton } from "./PriceButton.tsx";
export * from "./RoundButton.tsx";
export * from "./rows.tsx";
export { Tabs } from "./Tabs.tsx";
export { TextButton } from "./TextButton.tsx";
