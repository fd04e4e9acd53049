/*
 * Carries deep links from the shared collection to the screens they name. TakeAll empties the
 * collection, Queue wraps each link in a low-priority game event, and Handle follows when that
 * event runs, waits out any routing and tries the typed links before the plain paths. _isUiInRoute
 * is shared by the event and Handle, and _queued remembers the links whose event hasn't run, so
 * that they can be returned.
 */
#include "game/town/deeplinks/TovnikDeepLinksEntity.h"

#include "engine/base/Text.h"
#include "engine/tasks/Waits.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/town/gameevents/StandardGameEvents.h"
#include "game/town/minigames/GameIdToSceneName.h"

namespace town {

TovnikDeepLinksEntity::TovnikDeepLinksEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  if (_ctx.UiState) AddTo(this, _ctx.UiState->Subscribe([this](const RouteStateEvent& event) { FollowRoute(event); }));
  StartIntake();
}

// The kind of event isn't looked at, so IsUiRoutingInProgress has to be up to date before the
// event is sent.
void TovnikDeepLinksEntity::FollowRoute(const RouteStateEvent& event) {
  // An overtaken routing completes while the next is under way.
  _isUiInRoute->Set(_ctx.IsUiRoutingInProgress->Value() || event.IsPassing);
}

// Who comes back by a link after a long time gets a new town, and the link is meant for that one.
void TovnikDeepLinksEntity::OnDispose() {
  if (!_ctx.IsApplicationUnfocused->Value()) return;
  // The list is emptied first, so nothing that Add sets off can change it during the loop.
  for (auto& link : std::exchange(_queued, {})) _ctx.DeepLinks->Add(link);
}

Task<> TovnikDeepLinksEntity::StartIntake() {
  Log::Info("Tovnik deep link entity start");
  co_await DelayFrames(1);
  if (IsDisposed()) co_return;
  AddTo(this, _ctx.DeepLinks->Added().Subscribe([this] { TakeAll(); }));
  // Links that were added before the subscription announce themselves no more, so they are fetched
  // here.
  TakeAll();
}

void TovnikDeepLinksEntity::TakeAll() {
  while (!IsDisposed() && _ctx.DeepLinks->Count() > 0) {
    auto link = _ctx.DeepLinks->At(0);
    // The link leaves the collection before it is queued, so a nested call can't take it twice. A
    // null link is dropped here.
    _ctx.DeepLinks->RemoveAt(0);
    if (link) Queue(link);
  }
}

void TovnikDeepLinksEntity::Queue(const Ref<app::IDeepLink>& link) {
  auto event = New<OpenScreenDeepLinkGameEvent>({
      .DeepLink = link,
      .DeepLinkCommand = OnBehalfOf(this, [this](Ref<app::IDeepLink> link) { Handle(std::move(link)); }),
      .IsApplicationUnfocused = _ctx.IsApplicationUnfocused,
      .IsUiInRoute = _isUiInRoute,
  });
  Log::Info("Add game event for deeplink {}/{}", link->Type(), link->Path());
  // Noted before the event is handed over, so that Handle finds it even if the event runs at once.
  _queued.push_back(link);
  TryInvoke(_ctx.AddGameEvent, event, GameEventPriority::Low);
}

Task<> TovnikDeepLinksEntity::Handle(Ref<app::IDeepLink> link) {
  Log::Info("Handle deeplink {}/{}", link->Type(), link->Path());
  // From here on the link counts as used: a town disposed during the waits below neither opens nor
  // returns it.
  std::erase(_queued, link);
  co_await DelayFrames(1);
  // A new routing may have begun since the event was found ready.
  if (!IsDisposed() && _isUiInRoute->Value()) co_await WaitUntil([this] { return !_isUiInRoute->Value(); });
  if (IsDisposed() || OpenTyped(link) || OpenPlain(*link)) co_return;
  if (std::ranges::count(app::DeepLinkConstants::IgnorePaths, link->Path()) == 0) {
    Log::Error("can't handle deep link {}/{}", link->Type(), link->Path());
  }
}

bool TovnikDeepLinksEntity::OpenTyped(const Ref<app::IDeepLink>& link) const {
  if (auto partner = link.As<app::PartnerLandingDeepLink>()) {
    TryInvoke(_ctx.OpenPartnerLanding, partner->PartnerId);
  } else if (auto mission = link.As<app::MissionCardDeepLink>()) {
    TryInvoke(_ctx.OpenMissionCard, mission->MissionSpecId);
  } else if (auto game = link.As<app::MiniGameDeepLink>()) {
    OpenMiniGame(game->MiniGameName);
  } else if (auto category = link.As<app::ShopCategoryDeepLink>()) {
    OpenShopCategory(category->Category);
  } else if (auto card = link.As<app::ShopCardDeepLink>()) {
    TryInvoke(_ctx.OpenShopCard, card->Card);
  } else if (auto event = link.As<app::SeasonalEventDeepLink>()) {
    TryInvoke(_ctx.OpenSeasonalEvent, event->GameBusinessId, event->EventBusinessId);
  } else if (auto reward = link.As<app::GetRewardDeepLink>()) {
    TryInvoke(_ctx.GetRewards, reward->Rewards);
  } else {
    return false;
  }
  // True means that the kind was recognised, even if nothing could be opened, so a bad shop
  // category logs its own error and not Handle's too.
  return true;
}

bool TovnikDeepLinksEntity::OpenPlain(const app::IDeepLink& link) const {
  using namespace app::DeepLinkConstants;
  const std::map<std::string_view, std::function<void()>> places{
      {UpdateRiver,
       [this] {
         if (_ctx.UpdateRiver) _ctx.UpdateRiver->Execute();
       }},
      {MiniGames, [this] { TryInvoke(_ctx.OpenMiniGameScreen, ""); }},
      {Circuitvale, _ctx.OpenCircuitvale},
      {MissionsScreen, _ctx.OpenMissionsScreen},
      {Daily, _ctx.OpenDaily},
      {PromoCodes, _ctx.OpenPromocodes},
      {UserScreen, _ctx.OpenUserScreen},
  };
  // Paths are compared with their case, so "Daily" isn't found where "daily" is.
  auto place = places.find(link.Path());
  if (link.Type() != GameType || place == places.end()) return false;
  TryInvoke(place->second);
  return true;
}

void TovnikDeepLinksEntity::OpenMiniGame(const std::string& name) const {
  if (minigames::GameIdToSceneName.contains(name) && !minigames::LacksItsScene(name)) {
    TryInvoke(_ctx.OpenMiniGame, name);
  } else {
    TryInvoke(_ctx.OpenMiniGameScreen, "");
  }
}

void TovnikDeepLinksEntity::OpenShopCategory(const std::string& name) const {
  // An empty optional is less than None, so text that doesn't parse fails the check before it is
  // dereferenced.
  auto category = ParseEnum<shop::ShopCategory>(name);
  // A number would pass for any category.
  if (category > shop::ShopCategory::None && EqualsIgnoringCase(NameOf(*category), name)) {
    TryInvoke(_ctx.OpenShopCategory, *category);
  } else {
    Log::Error("can't parse shop category {}", name);
  }
}

}  // namespace town
