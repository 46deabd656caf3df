/*
 * Supplies the title "agreement8" to the view inherited from `AgreementText`.
 */
import { AgreementText } from "./AgreementText.tsx";

export class QQAgreementPrivacy extends AgreementText {
  protected readonly title = "agreement8";
}
