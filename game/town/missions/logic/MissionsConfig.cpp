#include "game/town/missions/logic/MissionsConfig.h"

#include "engine/draw/Sprite.h"
#include "engine/scene/Register.h"

namespace town::missions {

RECORD(MissionsConfig)

void MissionLook::Fields(engine::Fields& f) {
  f("Id", Id);
  f("Picture", Picture);
  f("Tint", Tint);
  f("Ground", Ground);
}

void MissionsConfig::Fields(engine::Fields& f) {
  f("MissionsUIView", MissionsUIView);
  f("MissionsDetailsUIView", MissionsDetailsUIView);
  f("Partners", Partners);
  f("Looks", Looks);
}

MissionLook MissionsConfig::GetLook(std::string_view id) const {
  for (auto& partner : Partners->Partners) {
    if (NameOf(partner.Category) == id) return {std::string(id), partner.Picture, partner.Tint, partner.Ground};
  }
  auto found = std::ranges::find(Looks, id, &MissionLook::Id);
  return found == Looks.end() ? Looks.at(0) : *found;
}

}  // namespace town::missions
