#pragma once

#include "engine/streams/Command.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/data/loot/DeliveredLoot.h"
#include "game/data/player/MainScreen.h"
#include "game/data/player/UserMenu.h"
#include "game/town/resources/IUserResources.h"

namespace network {
class INetworkClient;
}

namespace town {

// The reward that the profile shows: the first that can be claimed, or else that of the next level.
struct LevelReward {
  int Level = 0;
  bool CanClaim = false;
  data::RewardMap Rewards;

  bool operator==(const LevelReward&) const = default;
};

// The player's level and its rewards. The backend says when a level is reached; it is asked when the experience is
// enough. What it fails to tell stays as it was.
class UserLevelLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<network::INetworkClient> NetworkClient;
    Ref<IUserResources> UserResources;
    Ref<data::MainScreen> MainScreenData;
    Ref<Property<int>> UserLevel;
    Ref<Property<float>> UserLevelProgress;
    Ref<Property<bool>> HasUserLevelUp;
    Ref<Command<>> UserLevelUp;
    // What somebody else has read.
    Observable<data::LevelWithProgress> SetUserLevel;
    Observable<> ReadUserLevel;
  };

  explicit UserLevelLogic(Ctx ctx);

  // Nothing at the top, and until the backend has told.
  Ref<ReadOnlyProperty<std::optional<LevelReward>>> NextReward() const { return _nextReward; }
  Observable<data::UserMenu> UserMenuReceived() const { return _userMenuReceived; }

  Task<bool> RequestUserMenu() { return AskForMenu(_ctx.NetworkClient); }
  // The same while nobody waits for it, until there is an answer.
  Task<bool> UpdateUserMenu();
  // Nothing when it has failed.
  Task<std::optional<data::DeliveredLoot>> Claim(int level);

 private:
  void SetUserProgress(const data::LevelWithProgress& level);
  void HandleExperience(int experience);
  Task<> HandleUserLevelUp();
  Task<bool> AskForMenu(Ref<network::INetworkClient> client);
  Task<std::optional<data::LevelWithProgress>> AskForLevelAndMenu();
  void UpdateLevelUpRewards(const data::UserMenu& menu);

  Ctx _ctx;
  int _level = 0;
  int _currentProgressTarget = 0;
  int _askers = 0;
  // An answer that comes after a later one may offer what was claimed since.
  int _menuRequests = 0, _latestMenu = 0;
  Ref<Property<std::optional<LevelReward>>> _nextReward = AddTo(this, New<Property<std::optional<LevelReward>>>());
  Ref<Command<data::UserMenu>> _userMenuReceived = AddTo(this, New<Command<data::UserMenu>>());
};

}  // namespace town
