#pragma once

#include "engine/streams/Command.h"
#include "game/legacy/characters/behavior/SpotPointView.h"
#include "game/legacy/characters/emoji/EmojiParams.h"
#include "game/legacy/characters/units/CharacterUnit.h"
#include "game/town/map/grid/SpatialGrid.h"
#include "game/town/population/walkers/WalkerContext.h"

namespace legacy {

// What all characters of a map share.
struct EnvironmentContext final : Object {
  // Of `CharacterUnit`s, which file themselves, and of `SpotPointView`s, which the map does.
  town::map::SpatialGrid<Ref<Object>> Grid{5};
  std::function<Vec3()> GetRandomPoint;
  std::function<std::vector<std::string>(const Ref<SpotPointView>&)> GetSpotsForPoint;
  // Whether something stands there that one could admire.
  std::function<bool(const std::string& spotId)> IsSpotOccupied;
  std::function<Vec3(const std::string& spotId)> GetSpotPosition;
};

// How the needs of a character grow.
struct ParametersProvider {
  Ref<town::population::ParameterAsset> Stamina, SocialInterest, EnvInterest;

  void Fields(engine::Fields& f);
};

// Something to look at, and from where.
struct DecorAdmireToken {
  Vec3 SpotPosition{0, 0, 0};
  Ref<SpotPointView> SpotPoint;
};

// All that a character of the region map knows.
struct BehaviorContext final : town::population::WalkerContext {
  BehaviorContext(Ref<CharacterUnit> unit, const ParametersProvider& parameters);

  void UpdateParameters(float seconds) override;
  Vec3 GetRandomPoint() const override { return Env->GetRandomPoint(); }
  void ShowHappyEmoji(float seconds) const override;

  Ref<CharacterUnit> Unit;
  town::population::StaticParameter SocialInterest, EnvInterest;
  Ref<EnvironmentContext> Env;
  // May be missing.
  Ref<Command<EmojiParams>> ShowEmoji;
  // What has caught its eye in passing, and what it has been called to.
  std::optional<legacy::DecorAdmireToken> DecorAdmireToken, NewDecorAdmireToken;
};

// Something that has happened on the map, and what it does to each character around it.
struct EnvEvent {
  Vec3 Position{0, 0, 0};
  // In cells of the grid.
  int Range = 0;
  std::function<void(BehaviorContext&)> Callback;
};

}  // namespace legacy
