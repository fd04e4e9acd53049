/*
 * Turns a link into a screen to open, and makes the event wanted while such a screen is set and
 * the main screen is idle. Follow picks the screen by the link's name: some are set at once,
 * others by a subscription kept in _condition that sets them when they become possible. OnRun
 * takes the screen out, drops the condition and shows the state. Outside of OnRun, _screen changes
 * through SetScreen, which has Update reconsider whether the event is wanted.
 */
#include "game/legacy/events/TovnikDeepLinkScreenEvent.h"

#include "engine/streams/Timers.h"
#include "game/core/invoke/AsDisposable.h"
#include "game/legacy/games/GamesScreenUI.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/MainMenuUI.h"
#include "game/legacy/partners/services/ServicePopupUI.h"
#include "game/legacy/seasons/screens/SeasonalStates.h"

namespace legacy {

namespace {

constexpr int CircuitvaleRequiredUserLevel = 2;

void ChoosePartner(int64_t partnerId) {
  auto popup = TheScreen<ServicePopupUI>();
  popup->CameFrom = ServicePopupUI::From::Town;
  popup->Choose(partnerId);
}

}  // namespace

TovnikDeepLinkScreenEvent::TovnikDeepLinkScreenEvent(Ctx ctx) : _ctx(std::move(ctx)) {
  // A town that is loaded anew leaves it to the next one.
  AddTo(this, AsDisposable([this] {
          // _link stays filled after its screen was shown, so it is _screen that tells whether
          // something is still to be done.
          if (_screen) _ctx.DeepLinkShowParams->Set(_link);
        }));
  AddTo(this, _ctx.IsMainScreenIdle->Subscribe([this] { Update(); }));
  AddTo(this, _ctx.DeepLinkShowParams->Subscribe([this](std::optional<DeepLinkShowParameters> link) {
    if (!link) return;
    // Emptied before the link is followed, so that it isn't taken twice. The empty value is passed
    // over by the check above.
    _ctx.DeepLinkShowParams->Set({});
    _link = link;
    Follow(*link);
  }));
}

void TovnikDeepLinkScreenEvent::Follow(const DeepLinkShowParameters& link) {
  auto& name = link.DeepLinkName;
  // With a partner id of -1 no screen is chosen, as the name matches none of the other branches.
  if (name == "partnerLanding" && link.PartnerId != -1) {
    Show(Screen{"unlocked_service_idle", [id = link.PartnerId] { ChoosePartner(id); }});
  } else if (name == "userScreen") {
    Show(Screen{"user_screen_show"});
  } else if (name == "miniGame") {
    Show(Screen{"mini_games_screen_show", [game = link.MiniGameName] {
                  The<GamesListPlace>().GameToShow = game;
                  TheScreen<MainMenuUI>()->KeepCounters();
                }});
  } else if (name == "promoCodes") {
    Show(Screen{"promo_codes_show"});
  } else if (name == "daily") {
    ShowOnce(*_ctx.IsDailyAvailable, {"daily_show"});
  } else if (name == "circuitvale") {
    // A player at level 1 is led there once they reach level 2, unless another screen has been
    // asked for by then.
    ShowOnce(_ctx.UserLevel->Select([](int level) { return level >= CircuitvaleRequiredUserLevel; }),
             {"main_to_circuitvale"});
  } else if (name == "seasonalEvent") {
    FollowToSeason(link);
  }
}

// It may end before the player has closed their menu.
void TovnikDeepLinkScreenEvent::FollowToSeason(const DeepLinkShowParameters& link) {
  Show({});
  // Looks anew in each frame, since a season may appear, open or end while the player is busy
  // elsewhere. The link is copied, as the watch outlives this call.
  _condition->Set(EveryFrame().Subscribe([this, link] {
    auto season = FindSeason(link);
    // Withdraws the screen but keeps watching, whereas Show below also drops this very
    // subscription and so ends the watch.
    if (!season) return SetScreen({});
    // Who is still to be told that it has begun is led there by that.
    if (!season->IsGameOpenEventCompleted->Value()) return Show({});
    SetScreen(Screen{"seasonal_show", [game = season->LandingId, id = season->SeasonalBusinessId] {
                       SeasonalShowState::Setup(game, id);
                     }});
  }));
}

// Takes the first available season of the game, and lets a later one replace it only if its id is
// the one in the link. With ids A and B on offer, a link to B gets B, and a link to C gets A.
const SeasonalEventCtx* TovnikDeepLinkScreenEvent::FindSeason(const DeepLinkShowParameters& link) const {
  const SeasonalEventCtx* found = nullptr;
  for (auto& season : *_ctx.SeasonalCtxColl) {
    bool isMeant = season.LandingId == link.GameBusinessId && season.IsEventAvailable->Value();
    if (isMeant && (!found || season.SeasonalBusinessId == link.SeasonalBusinessId)) found = &season;
  }
  return found;
}

// Dropping the condition first keeps an earlier link from replacing this screen later on.
void TovnikDeepLinkScreenEvent::Show(std::optional<Screen> screen) {
  _condition->Set(nullptr);
  SetScreen(std::move(screen));
}

void TovnikDeepLinkScreenEvent::SetScreen(std::optional<Screen> screen) {
  _screen = std::move(screen);
  Update();
}

void TovnikDeepLinkScreenEvent::ShowOnce(Observable<bool> isPossible, Screen screen) {
  Show({});
  _condition->Set(isPossible.Where([](bool isPossibleNow) { return isPossibleNow; })
                      .First()
                      .Subscribe([this, screen = std::move(screen)] { SetScreen(screen); }));
}

void TovnikDeepLinkScreenEvent::OnRun() {
  // Relies on being run only while wanted, which Update asks for only with a screen set. Taking it
  // out leaves room for a link that arrives during the run.
  auto screen = *std::exchange(_screen, {});
  // Otherwise the watch on the season would set the same screen again in the next frame.
  _condition->Set(nullptr);
  Log::Info("Handle deeplink to {}", screen.StateId);
  TryInvoke(screen.Prepare);
  ShowState(screen.StateId, [id = screen.StateId](const std::string&, const std::string& to) { return to == id; });
}

// Update comes after the return to Idle, to take up a link that arrived while the last one was
// being shown.
void TovnikDeepLinkScreenEvent::Refresh() {
  _state->Set(EventState::Idle);
  Update();
}

}  // namespace legacy
