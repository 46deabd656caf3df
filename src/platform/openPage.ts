/** Opens a page or a store outside of the game. */
export function openPage(address: string) {
  if (/^(https|market|itms-apps):\/\//.test(address)) globalThis.open?.(address, "_blank", "noopener");
}
