#pragma once

#include "game/minigames/merge/config/RootConfigPack.h"
#include "game/minigames/merge/config/SceneConfig.h"
#include "game/minigames/merge/haptics/HapticLogic.h"
#include "game/minigames/merge/network/MergeRequests.h"
#include "game/minigames/merge/quests/QuestData.h"
#include "game/minigames/merge/rules/GameRules.h"
#include "game/network/json/INetworkClient.h"

namespace minigames::merge {

class ItemInfoDisplayLogic;
class SoundsEntity;
class OrdersDisplayLogic;
class UserSyncEntity;

// One run of the merge-two game, once all that it starts from is there: its rules, and around them the features that
// show the board and let the player at it. They know each other only by `GameChannels`.
class GameEntity final : public BaseDisposable {
 public:
  // Functions and toggles may be missing.
  struct Ctx {
    Ref<const RootConfigPack> ConfigPack;
    Ref<merge::SceneConfig> SceneConfig;
    Ref<const merge::MetaPack> MetaPack;
    Ref<network::INetworkClient> NetworkClient;
    merge::UserNetworkState UserNetworkState;
    Ref<IAnalyticsSender> Analytics;
    // The server's time.
    std::function<DateTime()> GetCurrentUtcTime;
    Ref<ReadOnlyProperty<bool>> ApplicationFocus;
    // Steps of the tutorial that the player needn't be shown again.
    std::set<std::string> PassedTutorialSteps;
    // The tiles on cells that aren't open yet.
    ClosedCellsSprites TilemapDictionary;
    std::function<void(HapticType)> PlayHaptic;
    // Of the town. A completed one is left for with its id.
    std::vector<QuestData> PredictableQuests;
    std::function<void(int64_t)> GoToCollectReward;
    // Of the content.
    Ref<ReadOnlyProperty<std::string>> Version;
    // The backend wants the game to begin anew.
    std::function<void()> OnRestart;
    Ref<ReadOnlyProperty<bool>> ToggleNetworkSyncTime2;
    // The backend is told nothing.
    Ref<ReadOnlyProperty<bool>> ToggleOrdersEmulationEnabled;
  };

  explicit GameEntity(Ctx ctx);
  ~GameEntity() override;

  const Ref<GameRules>& Rules() const { return _rules; }

  // Ends once the backend has answered to all that was done, and the music has faded.
  Task<> PrepareToQuit();

 private:
  void AddSounds();
  void AddSync();
  void AddRules();
  void AddHints();
  void AddOrders();
  Ref<IDisposable> MakeEmulation() const;
  void AddQuests();
  void AddDisplay();
  void AddInterface();
  void AddControls();
  void AddTutorial();
  void OnDispose() override;

  Ctx _ctx;
  Ref<SoundsEntity> _sounds;
  Ref<UserSyncEntity> _sync;
  Ref<GameRules> _rules;
  Ref<ItemInfoDisplayLogic> _itemInfo;
  Ref<OrdersDisplayLogic> _orders;
  std::function<Ref<ItemEntity>(Vec2 place, Ref<ItemEntity> dropped)> _getTimeBoosterAttractTarget;
};

}  // namespace minigames::merge
