/*
 * Shows a sheet with a card for each supported region that is opened and known to the mining, and
 * lets the player claim rewards there. Init connects the list, snapping, dots and timer; Load
 * fills the list, and Update refreshes it while the screen is enabled. Cards find their region by
 * their index in _regions, so a change of regions needs a reload. A claim is a coroutine that
 * marks its region in _claimed, asks the mining and hands the loot to the reward screen; the next
 * Load then glides on to another reward.
 */
#include "game/legacy/districts/DistrictScreenUI.h"

#include "engine/streams/Timers.h"
#include "engine/tasks/Waits.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/content/TemplateContent.h"
#include "game/core/graph/StateMachine.h"
#include "game/core/scroll/ContentRaycaster.h"
#include "game/core/view/SizeReporter.h"
#include "game/legacy/districts/DistrictCardView.h"
#include "game/legacy/districts/DistrictMining.h"
#include "game/legacy/rewards/claim/RewardScreenStatics.h"
#include "game/ui/quor/indicators/CarouselDots.h"
#include "game/ui/quor/popup/UiPopupView.h"
#include "game/ui/quor/scroll/ScrollBlendLogic.h"
#include "game/ui/town-common/SimpleScrollerDelegate.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/container/ScreenContainer.h"
#include "game/ui/zorvik/screens/container/ZorvikContainerScreen.h"
#include "game/ui/zorvik/screens/widgets/ZorvikSnap.h"

