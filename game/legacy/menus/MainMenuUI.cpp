/*
 * Keeps the menu's elements in one list and acts on them through a choice of types and ids.
 * OnAwake sets the default actions before it adds the elements; a click then goes through
 * OnElementClicked, where an override comes before the default. `_shown` remembers which types
 * were last asked for, so that a seasonal button added later knows whether to appear. `_isLeaving`
 * keeps the menu locked when a hide overtakes a show. The numbers on the notification block come
 * from the main screen's data, on its changes and by a timer, while the menu is enabled.
 */
#include "game/legacy/menus/MainMenuUI.h"

#include "engine/scene/Instantiate.h"
#include "engine/scene/World.h"
#include "engine/streams/Timers.h"
#include "engine/tweens/Sequence.h"
#include "game/api/screens/MainScreenParser.h"
#include "game/core/graph/State.h"
#include "game/core/graph/StateMachine.h"
#include "game/host/older/NativeBridge.h"
#include "game/host/older/NativeBridgeJsonBuilder.h"
#include "game/host/older/WebPage.h"
#include "game/legacy/config/urls/TovnikUrlsEntity.h"
#include "game/legacy/menus/FeatureButtonView.h"
#include "game/ui/zorvik/screens/widgets/NotificationBlock.h"

namespace legacy {

COMPONENT(MainMenuUI)

namespace {

// In seconds.
constexpr double BadgesUpdateInterval = 60;

using core::graph::StateMachine;
using enum MSElementType;
namespace Message = host::NativeBridgeJsonBuilder;

Ref<api::MainScreenParser> MainScreen() { return The<api::ApiData>().Get<api::MainScreenParser>(); }

}  // namespace

// The type has to match in any case, and the ids only narrow that. With Ids {"a"}, an element "b"
// of a chosen type is out and one without an id is in; with empty Ids both are in.
bool MainMenuUI::Choice::Includes(const MSElement& element) const {
  if (!legacy::Includes(Types, element.Type())) return false;
  return element.Id.empty() || Ids.empty() || std::ranges::count(Ids, element.Id) > 0;
}

void MainMenuUI::Fields(engine::Fields& f) {
  ZorvikScreenUI::Fields(f);
  f("Elements", _elements);
  f("SeasonalContainer", _seasonalContainer);
  f("AnimationTime", _animationTime);
  f("NotificationBlock", _notificationBlock);
}

void MainMenuUI::OnAwake() {
  InitDefaultActions();
  // The list from the template is moved out first, because AddElement appends to `_elements`
  // itself and would otherwise change the list during the loop.
  for (auto& element : std::exchange(_elements, {})) AddElement(element);
  // Has to follow the loop, as it reaches only elements that are in the list by then.
  SetInteractable(false);
}

void MainMenuUI::OnEnable() {
  ZorvikScreenUI::OnEnable();
  AddUntilDisabled(MainScreen()->DataChanged().Subscribe([this](const api::MainScreenData& data) { ApplyData(data); }));
  AddUntilDisabled(Interval(BadgesUpdateInterval).Subscribe([this] { UpdateNotificationBadges(); }));
}

void MainMenuUI::InitDefaultActions() {
  Lead(User, "user_screen_show");
  Lead(Social, "social_friends_screen_show");
  Lead(Games, "mini_games_screen_show");
  Lead(Services, "landing_service_show");
  Lead(Glintra, "glintra_landing_screen_show");
  Lead(Event, "main_to_circuitvale");
  Lead(Daily, "daily_show");
  Lead(PromoCodes, "promo_codes_show");
  // The lambda takes a copy of the action that Lead has just stored, because this call replaces
  // that entry. KeepCounters has to run before the state changes, since MainScreenIdleState reads
  // `ElementsToHide` when it exits.
  SetDefaultClick(Games, [this, lead = _defaultActions[Games]] {
    KeepCounters();
    lead();
  });

  SetDefaultClick(DailyAchievements, [] { host::OpenWebPage(TovnikUrlsEntity::Urls()->DailyAchievesUrl); });
  SetDefaultClick(Squirrel, [] { host::OpenWebPage(TovnikUrlsEntity::Urls()->SquirrelUrl); });
  SetDefaultClick(Pigeon, [] {
    The<host::NativeBridgeInstance>().SendToNative(
        Message::CreateBrowserData(TovnikUrlsEntity::Urls()->PigeonUrl, false));
  });
}

void MainMenuUI::KeepCounters() { ElementsToHide = Without(All, Glintra | Resources); }

// Remembers the state beside the action, so that LeadsNowhere can tell whether the element is of
// use. A later SetDefaultClick replaces the action but not this state. The action keeps the bare
// pointer, so `stateId` must outlive it, as a literal does.
void MainMenuUI::Lead(MSElementType type, const char* stateId) {
  _statesBehind[type] = stateId;
  SetDefaultClick(type, [stateId] { StateMachine::ChangeState(stateId); });
}

void MainMenuUI::AddElement(const Ref<MSElement>& element) {
  element->SetInitialAnimationValue();
  element->Init();
  // Comes after Init, so that an element starts disabled until EnableElements asks for it.
  element->Disable();
  AddTo(this, element->Clicked().Subscribe([this, clicked = element.Get()] { OnElementClicked(*clicked); }));
  _elements.push_back(element);
}

Ref<FeatureButtonView> MainMenuUI::AddSeasonalButton(const Ref<FeatureButtonView>& original, std::string id) {
  // Keeps at most one seasonal button for an id: adding the same season again replaces its button.
  RemoveSeasonalButton(id);
  auto button = Instantiate(original, _seasonalContainer.Get());
  button->GetTransform().MoveToFirstSibling();
  button->Id = std::move(id);
  AddElement(button);
  // On a slow line, the menu is there before the seasons are known.
  if (legacy::Includes(_shown, Seasonal)) button->Enable();
  // The menu may be locked in the middle of an animation, and a new button must not be the one
  // thing that can be tapped.
  button->SetInteractable(IsInteractable());
  return button;
}

void MainMenuUI::RemoveSeasonalButton(std::string_view id) {
  // The predicate also destroys the button, which works because `erase_if` calls it exactly once
  // for each element. An unknown id changes nothing.
  std::erase_if(_elements, [&](auto& element) {
    bool isMeant = element->Type() == Seasonal && element->Id == id;
    if (isMeant) element->Owner().Destroy();
    return isMeant;
  });
}

// Gives the first match in list order, so of several elements with one type, such as seasonal
// buttons, the later ones can't be reached this way.
Ref<MSElement> MainMenuUI::GetElement(MSElementType type) const {
  auto element = std::ranges::find(_elements, type, [](auto& element) { return element->Type(); });
  return element == _elements.end() ? nullptr : *element;
}

std::vector<Ref<MSElement>> MainMenuUI::Select(const Choice& elements) const {
  std::vector<Ref<MSElement>> selected;
  std::ranges::copy_if(_elements, std::back_inserter(selected), [&](auto& one) { return elements.Includes(*one); });
  return selected;
}

void MainMenuUI::EnableElements(const Choice& elements) {
  // Types are noted even when their elements are skipped below or aren't there yet.
  _shown = _shown | elements.Types;
  for (auto& element : Select(elements)) {
    // The host's plaque also tells something by itself.
    if (element->Type() != Glintra && LeadsNowhere(*element)) continue;
    element->Enable();
    // A season may have become known behind a lesson.
    if (element->CurrentPose() == MSElement::Hidden) element->GetShowHideTween(MSElement::Shown, _animationTime);
  }
}

// All states are there when the menu is first shown.
bool MainMenuUI::LeadsNowhere(const MSElement& element) {
  auto state = _statesBehind.find(element.Type());
  if (state == _statesBehind.end()) return false;
  // Filled at the first question and then kept, so a state that joins the world afterwards isn't
  // noticed. An empty set is searched for again.
  if (_liveStates.empty()) {
    for (auto& live : The<World>().FindAll<core::graph::State>()) _liveStates.insert(live->ScriptId());
  }
  return !_liveStates.contains(state->second);
}

void MainMenuUI::DisableElements(const Choice& elements) {
  _shown = Without(_shown, elements.Types);
  for (auto& element : Select(elements)) element->Disable();
}

void MainMenuUI::LoadElements(const Choice& elements) {
  for (auto& element : Select(elements)) element->Load();
}

void MainMenuUI::SetInteractableElements(const Choice& elements, bool interactable) {
  for (auto& element : Select(elements)) element->SetInteractable(interactable);
}

void MainMenuUI::SetInteractable(bool interactable) {
  ZorvikScreenUI::SetInteractable(interactable);
  SetInteractableElements(All, interactable);
}

void MainMenuUI::PlayShowAnimation(const Choice& elements, Callback onComplete) {
  SetInteractable(false);
  _isLeaving = false;
  EnableElements(elements);
  Move(Select(elements), MSElement::Shown, [this, onComplete = std::move(onComplete)] {
    // A hide may have begun before the show was over, and then the menu stays locked. `onComplete`
    // is called all the same, so the caller must check for itself whether the show is still
    // wanted.
    if (!_isLeaving) SetInteractable(true);
    TryInvoke(onComplete);
  });
}

void MainMenuUI::PlayHideAnimation(const Choice& elements, Callback onComplete) {
  SetInteractable(false);
  // Taken out at once and not at the end, so that a seasonal button added during the slide stays
  // disabled.
  _shown = Without(_shown, elements.Types);
  _isLeaving = true;
  // Selected once and kept for the callback, which must look at the elements that were moved, even
  // if the list has changed by then.
  auto leaving = Select(elements);
  Move(leaving, MSElement::Hidden, [leaving, onComplete = std::move(onComplete)] {
    // One that was called back meanwhile stays.
    for (auto& element : leaving) {
      // A seasonal button can be removed while it slides, hence the test of the reference itself.
      if (element && element->CurrentPose() == MSElement::Hidden) element->Disable();
    }
    TryInvoke(onComplete);
  });
}

void MainMenuUI::Move(const std::vector<Ref<MSElement>>& elements, MSElement::Pose pose, Callback arrived) {
  // The interval gives the sequence its length even if nothing is chosen or no element has a
  // tween. With an `_animationTime` of 0.5, `arrived` comes after half a second for an empty
  // choice too.
  auto movements = New<Sequence>()->AppendInterval(_animationTime);
  for (auto& element : elements) {
    if (auto movement = element->GetShowHideTween(pose, _animationTime)) movements->Join(movement);
  }
  movements->OnComplete(this, std::move(arrived));
}

void MainMenuUI::SetDefaultAction(MSElementType types) {
  // `types` may combine several, so one call with `Games | Daily` ends both overrides.
  std::erase_if(_actionsOverrides, [&](auto& entry) { return legacy::Includes(types, entry.first); });
}

void MainMenuUI::OnElementClicked(const MSElement& element) {
  auto overridden = _actionsOverrides.find(element.Type());
  if (overridden != _actionsOverrides.end()) return TryInvoke(overridden->second);
  // Only the default is held back when the state isn't there; an override has already been
  // answered above and works regardless.
  if (!LeadsNowhere(element)) TryInvoke(_defaultActions[element.Type()]);
}

void MainMenuUI::UpdateNotificationBadges() {
  auto apply = [this](const std::optional<api::MainScreenData>& data) {
    if (data) ApplyData(*data);
  };
  // With nothing loaded yet, the badges are set when the answer comes, and an answer without data
  // leaves them as they are.
  if (!MainScreen()->GetLoadedData()) return MainScreen()->RequestData(false, OnBehalfOf(this, apply));
  MainScreen()->UpdateData();
  apply(MainScreen()->GetLoadedData());
}

void MainMenuUI::ApplyData(const api::MainScreenData& data) {
  if (!_notificationBlock) return;
  _notificationBlock->SetValue("LEVEL_REWARDS", data.UnclaimedLevelsRewards);
  _notificationBlock->SetValue("FRIENDS_REWARDS", data.UnclaimedFriendsRewards);
  // The list counts by its length: two partners with rewards give 2.
  _notificationBlock->SetValue("LEVEL_PARTNER", int(data.PartnersWithAvailableRewards.size()));
  _notificationBlock->SetValue("HAS_PARTNER_AVAILABLE_TO_UNLOCK", data.HasPartnerAvailableToUnlock);
}

void MainMenuUI::SetBadgesShown(bool areShown) {
  if (_notificationBlock) areShown ? _notificationBlock->ShowBadges() : _notificationBlock->HideBadges();
  for (auto& element : _elements) element->SetMarkersShown(areShown);
}

}  // namespace legacy
