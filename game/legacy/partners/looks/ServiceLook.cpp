/*
 * Turns the id of a service into a partner category and gathers its look from two lists. The
 * partners of the town decide whether a service is known at all, while the covers in the
 * `ServiceLooks` record only add pictures.
 */
#include "game/legacy/partners/looks/ServiceLook.h"

#include "engine/assets/Assets.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Register.h"
#include "game/town/partners/PartnersConfig.h"

namespace legacy {

namespace {

struct ServiceLooks final : Object {
  struct Cover {
    void Fields(engine::Fields& f) {
      f("Category", Category);
      f("Pictures", Pictures);
    }

    data::PartnerCategory Category{};
    std::vector<Ref<Sprite>> Pictures;
  };

  void Fields(engine::Fields& f) {
    f("Partners", Partners);
    f("Covers", Covers);
  }

  Ref<town::PartnersConfig> Partners;
  std::vector<Cover> Covers;
};

RECORD(ServiceLooks)

}  // namespace

std::optional<ServiceLook> ServiceLook::Find(std::string_view service) {
  auto category = ParseEnum<data::PartnerCategory>(service);
  // An id that names no category ends here, before the record is loaded.
  if (!category) return {};
  auto looks = The<Assets>().Load<ServiceLooks>("config/legacy/ServiceLooks");
  auto partner = std::ranges::find(looks->Partners->Partners, *category, &town::PartnerLook::Category);
  if (partner == looks->Partners->Partners.end()) return {};
  ServiceLook look{partner->Name, partner->Picture, partner->Tint, partner->Ground};
  auto cover = std::ranges::find(looks->Covers, *category, &ServiceLooks::Cover::Category);
  // A category without a cover is still found, and its list of pictures stays empty.
  if (cover != looks->Covers.end()) look.Pictures = cover->Pictures;
  return look;
}

}  // namespace legacy
