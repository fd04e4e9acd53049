#pragma once

#include "game/legacy/products/RoamerProducts.h"

namespace town::population::library {
class CharacterBehaviorEntity;
class CharactersEntity;
}  // namespace town::population::library

namespace legacy {

// The player's people on the region map: each gets a place, a model and a mind.
class CharacterProducts final : public RoamerProducts {
 public:
  struct Ctx {
    Services Products;
    Ref<town::population::library::CharactersEntity> Characters;
    // Without it they stand around.
    Ref<town::population::library::CharacterBehaviorEntity> Behaviors;
    // Somewhere on the ground that people walk on.
    std::function<Vec3()> GetRandomPointNav;
  };

  explicit CharacterProducts(Ctx ctx) : RoamerProducts(ctx.Products, "PERSON"), _ctx(std::move(ctx)) {}

  // Logs an error for one that isn't there yet, and keeps it.
  void RemoveProduct(int64_t productId);

 private:
  void OnDispose() override;
  void Spawn(const api::ProductData& product, bool isInitial) override { SpawnCharacter(product, isInitial); }
  Task<> SpawnCharacter(api::ProductData product, bool isInitial);
  std::optional<int64_t> FindTapped(const Ref<Object>& tapped) const override;

  Ctx _ctx;
};

}  // namespace legacy
