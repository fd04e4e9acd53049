/*
 * Fills the screen with a square picture of the town and shrinks it as the camera rises.
 */
#include "game/minigames/stack/effects/TownBelow.h"

#include "engine/draw/Camera.h"
#include "engine/draw/RenderTexture.h"
#include "engine/scene/Register.h"
#include "game/minigames/frame/visit/TownPhotograph.h"

namespace minigames::stack {

COMPONENT(TownBelow)

void TownBelow::OnStart() {
  if (!GetTransform().Parent()) {
    SetEnabled(false);
    throw InvalidOperation("The town below needs a screen to fill");
  }
  auto& photograph = The<frame::TownPhotograph>();
  Image->SetTexture(photograph.Picture());
  // Comes last, since the image must have the picture before the photograph forgets it.
  photograph.Forget();
}

void TownBelow::OnUpdate() {
  // From the first floor, and from far up.
  constexpr float Near = 1.4f, HalfWay = 8;
  float height = std::max(Camera::Main()->GetTransform().Position().y, 0.0f);
  // Gives 1.4 at height 0, 1.2 at 8 and 1.1 at 24. It stays above 1, so the square sized in
  // OnSizeChanged keeps covering the screen.
  float scale = 1 + (Near - 1) * HalfWay / (HalfWay + height);
  Image->GetTransform().SetLocalScale(Vec3(scale));
}

void TownBelow::OnSizeChanged() {
  Vec2 screen = GetRect().Size();
  RectOf(*Image).SetSize(Vec2(std::max(screen.x, screen.y)));
}

}  // namespace minigames::stack
