#pragma once

#include "engine/streams/Command.h"
#include "game/data/map/MapItem.h"
#include "game/town/population/characters/CharacterContainerView.h"
#include "game/town/population/characters/CharactersConfig.h"
#include "game/town/population/characters/behavior/BehaviorEntity.h"

namespace town::population {

struct CharacterSpawnConfig {
  Vec3 Position{0, 0, 0};
  Vec3 Direction{0, 0, 1};
  bool IsNewCharacter = false;
};

// One character of the town: its view, its body and its mind. It runs while it is visible and not paused, as it is at
// first.
class CharacterUnitEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<data::PersonMapItem> MapItem;
    Ref<CharacterContainerView> View;
    Ref<CharactersConfig> Config;
    CharacterSpawnConfig SpawnConfig;
    Ref<WorldContext> World;
    Ref<Command<EmojiConfig>> ShowEmoji;
  };

  explicit CharacterUnitEntity(const Ctx& ctx);

  const Ref<data::PersonMapItem>& MapItem() const { return _mapItem; }
  const Ref<CharacterContainerView>& View() const { return _view; }
  BehaviorEntity& Behavior() const { return *_behavior; }

  // Hiding pauses it, and showing resumes it.
  void SetVisible(bool isVisible);
  void SetPaused(bool isPaused);

  // These do nothing unless it runs.
  void Update(float deltaTime);
  void ResolveBehavior();
  void UpdateGridPosition();

 private:
  bool IsRunning() const { return _isVisible && !_isPaused && !IsDisposed(); }

  Ref<data::PersonMapItem> _mapItem;
  Ref<CharacterContainerView> _view;
  Ref<CharacterBody> _body;
  Ref<BehaviorEntity> _behavior;
  bool _isVisible = true;
  bool _isPaused = false;
};

}  // namespace town::population
