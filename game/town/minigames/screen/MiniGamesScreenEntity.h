/*
 * Declares the sheet of minigame cards, with the data it reads and the actions it calls passed in
 * through `Ctx`. The owner calls `Setup` to choose the cards and the one to start at, and enabling
 * the sheet then loads and fills the list. Points, steps and statuses are observed, so an open
 * sheet follows them without further calls.
 */
#pragma once

#include "engine/streams/Property.h"
#include "game/town/minigames/MiniGamesLogic.h"
#include "game/town/minigames/ShowMiniGamesEvent.h"
#include "game/town/minigames/WipeShowStatus.h"
#include "game/town/minigames/screen/MiniGamesUiView.h"
#include "game/town/ui/IUiCommon.h"
#include "game/town/ui/widgets/RoutedSheet.h"

namespace analytics {
class IReportAnalytics;
class TallyxAnalytics;
struct Hub;
}  // namespace analytics
namespace config {
class IReadOnlyFeatures;
}

namespace town::UiWidgetIds {
inline constexpr auto MiniGamesScreen = "MiniGamesScreen";
}

namespace town::minigames {

struct MiniGamesConfig;

// The sheet with a card for each game. The boosters are read anew whenever it opens.
class MiniGamesScreenEntity final : public RoutedSheet {
 public:
  struct Ctx {
    Ref<MiniGamesLogic> MiniGames;
    // Compared with each game's cost, and sent along in the sheet's own reports.
    Ref<ReadOnlyProperty<int>> ActionPoints;
    Ref<minigames::MiniGamesConfig> MiniGamesConfig;
    Ref<IUiCommon> UiCommon;
    // Is called with too few points as well, since the card only changes its look.
    std::function<void(const data::MiniGameStatus&)> PlayButtonHandler;
    std::function<void()> OpenWipe;
    Ref<ReadOnlyProperty<minigames::WipeShowStatus>> WipeShowStatus;
    Ref<analytics::IReportAnalytics> Analytics;
    Ref<analytics::TallyxAnalytics> Tallyx;
    Ref<Command<SoundType>> PlaySound;
    std::function<void(host::NativeHapticType)> PlayHaptic;
    // Governs the snail game's button.
    Ref<ReadOnlyProperty<bool>> IsStepsEnabled;
    Ref<config::IReadOnlyFeatures> Features;
  };

  explicit MiniGamesScreenEntity(Ctx ctx);

  // Until then it has all its cards, and opens at the first.
  void Setup(const ShowMiniGamesEvent& event);

  void Enable() override;
  void PlayShow(Callback onComplete) override;
  void PlayHide(Callback onComplete) override;

 private:
  void FeedList();
  Task<> Load();
  void ShowList(bool isShown);
  // Goes to the top by default. Does nothing while the sheet is disabled or loading.
  void Reload(float position = 0);
  bool HasCard(const std::string& id) const;
  void SetupCellView(const Ref<MiniGamesScrollerCellView>& cell);
  void FillGameCard(const Ref<MiniGameCellView>& card);
  void RefillGameCards();
  analytics::Hub Report() const;

  Ctx _ctx;
  Ref<MiniGamesUiView> _view = RootView<MiniGamesUiView>();
  ShowMiniGamesEvent _setup;
  // The templates of the rows now listed, in the scroller's order: index 0 is the first row.
  std::vector<Ref<MiniGamesScrollerCellView>> _cells;
};

}  // namespace town::minigames
