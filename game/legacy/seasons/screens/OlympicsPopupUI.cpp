/*
 * Adds cells for web games to the season popup. The cells start out unavailable; a list downloaded
 * on loading gives the page and opening time of the games, and a refresh compares those times with
 * the clock. A click looks its game up in the list again, reports it and opens the page. Until the
 * list is there, `SetupGames` leaves the cells alone.
 */
#include "game/legacy/seasons/screens/OlympicsPopupUI.h"

#include "engine/frame/Calendar.h"
#include "engine/net/ContentServer.h"
#include "engine/net/Download.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/core/localization/Localize.h"
#include "game/host/older/WebPage.h"
#include "game/legacy/seasons/progress/ProgressCells.h"
#include "game/ui/zorvik/common/UIButton.h"

namespace legacy {

COMPONENT(OlympicCellView)
COMPONENT(OlympicsPopupUI)

namespace {

constexpr std::string_view GamesList = "Configs/gamesList02.json";

void Report(std::string_view event, const std::string& details = "") {
  The<analytics::AnalyticsApi>().ReportEvent(event, details);
}

}  // namespace

void OlympicCellView::Fields(engine::Fields& f) {
  f("Button", _button);
  f("Group", _group);
  f("Note", _note);
  f("Locked", _locked);
}

Observable<> OlympicCellView::Clicked() const { return _button->Clicked(); }

void OlympicCellView::SetAvailable(bool isAvailable) {
  _button->SetInteractable(isAvailable);
  _group->Alpha = isAvailable ? 1 : 0.6f;
}

void OlympicCellView::SetOpening(TimeSpan timeToOpen) {
  // Zero counts as open, so the cell opens at the very moment of its date.
  bool isOpen = timeToOpen <= TimeSpan();
  SetAvailable(isOpen);
  _note->SetActive(isOpen);
  _locked->Owner().SetActive(!isOpen);
  _locked->SetText(core::Localize("{@ui_se_olympics_web_game_lock}").With(DescribeWait(timeToOpen)));
}

void OlympicsPopupUI::OlympicGameConfig::Fields(engine::Fields& f) {
  f("gameName", GameName);
  f("urlToOpen", UrlToOpen);
  f("openUnixDate", OpenUnixDate);
}

void OlympicsPopupUI::Game::Fields(engine::Fields& f) {
  f("Name", Name);
  f("Id", Id);
  f("Cell", Cell);
}

void OlympicsPopupUI::Fields(engine::Fields& f) {
  SeasonalMiniGamePopupUI::Fields(f);
  f("Games", _games);
}

void OlympicsPopupUI::OnAwake() {
  SeasonalMiniGamePopupUI::OnAwake();
  for (auto& game : _games) {
    game.Cell->SetAvailable(false);
    // The handler keeps a reference to the element, so `_games` must not grow or shrink after
    // this.
    AddTo(this, game.Cell->Clicked().Subscribe([this, &game] { OpenGame(game); }));
  }
}

void OlympicsPopupUI::Load(Callback onComplete) {
  Report("olympic_landing_open");
  SeasonalMiniGamePopupUI::Load(std::move(onComplete));
  // Isn't waited for, so the popup opens without it. A list that has come is kept for later
  // visits.
  if (_gamesConfigList.empty()) GetGamesConfig();
}

// One may have opened since.
void OlympicsPopupUI::Refresh() {
  SeasonalMiniGamePopupUI::Refresh();
  SetupGames();
}

void OlympicsPopupUI::OnRewardShown(int target) { Report("olympics_landing_rewards_get", ToText({{"lvl", target}})); }

Task<> OlympicsPopupUI::GetGamesConfig() {
  try {
    auto list = co_await Download(The<ContentServer>().UrlOf(GamesList));
    _gamesConfigList = FromJsonText<std::vector<OlympicGameConfig>>(list);
  } catch (const Failure& failure) {
    // The next visit brings another try.
    co_return Log::Warning("There is no list of the town games: {}", failure.what());
  }
  // The refresh on loading may have run before the list came, so the cells are set up again,
  // unless the popup has stopped meanwhile.
  if (IsRunning()) SetupGames();
}

void OlympicsPopupUI::SetupGames() {
  for (auto& game : _games) {
    if (auto* config = Find(game)) {
      // A date of 1000 at the second 940 gives a wait of 60 seconds; a past date gives a negative
      // one, which opens the cell.
      game.Cell->SetOpening(DateTime(std::chrono::seconds(config->OpenUnixDate)) - The<Calendar>().UtcNow());
    }
  }
}

const OlympicsPopupUI::OlympicGameConfig* OlympicsPopupUI::Find(const Game& game) const {
  auto isIt = [&](const OlympicGameConfig& config) {
    // Only the list's letters are lowered, so the name in `_games` has to be in lower case:
    // "Chess" in the list fits "chess" here.
    return std::ranges::equal(config.GameName, game.Name, [](char a, char b) { return std::tolower(a) == b; });
  };
  auto found = std::ranges::find_if(_gamesConfigList, isIt);
  return found == _gamesConfigList.end() ? nullptr : &*found;
}

void OlympicsPopupUI::OpenGame(const Game& game) const {
  auto* config = Find(game);
  if (!config) return;
  Report("olympics_landing_web_game_open", ToText({{"game_id", game.Id}}));
  host::OpenWebPage(config->UrlToOpen);
}

}  // namespace legacy
