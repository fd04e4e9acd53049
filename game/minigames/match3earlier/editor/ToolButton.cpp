/*
 * Links the parts of a button to its scene, and hides the picture when there is no sprite, so that
 * the sign can stand alone.
 */
#include "game/minigames/match3earlier/editor/ToolButton.h"

#include "engine/scene/Register.h"

namespace minigames::match3earlier {

COMPONENT(ToolButton)

void ToolButton::Fields(engine::Fields& f) {
  f("Button", Button);
  f("Picture", Picture);
  f("Sign", Sign);
  f("Frame", Frame);
}

void ToolButton::SetPicture(const Ref<Sprite>& sprite) {
  Picture->SetSprite(sprite);
  Picture->Owner().SetActive(bool(sprite));
}

}  // namespace minigames::match3earlier
