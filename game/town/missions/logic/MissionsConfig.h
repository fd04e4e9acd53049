#pragma once

#include "engine/data/Fields.h"
#include "game/town/partners/PartnersConfig.h"

namespace engine {
class Component;
class Sprite;
}  // namespace engine

namespace town::missions {

// One row serves for the icon, the fill, the ring, the padlock and the button of that id, in the list and on the card.
struct MissionLook {
  std::string Id;
  Ref<Sprite> Picture;
  // For lines and letters, and for what lies behind the picture.
  Color Tint, Ground;
  // For an id that ends in `CompletedSuffix`.
  bool IsFaded = false;

  void Fields(engine::Fields& f);
};

// `assets/config/town/MissionsConfig.json`
struct MissionsConfig final : Object {
  Ref<Component> MissionsUIView, MissionsDetailsUIView;
  // Each partner has a look under the name of its category; `Looks` has all others.
  Ref<PartnersConfig> Partners;
  std::vector<MissionLook> Looks;

  void Fields(engine::Fields& f);

  // The first stands in for an unknown id.
  MissionLook GetLook(std::string_view id) const;
  // Logs each look that a mission can ask for and that has no picture.
  void Validate() const;

 private:
  std::optional<MissionLook> FindLook(std::string_view id) const;
};

}  // namespace town::missions
