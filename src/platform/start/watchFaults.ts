import { isWeb } from "#core/utils/channel.ts";
import { type ClientErrorReport, errorLogNew } from "#core/utils/logs.ts";
import { clock, faults } from "#engine";

/** A fault in every frame would fill the log: at most one is reported in so many milliseconds. */
const pause = 1000;
let lastLogTime = 0;

function report(fault: ClientErrorReport) {
  if (clock.now - lastLogTime <= pause) return;
  lastLogTime = clock.now;
  errorLogNew({ type: "前端报错", ...fault });
}

const describe = (error: unknown) =>
  error instanceof Error ? { msg: error.message, error: error.stack } : { msg: String(error) };

/** Tells the server what goes wrong in the scripts, for as long as the game runs. */
export function watchFaults() {
  const { report: log } = faults;
  faults.report = (error) => {
    log(error);
    report(describe(error));
  };
  globalThis.addEventListener?.("error", ({ message, filename, lineno, colno, error }) => {
    const place = isWeb() ? { url: filename, column: colno } : { file: filename };
    report({ ...describe(error), msg: message, line: lineno, ...place });
  });
  globalThis.addEventListener?.("unhandledrejection", ({ reason }) => report(describe(reason)));
}
