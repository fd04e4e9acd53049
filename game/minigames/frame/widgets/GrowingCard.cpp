#include "game/minigames/frame/widgets/GrowingCard.h"

#include "engine/scene/Register.h"

namespace minigames::frame {

COMPONENT(GrowingCard)

void GrowingCard::Fields(engine::Fields& f) {
  f("Card", Card);
  f("CardSize", CardSize);
  f("Guest", Guest);
}

void GrowingCard::OnSizeChanged() {
  constexpr float Most = 1.25f;
  constexpr Vec2 Margins(64, 140);
  Vec2 room = (GetRect().Size() - Margins) / CardSize.value_or(Card->Size());
  float scale = std::clamp(std::min(room.x, room.y), 1.0f, Most);
  Card->SetLocalScale(Vec3(scale));
  // Once it is there, it stays as large as the marker.
  bool hasCome = Guest && Guest->LocalScale().x > 0 &&
                 glm::distance(Vec2(Guest->LocalPosition()), Vec2(Card->LocalPosition())) < 1;
  if (hasCome) Guest->SetLocalScale(Vec3(scale));
  // A page goes on filling the screen.
  Vec2 filled = GetRect().Size() * (Card->AnchorMax() - Card->AnchorMin());
  if (filled != Vec2(0)) Card->SetSizeDelta(filled * (1 / scale - 1));
}

}  // namespace minigames::frame
