import { type ClientErrorReport, errorLogNew } from "#core/net/logs.ts";
import { isWeb } from "#core/utils/channel.ts";
import { clock, Ended, faults } from "#engine";

/** At most one error is reported in this many milliseconds: an error in every frame would flood the log. */
const pause = 1000;
let lastLogTime = 0;

function report(fault: ClientErrorReport) {
  if (clock.now - lastLogTime <= pause) return;
  lastLogTime = clock.now;
  errorLogNew({ type: "前端报错", ...fault });
}

const describe = (error: unknown) =>
  error instanceof Error ? { msg: error.message, error: error.stack } : { msg: String(error) };

/** Reports script errors to the server for the whole run. */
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
  globalThis.addEventListener?.("unhandledrejection", (event) => {
    // A flow that has ended is no fault, and the browser need not log it.
    if (event.reason instanceof Ended) event.preventDefault();
    else report(describe(event.reason));
  });
}
