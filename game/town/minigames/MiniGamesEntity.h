#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "game/app/scenes/SceneContext.h"
#include "game/host/requests/Payloads.h"
#include "game/town/minigames/MiniGamesLogic.h"
#include "game/town/minigames/ShowMiniGamesEvent.h"
#include "game/town/minigames/WipeShowStatus.h"
#include "game/town/sounds/SoundType.h"
#include "game/town/ui/IUiCommon.h"

namespace analytics {
class IReportAnalytics;
class ITallyxAnalytics;
}  // namespace analytics
namespace config {
class IReadOnlyFeatures;
}

namespace town::UiWidgetIds {
inline constexpr auto PlayMiniGameDialogue = "PlayMiniGameDialogue";
inline constexpr auto NoEnergyDialogue = "NoEnergyDialogue";
inline constexpr auto Match3LevelsCompleteDialogue = "Match3LevelsCompleteDialogue";
}  // namespace town::UiWidgetIds

namespace town::minigames {

class MiniGamesScreenEntity;
class PlayMiniGameDialogueEntity;
struct MiniGamesConfig;

// The town's way into the minigames: from the screen with their cards, through a dialogue, to the game's scene.
class MiniGamesEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<minigames::MiniGamesConfig> MiniGamesConfig;
    int Match3LevelsCount = 0;
    std::vector<data::MiniGameStatus> MiniGames;
    Ref<IUiCommon> UiCommon;
    Observable<ShowMiniGamesEvent> ShowMiniGamesScreen;
    std::function<void(Ref<app::ISceneContext>)> LoadScene;
    Ref<network::INetworkClient> NetworkClient;
    Ref<analytics::IReportAnalytics> Analytics;
    Ref<analytics::ITallyxAnalytics> TallyxAnalytics;
    Ref<Command<bool>> SetInputLocked;
    Ref<ReadOnlyProperty<int>> ActionPoints;
    // By the game's id.
    Ref<Command<std::string>> StartMiniGame;
    std::function<void()> OpenWipe;
    Ref<ReadOnlyProperty<minigames::WipeShowStatus>> WipeShowStatus;
    Observable<> Match3Wiped;
    // Written here, once: a reset is reported with the level that it has taken away.
    Ref<Property<int>> Match3Lvl;
    // What lies behind the screen when the player comes back from a game.
    RouteState HudRouteState;
    Ref<Command<SoundType>> PlaySound;
    std::function<void(host::NativeHapticType)> PlayHaptic;
    Ref<ReadOnlyProperty<bool>> IsStepsEnabled;
    Ref<config::IReadOnlyFeatures> Features;
    std::function<void(const std::string&)> OpenWebView;
    std::string SnailUrl;
  };

  explicit MiniGamesEntity(Ctx ctx);
  ~MiniGamesEntity() override;

 private:
  void AddStartLogic();
  void AddScreen();
  void AddDialogues();
  void AddDebugOptions();
  template <class Widget>
  Ref<Widget> AddWidget(const char* id, typename Widget::Ctx ctx);

  void ShowScreen(const ShowMiniGamesEvent& event);
  void ShowDialogue(const char* id);
  void Play(const data::MiniGameStatus& game);
  bool EnsureEnergy(int cost);

  Ctx _ctx;
  Ref<MiniGamesLogic> _logic;
  Ref<MiniGamesScreenEntity> _screen;
  Ref<PlayMiniGameDialogueEntity> _playDialogue;
};

}  // namespace town::minigames
