#include "game/minigames/frame/widgets/GrowingCard.h"

#include "engine/scene/Register.h"

namespace minigames::frame {

COMPONENT(GrowingCard)

void GrowingCard::Fields(engine::Fields& f) { f("Card", Card); }

void GrowingCard::OnSizeChanged() {
  constexpr float Most = 1.25f;
  constexpr Vec2 Margins(64, 140);
  Vec2 room = (GetRect().Size() - Margins) / Card->Size();
  Card->SetLocalScale(Vec3(std::clamp(std::min(room.x, room.y), 1.0f, Most)));
}

}  // namespace minigames::frame
