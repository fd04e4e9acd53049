/*
 * Passes the key of a gift's model on to the loader that shows its picture.
 */
#include "game/legacy/dialogues/GiftDialogueContent.h"

#include "engine/scene/Register.h"
#include "game/legacy/content/AssetPreviewLoader.h"

namespace legacy {

COMPONENT(GiftDialogueContent)

void GiftDialogueContent::Fields(engine::Fields& f) {
  InfoDialogueContent::Fields(f);
  f("Model", _model);
}

void GiftDialogueContent::Setup(const std::any& options) {
  // The cast throws for anything but a std::string, even a string literal.
  _model->RequestSprite(std::any_cast<const std::string&>(options));
}

}  // namespace legacy
