#pragma once

#include "game/minigames/merge/root/GameEntity.h"
#include "game/network/http/ClientConfig.h"
#include "game/network/http/ClientErrorData.h"

namespace minigames::merge {

class NetworkClientEntity;

// Starts the merge-two game, and ends it: has the backend start it, and makes a `GameEntity` of the content and of the
// board that it answers with.
class RootEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<const RootConfigPack> ConfigPack;
    Ref<merge::SceneConfig> SceneConfig;
    // How to reach the game's own backend.
    network::ClientConfig NetworkClientConfig;
    // Where the catalogs are that have the pictures of the items, and the customers.
    std::vector<std::string> ResourcesCatalogs;
    Ref<IAnalyticsSender> Analytics;
    Ref<ReadOnlyProperty<bool>> ApplicationFocus;
    std::function<void(HapticType)> PlayHaptic;
    // Something that the backend was asked has failed, and the game can't go on from where it is.
    std::function<void(const network::ClientErrorData&)> OnError;
    std::function<void()> OnRestart;
    std::function<void()> QuitRequest;
    // They may still be on their way.
    Task<std::vector<QuestData>> PredictableQuests = Task<std::vector<QuestData>>::Done(std::vector<QuestData>());
    // Has the town show a quest's reward next.
    std::function<void(int64_t)> RequireCollectReward;
    Ref<ReadOnlyProperty<bool>> ToggleNetworkSyncTime2, ToggleOrdersEmulationEnabled;
  };

  explicit RootEntity(Ctx ctx);
  ~RootEntity() override;

  // Ends when the game can be played. What keeps it from that is reported, then thrown.
  Task<> Start();

  // Only once it has started.
  const Ref<GameRules>& Rules() const { return _game->Rules(); }

  // Lets the game come to its end, and ends when the backend has answered. Asked again, it is the same task.
  Task<> RequestQuit();

 private:
  Task<> InitAsync();
  // Asks again when the answer is lost on the way: it changes nothing when it comes twice.
  Task<bool> StartAtBackend();
  Task<> LoadResources();
  Task<> LoadState();
  void MakeGame(const Ref<const MetaPack>& metas, std::vector<QuestData> quests, std::set<std::string> passedSteps,
                ClosedCellsSprites closedCells);
  void GoToCollectReward(int64_t questId);
  Task<> Quit();
  void HandleNetworkError(const network::ClientErrorData& error);
  void ReportError(const network::ClientErrorData& error) const;

  Ctx _ctx;
  Ref<NetworkClientEntity> _client;
  Ref<Property<std::string>> _version = AddTo(this, New<Property<std::string>>());
  UserNetworkState _saved;
  // The server's time.
  std::function<DateTime()> _getCurrentUtcTime;
  bool _isStarting = true;
  Ref<GameEntity> _game;
  Task<> _start = Task<>::Done();
  std::optional<Task<>> _quit;
};

}  // namespace minigames::merge
