#pragma once

#include "engine/tasks/Task.h"
#include "game/api/minigames/GameCardData.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/games/GameIdPairs.h"

namespace legacy {

// Leads from the older town into a minigame. The present town has a way of its own, `town::minigames`.
class LoadGameWrapper final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<legacy::GameIdPairs> GameIdPairs;
    // The keys of each game's banks, by its id.
    std::map<std::string, std::vector<std::string>> SoundBanks;
    std::function<Task<>(std::vector<std::string> keys)> LoadSoundBanks;
    // The town lets go of its scene and its tutorial, and leaves the player to the game.
    std::function<void()> ReleaseScene, EnterMiniGame;
    // The way back, and what the player reads before it when the game doesn't come.
    std::function<void()> ExitMiniGame;
    std::function<Task<>()> TellOfFailure;
    // The loading screen, in front of everything. These call back when it covers the screen, and when it has gone.
    std::function<void(std::function<void()> completed)> ShowLoading, HideLoading;
  };

  explicit LoadGameWrapper(Ctx ctx) : _ctx(std::move(ctx)) {}

  // Nothing happens for a game that isn't known, when the backend doesn't tell how the player stands, or when they have
  // gone to another menu before it does.
  void LoadGame(const api::GameCardData& card);
  // The player is led elsewhere, and doesn't get into the game for which they have left.
  void GiveUp() { ++_way; }

 private:
  void PlayTransition(std::string folder, std::vector<std::string> soundBanks);
  Task<> FinishTransition(std::string folder, std::vector<std::string> soundBanks);
  // Answers whether they are there.
  Task<bool> LoadSounds(std::vector<std::string> keys);

  Ctx _ctx;
  // Grows with each game that is asked for, and when the player is led elsewhere. Only who is on the last way arrives.
  int _way = 0;
};

}  // namespace legacy
