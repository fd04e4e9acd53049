/*
 * Finds the picture and colours for a look id. A lookup takes off the suffix for fading, searches
 * the partners, then the configured looks, and settles for the first look if both fail. `Validate`
 * checks the listed ids in advance and only logs what lacks a picture.
 */
#include "game/town/missions/logic/MissionsConfig.h"

#include "engine/base/Log.h"
#include "engine/draw/Material.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Register.h"
#include "game/town/missions/logic/MissionLooks.h"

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
  // "Games_Completed" is looked up as "Games" and comes back with `IsFaded` set.
  bool isFaded = id.ends_with(CompletedSuffix);
  if (isFaded) id.remove_suffix(CompletedSuffix.size());
  // `Looks.at(0)` is evaluated even when the id is found, so `Looks` must have an entry.
  MissionLook look = FindLook(id).value_or(Looks.at(0));
  look.IsFaded = isFaded;
  return look;
}

void MissionsConfig::Validate() const {
  for (auto& id : MissionLookIds::All()) {
    if (auto look = FindLook(id); !look || !look->Picture) Log::Error("MissionsConfig required {}", id);
  }
}

std::optional<MissionLook> MissionsConfig::FindLook(std::string_view id) const {
  // Partners are searched first, so a partner's look hides one with the same id in `Looks`.
  for (auto& partner : Partners->Partners) {
    if (NameOf(partner.Category) == id)
      return MissionLook{std::string(id), partner.Picture, partner.Tint, partner.Ground};
  }
  auto found = std::ranges::find(Looks, id, &MissionLook::Id);
  return found == Looks.end() ? std::nullopt : std::optional(*found);
}

}  // namespace town::missions
