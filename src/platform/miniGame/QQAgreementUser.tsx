/*
 * Supplies the title "agreement7" to the view inherited from `AgreementText`.
 */
import { AgreementText } from "./AgreementText.tsx";

export class QQAgreementUser extends AgreementText {
  protected readonly title = "agreement7";
}
