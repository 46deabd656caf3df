/*
 * Shows a dialog with a text from the caller and a button that runs the caller's function, if
 * there is one, before it closes the dialog.
 */
import { Message } from "#core/kit/dialogs/Message.tsx";
import { Dialog, TextButton } from "#core/kit/index.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type RichText, Sprite } from "#engine";

interface PetHelp {
  /** A rich text. */
  desc: string;
  /**
   * Font size of the text; 32 when left out.
   */
  size?: number;
  /** Navigates to where more pets can be had. */
  func?: () => void;
}

/**
 * Merged into the shared Views interface, which ties the view's name to PetHelp as the type of its
 * data.
 */
declare module "#core/feature.ts" {
  interface Views {
    BuildLockPetHelpView: PetHelp;
  }
}

/** The player has too few pets for something. */
export class BuildLockPetHelpView extends BaseView<"BuildLockPetHelpView"> {
  private words!: RichText;

  override render() {
    return (
      <Dialog title="ui_pets517" spacing={22} onClose={() => this.close()}>
        <Sprite src="image/build/image/pets" />
        <Message ref={(words) => (this.words = words)} />
        <TextButton name="BtnGo" text="ui_pets518" colour="orange" onClick={() => this.go()} />
      </Dialog>
    );
  }

  override draw() {
    const { desc, size = 32 } = this.data;
    this.words.fontSize = size;
    this.words.string = desc;
  }

  private go() {
    this.data.func?.();
    this.close();
  }
}
