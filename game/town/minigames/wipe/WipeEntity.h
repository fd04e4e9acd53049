/*
 * Declares the owner of the reset flow, with its clients, templates and streams passed in through
 * `Ctx`. It shows the first sheet whenever `Open` fires, keeps `WipeShowStatus` up to date for
 * other screens, and runs `Match3Wiped` after a match-three reset.
 */
#pragma once

#include "engine/streams/Command.h"
#include "game/town/minigames/wipe/WipeLogic.h"
#include "game/town/ui/IUiCommon.h"
#include "game/town/ui/widgets/RoutedSheet.h"

namespace config {
class IReadOnlyFeatures;
}

namespace town::UiWidgetIds {
inline constexpr auto MiniGameWipeInfo = "MiniGameWipeInfo";
inline constexpr auto MiniGameMatch3WipeConfirm = "MiniGameMatch3WipeConfirm";
inline constexpr auto MiniGameMergeWipeConfirm = "MiniGameMergeWipeConfirm";
inline constexpr auto MiniGameWipeSuccess = "MiniGameWipeSuccess";
}  // namespace town::UiWidgetIds

namespace town::minigames {

class WipeSuccessEntity;
struct WipeConfig;

// Lets the player begin a minigame anew: a sheet that offers it, one for each game that asks again, one that says so.
class WipeEntity final : public BaseDisposable {
 public:
  // Switches the offer on and off while the game runs.
  static constexpr auto WipeFeatureName = "toggle-reset-minigames";

  struct Ctx {
    Ref<IUiCommon> UiCommon;
    // Each game has a backend of its own, reached by its own client.
    Ref<network::INetworkClient> NetworkClient, MergeNetworkClient;
    Observable<> Open;
    Ref<minigames::WipeConfig> WipeConfig;
    // Written here.
    Ref<Property<minigames::WipeShowStatus>> WipeShowStatus;
    Ref<analytics::IReportAnalytics> Analytics;
    Ref<Command<>> Match3Wiped;
    Ref<ReadOnlyProperty<int>> Match3Lvl;
    Ref<config::IReadOnlyFeatures> Features;
    Ref<Command<SoundType>> PlaySound;
    std::function<void(host::NativeHapticType)> PlayHaptic;
  };

  explicit WipeEntity(Ctx ctx);
  ~WipeEntity() override;

 private:
  void AddInfo();
  void AddConfirm(WipedGame game, Ref<Component> viewTemplate);
  void AddSuccess();
  void Route(const char* sheet);
  void ShowSuccess(WipedGame game);

  Ctx _ctx;
  // Built from `_ctx`, so it must stay declared after it.
  WipeAnalyticsLogic _analytics{_ctx.Analytics, _ctx.Match3Lvl};
  Ref<WipeLogic> _logic;
  // Kept because `ShowSuccess` tells it which game was reset before each opening.
  Ref<WipeSuccessEntity> _success;
};

}  // namespace town::minigames
