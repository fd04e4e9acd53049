#pragma once

#include "engine/data/Fields.h"
#include "game/data/map/Meta.h"

namespace engine {
class Material;
class Sprite;
}  // namespace engine

namespace town {

// By what a player knows a partner, in the shop as well as in missions.
struct PartnerLook {
  data::PartnerCategory Category = data::PartnerCategory::GLINTRA;
  std::string Name;
  Ref<Sprite> Picture;
  // For lines and letters, and for what lies behind the picture.
  Color Tint, Ground;
  // The ground of its cards in the shop.
  Ref<Material> CardMaterial;
  // One of the host's own services, which the shop doesn't point out.
  bool IsOwn = false;

  void Fields(engine::Fields& f);
};

// `assets/config/town/PartnersConfig.json`
struct PartnersConfig final : Object {
  // In the order of the shop's filters.
  std::vector<PartnerLook> Partners;

  void Fields(engine::Fields& f) { f("Partners", Partners); }
};

}  // namespace town
