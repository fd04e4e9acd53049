/*
 * States around the town's main screen, which do their work as the state machine enters or leaves
 * them. The expiry check leads to "main_screen_show" with or without a warning; the show state
 * slides the menu in and goes on to "main_screen_idle"; leaving the idle state pauses the town and
 * hides the menu. The show and idle states share the menu's `ElementsToHide`: the first resets it,
 * a click may narrow it, and the second reads it. The padlock dialogue ends either in a reload or
 * in BackToTown.
 */
#include "game/legacy/menus/MainScreenStates.h"

#include <fmt/chrono.h>

#include "engine/files/Preferences.h"
#include "engine/frame/Calendar.h"
#include "game/core/graph/StateMachine.h"
#include "game/core/localization/Localize.h"
#include "game/core/time/TimeScaler.h"
#include "game/legacy/config/version/AppVersionInfo.h"
#include "game/legacy/dialogues/RegionDialogueContent.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/MainMenuUI.h"
#include "game/legacy/menus/ResourcesField.h"
#include "game/legacy/menus/ShowMenu.h"
#include "game/legacy/regions/PadlockEntity.h"
#include "game/legacy/root/GameActions.h"
#include "game/ui/zorvik/screens/dialogue/InfoDialogueScreenUI.h"

namespace legacy {

COMPONENT(AppExpiredState)
COMPONENT(MainToMapLocked)
COMPONENT(MainScreenShowState)
COMPONENT(MainScreenIdleState)

using core::graph::StateMachine;
using ui::zorvik::InfoDialogueScreenUI;
using SnapshotType = ui::zorvik::ZorvikScreen::SnapshotType;

namespace {

constexpr std::string_view AppExpiredSoonShowTime = "APP_EXPIRES_SOON_WARNING_TIME";

// In seconds, by the player's clock.
int64_t Now() {
  return std::chrono::floor<std::chrono::seconds>(The<Calendar>().LocalNow()).time_since_epoch().count();
}

void ShowMainScreen() { StateMachine::ChangeState("main_screen_show"); }

bool IsWarningDue() {
  if (The<AppVersionInfoStatic>().Info.MigrationInfo.MigrationType != MigrationType::Warn) return false;
  constexpr int64_t Day = 24 * 60 * 60;
  std::tm shown{};
  auto text = The<Preferences>().Text(AppExpiredSoonShowTime);
  // An unreadable text, such as an empty one, makes `strptime` return null, and the warning is
  // due. Otherwise a full day must have passed: shown at 10:00, it isn't due at 09:59 the next day
  // (86340 seconds) but is at 10:00 (86400). `timegm` here and `gmtime` at the writing apply no
  // time zone, since Now is local already.
  return !strptime(text.c_str(), "%m/%d/%Y %H:%M:%S", &shown) || Now() - timegm(&shown) >= Day;
}

}  // namespace

void AppExpiredState::OnEnter() {
  State::OnEnter();
  if (!IsWarningDue()) return ShowMainScreen();
  auto dialogue = TheScreen<InfoDialogueScreenUI>();
  dialogue->LoadContent({6}, "InGame");
  dialogue->Open(SnapshotType::OverAllBackToScene, [dialogue] { dialogue->Close(ShowMainScreen); });
  // Stored as soon as the dialogue opens, in the same format that IsWarningDue reads; the two must
  // be changed together.
  The<Preferences>().Set(AppExpiredSoonShowTime, fmt::format("{:%m/%d/%Y %H:%M:%S}", fmt::gmtime(Now())));
}

void MainToMapLocked::OnEnter() {
  State::OnEnter();
  auto& region = The<PadlockDialogueStatics>();
  bool isOpen = region.Unlocked;
  auto localize = [](const char* key) { return Localize(key).ToString(); };
  RegionDialogueContent::RegionTexts texts{
      .HeaderText = localize(isOpen ? "{@onboard_tovnik_grows}" : "{@onboard_map_locked}"),
      .BodyText = localize(isOpen ? "{@onboard_bigger_area}" : "{@onboard_map_region_open}"),
      .LevelText = fmt::to_string(region.Level),
      .StickerTemplate = region.RegionSticker,
  };
  auto dialogue = TheScreen<InfoDialogueScreenUI>();
  dialogue->LoadContent({isOpen ? 0 : 1}, "LockedMap", {texts});
  dialogue->Open(SnapshotType::OverScene, [dialogue, isOpen] {
    // The clouds cover the dialogue.
    if (isOpen) return The<GameActions>().Reload();
    dialogue->Close(&BackToTown);
  });
}

void MainScreenShowState::Init() { _mainUI = TheScreen<MainMenuUI>(); }

void MainScreenShowState::OnEnter() {
  State::OnEnter();
  using enum MSElementType;
  // Set anew at each show, which ends what KeepCounters has left from the last visit.
  _mainUI->ElementsToHide = All;
  _mainUI->Screen()->Enable();
  _mainUI->LoadElements(Glintra | Resources | User);
  _mainUI->UpdateNotificationBadges();
  _mainUI->PlayShowAnimation(All, OnBehalfOf(this, [this] {
                               // Comes before the check, so that input is freed even if another
                               // state has taken over.
                               ui::zorvik::ZorvikScreen::UnlockInput();
                               // The callback also comes when a hide has overtaken the show. Going
                               // on to idle then would pull the player out of the menu they have
                               // just opened.
                               bool isStillWanted = StateMachine::GetActiveNode()->ScriptId == ScriptId();
                               if (isStillWanted) StateMachine::ChangeState("main_screen_idle");
                             }));
  // Has to follow PlayShowAnimation, which enables the elements at once. The user button stays
  // disabled if its state isn't there, and the counters then stand alone. Both elements must be in
  // the template, as neither result is tested.
  bool isBesideUser = _mainUI->GetElement(User)->IsEnabled();
  _mainUI->GetElement<ResourcesField>(Resources)->SetFitMode(isBesideUser ? FitMode::SquareEdge : FitMode::RoundEdge);
}

void MainScreenIdleState::Init() { _mainUI = TheScreen<MainMenuUI>(); }

void MainScreenIdleState::OnExit() {
  State::OnExit();
  // BackToTown is the counterpart that lets the time run again.
  The<core::TimeScaler>().Pause();
  _mainUI->PlayHideAnimation(_mainUI->ElementsToHide);
}

}  // namespace legacy