namespace legacy {

using core::graph::StateMachine;
using ui::zorvik::ZorvikScreen;

COMPONENT(DistrictScreenUI)

namespace {

bool IsHintOpen() {
  // There may be no active node, and then the hint counts as closed.
  auto active = StateMachine::GetActiveNode();
  return active && active->StateId == "districts_hint";
}

}  // namespace

void DistrictScreenUI::Fields(engine::Fields& f) {
  ZorvikScreenUI::Fields(f);
  f("List", _list);
  f("Card", _card);
  f("Snap", _snap);
  f("DotsRow", _dotsRow);
  f("Dot", _dot);
}

void DistrictScreenUI::Init(Ctx ctx) {
  _ctx = std::move(ctx);
  auto popup = Owner().GetComponent<ui::quor::UiPopupView>();
  _container = AddTo(this, New<ui::zorvik::ScreenContainer>(content::AsInstanceContent(popup)));
  GetScreen<ui::zorvik::ZorvikContainerScreen>()->Init(_container->Controls());
  AddTo(this, _container->Controls()->Close->Subscribe([this] { Screen()->OnClose(); }));

  _list->SetDelegate(New<ui::town::SimpleScrollerDelegate>({
      .GetCellViewTemplate = [card = _card](int) { return card; },
      .GetCellsCount = [this] { return int(_regions.size()); },
      .GetCellSize = [this](int) { return _list->ViewportSize() - float(2 * _list->Padding.Left); },
  }));
  core::AddContentRaycaster(_list->Scroll());
  AddTo(this, _list->CellViewVisibilityChanged().Subscribe([this](const Ref<ListCellView>& cell) {
    // Needed each time a card turns visible, since its button subscriptions end when it is
    // disabled.
    if (cell->IsActive()) SetupCard(cell.As<DistrictCardView>());
  }));
  AddTo(this, _snap->SnapComplete().Subscribe([this](int index) { OnViewed(index); }));
  AddDots();
  AddTo(this, core::SizeReporter::Of(*_list).Subscribe([this] {
    // Padding and spacing are computed only in Reload, so a new size needs one. It stays at the
    // card in view.
    if (IsEnabled() && !_regions.empty()) Reload(_viewed);
  }));

  constexpr double Minute = 60;
  // The countdown moves on without any change in the mining, hence the tick each minute.
  AddTo(this, Merge({_ctx.Mining->Changed(), Interval(Minute, TimeKind::Real)}).Subscribe([this] { Update(); }));
}

void DistrictScreenUI::AddDots() {
  using namespace ui::quor;
  auto blend = AddTo(this, New<Property<ScrollBlend>>());
  AddTo(this, New<ScrollBlendLogic>({.ListScroller = _list, .Blend = blend, .CellCount = _cardsCount}));
  AddTo(this, New<CarouselDots>({.Dot = _dot, .Row = _dotsRow, .CellCount = _cardsCount, .Blend = blend}));
}

std::vector<std::string> DistrictScreenUI::FindRegions() const {
  std::vector<std::string> regions;
  auto& opened = _ctx.OpenedRegions->Value();
  // This list gives the cards their order, whatever the order of the opened regions. Each id found
  // here is known to the mining, which ShowRegion relies on when it dereferences Find.
  for (auto& region : RegionsConstants::OrderedSupportedRegions) {
    if (_ctx.Mining->Find(region) && std::ranges::count(opened, region)) regions.push_back(region);
  }
  return regions;
}

int DistrictScreenUI::IndexOf(const std::string& regionId) const {
  auto found = std::ranges::find(_regions, regionId);
  // An unknown or empty id leads to the first card, as when the screen opens without a tapped
  // region.
  return found == _regions.end() ? 0 : int(found - _regions.begin());
}

void DistrictScreenUI::Load(Callback onComplete) {
  // Forgotten so that the card it opens on is reported as viewed, even if it was the last one
  // before.
  _viewed.clear();
  Reload(_openOn);
  // Read and reset in one step, so that the glide follows a claim once and not at later openings.
  if (std::exchange(_hasClaimed, false)) GoOn();
  TryInvoke(onComplete);
}

void DistrictScreenUI::Reload(const std::string& regionId) {
  // The neighbours look in from both sides.
  int padding = int(std::nearbyint(_list->ViewportSize() / 12));
  // Set before ReloadData, as the cards' size depends on it: a viewport of 372 gives a padding of
  // 31, a spacing of 21 and cards of 372 - 62 = 310.
  _list->Padding.Left = _list->Padding.Right = padding;
  _list->Spacing = float(padding) * 21 / 31;
  _regions = FindRegions();
  _list->ReloadData();
  _snap->SetCellCount(int(_regions.size()));
  _cardsCount->Set(int(_regions.size()));
  if (!_regions.empty()) _snap->JumpNow(IndexOf(regionId));
}

// The player stays at the card that they look at.
void DistrictScreenUI::Update() {
  if (!IsEnabled()) return;
  // With the same regions only the cards in view are refreshed, which leaves the scrolling alone.
  if (_regions != FindRegions()) return Reload(_viewed);
  for (int i = _list->FirstDataIndex(); i <= _list->LastDataIndex(); ++i) {
    if (auto card = _list->CellViewAt(i).As<DistrictCardView>()) ShowRegion(*card);
  }
}

void DistrictScreenUI::SetupCard(const Ref<DistrictCardView>& card) {
  ShowRegion(*card);
  card->SetClaimHighlight(_isClaimLit);
  card->AddUntilDisabled(card->InfoButton()->Clicked().Subscribe([] {
    The<analytics::AnalyticsApi>().ReportEvent("terminal_hint_clicked", "");
    StateMachine::ChangeState("districts_hint");
  }));
  auto& region = _regions.at(size_t(card->DataIndex()));
  // The handler holds its own copy of the id, as _regions may be rebuilt before the tap.
  card->AddUntilDisabled(card->ClaimButton()->Clicked().Subscribe(OnBehalfOf(this, [this, region] { Claim(region); })));
}

void DistrictScreenUI::ShowRegion(DistrictCardView& card) {
  auto& region = _regions.at(size_t(card.DataIndex()));
  card.Show(*_ctx.Mining->Find(region));
  card.SetTimeToNextLoot(_ctx.Mining->TimeToNextLoot());
  // _claimed isn't reset by closing or loading, so a reopened screen still shows the dots of a
  // running claim.
  card.SetWaiting(region == _claimed);
}

void DistrictScreenUI::OnViewed(int index) {
  // Ignores an index past the end of the present list, and a card that is settled on again, so
  // that neither is reported.
  if (index >= std::ssize(_regions) || _regions[size_t(index)] == _viewed) return;
  _viewed = _regions[size_t(index)];
  The<analytics::AnalyticsApi>().ReportEvent("terminal_card_viewed", ToText({{"region_id", _viewed}}));
}

void DistrictScreenUI::SetClaimHighlight(bool isOn) {
  // Kept for cards that turn visible later and get it in SetupCard. The loop reaches only those in
  // view.
  _isClaimLit = isOn;
  for (int i = _list->FirstDataIndex(); i <= _list->LastDataIndex(); ++i) {
    if (auto card = _list->CellViewAt(i).As<DistrictCardView>()) card->SetClaimHighlight(isOn);
  }
}

void DistrictScreenUI::OnCloseCallbackDefault() {
  SetClaimHighlight(false);
  Leave();
}

Task<> DistrictScreenUI::Leave() {
  // The first steps may have opened it just as the player closed this.
  while (!HasEnded() && IsHintOpen()) co_await DelayFrames(1);
  if (!HasEnded()) StateMachine::ChangeState("districts_hide");
}

Task<> DistrictScreenUI::Claim(std::string regionId) {
  // One claim at a time for the whole screen: taps on any card end here until _claimed is cleared.
  if (!_claimed.empty()) co_return;
  _claimed = regionId;
  // Shows the dots right away, before the waits below.
  Update();
  // The counters roll on from there.
  co_await UpdateCounters();
  auto loot = HasEnded() ? std::nullopt : co_await _ctx.Mining->Claim(regionId, "ui");
  if (HasEnded()) co_return;
  // Cleared whether or not the claim was granted, so that a refused reward can be tapped again.
  _claimed.clear();
  Update();
  if (!loot) co_return;
  // The player may read the hint meanwhile, and that has to slide away first.
  while (!HasEnded() && (IsHintOpen() || ZorvikScreen::IsInputLocked())) co_await DelayFrames(1);
  if (HasEnded()) co_return;

  // The next Load opens on this card and glides on from it.
  _openOn = regionId;
  _hasClaimed = true;
  // Has to be in place before the change of state, which may need it at once, and is taken back if
  // that change is refused.
  The<RewardScreenStatics>().CommonReward = loot;
  if (StateMachine::ChangeState("districts_claim_loot")) co_return;
  // Whoever has left meanwhile finds it in the counters.
  _hasClaimed = false;
  The<RewardScreenStatics>().CommonReward.reset();
  for (auto& member : EnumMembers<api::RewardType>()) {
    auto type = api::RewardType(member.Value);
    int count = loot->GetCount(type);
    // The inner call gets the refresh action for this type, and the outer one runs it with the
    // count.
    if (count > 0) TryInvoke(TryInvoke(_ctx.GetCounterRefreshAction, type, count));
  }
}

Task<> DistrictScreenUI::GoOn() {
  constexpr float AutoScrollDelay = 0.5f, AutoScrollMinTime = 0.5f, AutoJumpStepTime = 0.05f;
  // The first in the order of the cards, so the glide may also go backwards.
  auto next = std::ranges::find_if(
      _regions, [this](const std::string& region) { return _ctx.Mining->Find(region)->HasRewardToClaim(); });
  if (next == _regions.end()) co_return;
  int from = IndexOf(_openOn), to = int(next - _regions.begin());
  ZorvikScreen::LockInput();
  co_await Delay(AutoScrollDelay);
  if (HasEnded()) co_return;
  // The screen was closed during the delay. No jump follows that would unlock the input, so it
  // happens here.
  if (!IsEnabled()) co_return ZorvikScreen::UnlockInput();
  // The sheet has ended the first lock when it arrived.
  ZorvikScreen::LockInput();
  // Three cards away it takes 3 * 0.05 + 0.5 = 0.65 seconds.
  float time = float(std::abs(to - from)) * AutoJumpStepTime + AutoScrollMinTime;
  // The end of the jump gives the input back.
  _snap->JumpTo(to, time, &ZorvikScreen::UnlockInput);
}

}  // namespace legacy
