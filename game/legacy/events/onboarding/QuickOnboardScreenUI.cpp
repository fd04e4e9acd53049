/*
 * Runs a paged introduction over the main menu. `Show` pauses game time, disables the menu
 * elements that no page explains and fades the pages in. From then on the button, drags and flicks
 * move one fractional page number, from which `SetPage` derives the place and alpha of the texts
 * and the light on the menu's elements. `JumpTo` tweens that number to a whole page; past the last
 * one it leads to `Close`, which gives the menu back, fades out and then calls back.
 */
#include "game/legacy/events/onboarding/QuickOnboardScreenUI.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/sound/Sounds.h"
#include "engine/streams/MessageBroker.h"
#include "engine/tweens/Tweens.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/core/localization/Localize.h"
#include "game/core/time/TimeScaler.h"
#include "game/legacy/events/pointers/PointersScreen.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/MainMenuUI.h"
#include "game/legacy/menus/ResourcesField.h"
#include "game/legacy/menus/ShowHidePlaqueMessage.h"
#include "game/ui/quor/common/UiDrag.h"
#include "game/ui/quor/common/UiSwipe.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/dialogue/NextButton.h"
#include "game/ui/zorvik/screens/dialogue/PageDots.h"

namespace legacy {

COMPONENT(QuickOnboardScreenUI)

namespace {

// The counters stand alone here, without the player's picture beside them.
void FitCounters(FitMode mode) {
  if (auto counters = TheScreen<MainMenuUI>()->GetElement<ResourcesField>(MSElementType::Resources)) {
    counters->SetFitMode(mode);
  }
}

}  // namespace

void QuickOnboardScreenUI::Step::Fields(engine::Fields& f) {
  f("Text", Text);
  f("Element", Element);
  f("Button", Button);
}

void QuickOnboardScreenUI::Fields(engine::Fields& f) {
  f("Steps", _steps);
  f("NextButton", _nextButton);
  f("Dots", _dots);
  f("Swipe", _swipe);
  f("Drag", _drag);
  f("Group", _group);
  f("AnimationTime", _animationTime);
  f("NextEvent", _nextEvent);
}

void QuickOnboardScreenUI::OnEnable() {
  AddUntilDisabled(_nextButton->Button()->Clicked().Subscribe([this] {
    // Two quick taps would skip a page.
    if (!IsPaging()) JumpTo(_currentPage + 1);
  }));
  // Released at 1.4 the pages settle on 1, released at 1.6 on 2.
  AddUntilDisabled(_drag->Dragged().Subscribe([this](const ui::quor::UiDrag::DragEvent& drag) {
    if (drag.State == core::DragState::Dragging) Pull();
    // Unless a flick has sent them on.
    if (drag.State == core::DragState::Ended && !IsPaging()) JumpTo(int(std::lround(_page)));
  }));
  AddUntilDisabled(_swipe->Swiped().Subscribe([this](const ui::quor::UiSwipe::SwipeEvent& swipe) {
    // The last page is closed by its button alone.
    int last = int(_steps.size()) - 1;
    // Counted from where the pages are now, not from `_currentPage`: at 1.3 a flick to the left
    // leads to 1 + 1 = 2, and one to the right to 2 - 1 = 1.
    if (swipe.Direction == SwipeDirection::Left) JumpTo(std::min(int(std::floor(_page)) + 1, last));
    if (swipe.Direction == SwipeDirection::Right) JumpTo(std::max(int(std::ceil(_page)) - 1, 0));
  }));
}

bool QuickOnboardScreenUI::IsPaging() const { return _paging && !_paging->IsOver(); }

void QuickOnboardScreenUI::Pull() {
  auto& finger = _drag->DragRect();
  float way = finger.AnchoredPosition().x / RectOf(*_steps[0].Text).Size().x;
  // Put back on each call, so that the next one measures only what the finger has moved since.
  // This comes before the check below, or movement made while input is off would be applied later
  // in one leap.
  finger.SetAnchoredPosition({0, 0});
  if (!IsInteractable()) return;
  Cancel(_paging);
  // A text's width is one page: half a width to the left gives -0.5 and takes page 1 to 1.5.
  SetPage(std::clamp(_page - way, 0.0f, float(_steps.size() - 1)));
}

void QuickOnboardScreenUI::Show(std::function<void()> closed) {
  // Stored before the first `SetPage`, because `Light` highlights an element only while there is a
  // callback.
  _closed = std::move(closed);
  auto menu = TheScreen<MainMenuUI>();
  auto explained = MSElementType::None;
  std::vector<std::string> labels;
  for (auto& step : _steps) {
    explained = explained | step.Element;
    labels.push_back(Localize(step.Button).ToString());
  }
  The<core::TimeScaler>().Pause();
  Enable();
  SendToFront();
  PointersScreen::TakeSnapshot(ui::zorvik::ZorvikSnapshot::MaskPreset::OverAll, &Owner());
  menu->DisableNotificationBadges();
  menu->DisableElements(Without(MSElementType::All, explained));
  FitCounters(FitMode::RoundEdge);

  _nextButton->SetTexts(std::move(labels));
  _dots->SetPageCount(int(_steps.size()));
  _currentPage = 0;
  SetPage(0);
  Cancel(_fade);
  _group->Alpha = 0;
  // Nobody skips a page that they haven't seen yet.
  SetInteractable(false);
  _fade = FadeTo(_group, 1, _animationTime)->OnComplete(this, [this] { SetInteractable(true); });
}

void QuickOnboardScreenUI::JumpTo(int page) {
  if (!IsInteractable()) return;
  if (page >= std::ssize(_steps)) return Close();
  // The same page still gets its tween, since a drag may have left `_page` beside it. Only the
  // sound is kept for a new one.
  bool isNew = page != std::exchange(_currentPage, page);
  Cancel(_paging);
  _paging = Tween::FromTo(this, _page, float(page), _animationTime, [this](float at) { SetPage(at); });
  if (isNew && !_nextEvent.empty()) The<Sounds>().Play(_nextEvent);
}

void QuickOnboardScreenUI::SetPage(float page) {
  // Texts pass by more slowly than a whole page would.
  constexpr float Distance = 120;
  _page = page;
  for (size_t i = 0; i < _steps.size(); ++i) {
    // At page 1.25, step 1 has an alpha of 0.75 and stands at -30, while step 2 has 0.25 and
    // stands at 90. Steps a whole page or more away are at 0.
    float way = float(i) - page, share = std::max(0.0f, 1 - std::abs(way));
    _steps[i].Text->Alpha = share;
    RectOf(*_steps[i].Text).SetAnchoredPosition(AxisX, way * Distance);
    Light(_steps[i].Element, share);
  }
  _dots->SetPage(page);
  _nextButton->SetPage(page);
}

void QuickOnboardScreenUI::Light(MSElementType type, float share) const {
  auto element = TheScreen<MainMenuUI>()->GetElement(type);
  if (!element) return;
  element->Owner().GetOrAddComponent<CanvasGroup>()->Alpha = share;
  // The share is exactly 1 only when the pages rest on this step. In `Close` the callback is
  // already taken out, so the same call restores the alpha and removes the highlight.
  element->SetHighlight(share == 1 && _closed);
}

void QuickOnboardScreenUI::Close() {
  auto closed = std::exchange(_closed, {});
  // While it fades out, the menu is the player's again, and another page would hide elements of it for good.
  SetInteractable(false);
  Cancel(_paging);
  // The pages passed before have left their elements at alpha 0, which would outlast this screen.
  for (auto& step : _steps) Light(step.Element, 1);
  auto menu = TheScreen<MainMenuUI>();
  FitCounters(FitMode::SquareEdge);
  menu->EnableElements(MSElementType::All);
  menu->EnableNotificationBadges();
  The<MessageBroker>().Publish(ShowHidePlaqueMessage::Show);
  PointersScreen::ReleaseSnapshot();
  The<core::TimeScaler>().Play();
  Cancel(_fade);
  // The callback travels in the lambda, as `_closed` is empty by now, and runs when this screen is
  // already disabled.
  _fade = FadeTo(_group, 0, _animationTime)->OnComplete(this, [this, closed] {
    Disable();
    TryInvoke(closed);
  });
}

}  // namespace legacy
