#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/frame/shell/GameState.h"

namespace minigames::frame {

// For a game whose levels are things in its scene: has the one there that the player is at, afresh whenever the game is
// `Idle`. Bodies in it move as they did the time before.
class LevelSet final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<ReadOnlyProperty<GameState>> State;
    // As the visit counts it.
    Ref<ReadOnlyProperty<int>> Level;
    // Those beyond the last one are earlier ones again.
    int Count = 0;
    // So many of the last ones never come again.
    int PlayedOnce = 0;
    // Puts one into the scene, counted from 1: a copy of a template, or what a text tells.
    std::function<Ref<SceneObject>(int number)> Make;
  };

  explicit LevelSet(Ctx ctx);

  // Nothing for a frame, between two of them.
  const Ref<Property<Ref<SceneObject>>> CurrentLevel = AddTo(this, New<Property<Ref<SceneObject>>>());

 private:
  void OnDispose() override { UnloadCurrentLevel(); }
  Task<> LoadLevel();
  void UnloadCurrentLevel();
  int Pick();

  Ctx _ctx;
  // Which level the latest of the later ones is, so that a second try is one.
  std::pair<int, int> _replay{-1, 0};
  int _loading = 0;
};

}  // namespace minigames::frame
