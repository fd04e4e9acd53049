#include "game/legacy/characters/CharacterProducts.h"

#include "engine/random/Random.h"
#include "game/town/population/library/behavior/CharacterBehaviorEntity.h"
#include "game/town/population/library/units/CharacterUnit.h"
#include "game/town/population/library/units/CharacterView.h"
#include "game/town/population/library/units/CharactersEntity.h"

namespace legacy {

using town::population::library::CharacterView;

void CharacterProducts::OnDispose() {
  while (!_products.empty()) {
    auto productId = _products.begin()->first;
    if (_ctx.Characters->TryGetCharacterUnit(productId)) RemoveProduct(productId);
    _products.erase(productId);
  }
}

Task<> CharacterProducts::SpawnCharacter(api::ProductData product, bool isInitial) {
  // They face the camera, more or less.
  float turn = float(The<Random>().Int(-30, 30));
  Vec3 direction = FromEuler({0, turn, 0}) * Vec3(1, 0, 1);
  auto unit = co_await _ctx.Characters->SpawnCharacter(product.Id, product.MetaData.AssetKey, isInitial,
                                                       TryInvoke(_ctx.GetRandomPointNav), direction);
  if (unit && !IsDisposed() && _ctx.Behaviors) _ctx.Behaviors->AddBehavior(unit);
}

void CharacterProducts::RemoveProduct(int64_t productId) {
  auto unit = _ctx.Characters->TryGetCharacterUnit(productId);
  if (!unit) return Log::Error("Character with productId {} not found", productId);
  if (_ctx.Behaviors) _ctx.Behaviors->RemoveBehavior(unit);
  _ctx.Characters->ReleaseCharacter(productId);
  _products.erase(productId);
}

std::optional<int64_t> CharacterProducts::FindTapped(const Ref<Object>& tapped) const {
  auto view = tapped.As<CharacterView>();
  return view ? _ctx.Characters->TryGetProductId(view) : std::nullopt;
}

}  // namespace legacy
