/*
 * Runs one search for a puzzle piece. Start reserves people, gives each a mystery bubble and then
 * waits on _result. OnTap sends a wrong guess to ShowFail and the right one to TakePiece, which
 * asks the backend and completes _result. Who frees a reserved target depends on how far it got:
 * EndSearch for those still in _selectedViews, HideFail for the sorry ones, TakePiece or OnDispose
 * for the holder.
 */
#include "game/legacy/puzzle/GatherPuzzleLogic.h"

#include "engine/assets/Assets.h"
#include "engine/random/Random.h"
#include "engine/scene/Instantiate.h"
#include "engine/sound/Sounds.h"
#include "engine/tasks/Waits.h"
#include "game/analytics/named/PuzzleExtensions.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/legacy/bubbles/BubbleTargetProviderEntity.h"
#include "game/legacy/bubbles/BubblesConfig.h"
#include "game/legacy/camera/FocusControl.h"
#include "game/legacy/menus/AnswerWait.h"
#include "game/legacy/puzzle/PuzzlePartFxView.h"
#include "game/legacy/puzzle/PuzzleStatics.h"
#include "game/ui/zorvik/screens/base/ZorvikScreen.h"

namespace legacy {

using enum CharacterBubbleType;
using ui::zorvik::ZorvikScreen;

namespace {

// How long somebody is sorry that they have no piece.
constexpr float FailWaitTime = 3;

// The type is part of the id, so the mystery and the fail bubble of one person never share an id,
// and Hide can rebuild what Show used without storing it.
std::string BubbleIdOf(const IBubbleTarget& target, CharacterBubbleType type) {
  return fmt::format("{}{}", target.BubbleTransform()->InstanceId(), NameOf(type));
}

// The player sees nothing but the one who has the piece.
void LockOn(Vec3 position) {
  // FocusOnCharacters is forced on just for this one call and then put back as it was.
  auto& focus = The<FocusControl>();
  bool before = std::exchange(focus.FocusOnCharacters, true);
  focus.FocusOnCharacterAndLock(position);
  focus.FocusOnCharacters = before;
  ZorvikScreen::KostylLockInput();
}

void Unlock() {
  if (auto control = The<FocusControl>().GetCameraControl()) control->SetFullLock(false);
  ZorvikScreen::KostylUnlockInput();
}

}  // namespace

Task<std::optional<PieceAvailability>> GatherPuzzleLogic::Start(int count) {
  co_await WaitUntil([this] { return _ctx.Targets->IsBubbleTargetsReady(); });
  // The search may have been disposed of during the wait, and nobody must be reserved after that,
  // since OnDispose has already run.
  if (IsDisposed()) throw OperationCancelled();
  AddTo(this, _ctx.BubbleTapPerform.Subscribe([this](const Ref<IBubbleTarget>& target) { OnTap(target); }));
  // May yield fewer than count, and even one is enough to begin. Only when there is nobody at all
  // is a request left for whoever turns up.
  auto free = _ctx.Targets->TryReserveTargets(count);
  for (auto& target : free) AddToSearch(target);
  if (free.empty()) {
    _bubbleTargetRequest = New<BubbleTargetRequest>([this](const Ref<IBubbleTarget>& target) {
      AddToSearch(target);
      return true;
    });
    _ctx.Targets->RequestTargets(_bubbleTargetRequest, count);
  }
  co_return co_await _result.GetTask();
}

void GatherPuzzleLogic::AddToSearch(const Ref<IBubbleTarget>& target) {
  // The first to join has the piece, so the outcome is settled before any tap.
  if (!_holder) _holder = target;
  _selectedViews.push_back(target);
  target->Activate();
  Show(target, BubbleViewMystery);
}

void GatherPuzzleLogic::OnTap(const Ref<IBubbleTarget>& target) {
  // Erasing doubles as the check that this person is still to be asked: strangers, second taps and
  // the sorry ones erase nothing and are ignored.
  if (_isTaking || std::erase(_selectedViews, target) == 0) return;
  SendPuzzleBubbleTap(The<analytics::AnalyticsApi>(), BubbleIdOf(*target, BubbleViewMystery));
  HideMystery(target);
  if (target == _holder) {
    TakePiece(target);
  } else {
    ShowFail(target);
  }
}

void GatherPuzzleLogic::HideMystery(const Ref<IBubbleTarget>& target) {
  target->Deactivate();
  Hide(target, BubbleViewMystery);
}

void GatherPuzzleLogic::ShowFail(const Ref<IBubbleTarget>& target) {
  The<Sounds>().Play("event:/RegionMap/Tap");
  Show(target, BubbleViewFail);
  HideFail(target);
}

// Also after the search.
Task<> GatherPuzzleLogic::HideFail(Ref<IBubbleTarget> target) {
  co_await Delay(FailWaitTime);
  // Disposal of the search itself is no reason to stop here, as the target left _selectedViews
  // with the tap and nothing else would free it.
  if (!target || _ctx.Targets->IsDisposed()) co_return;
  Hide(target, BubbleViewFail);
  _ctx.Targets->ReleaseTarget(target);
}

// The piece is held up only when the backend has counted it.
Task<> GatherPuzzleLogic::TakePiece(Ref<IBubbleTarget> target) {
  _isTaking = true;
  LockOn(target->BubbleTransform()->Position());
  // Something else may lead the player to a menu before there is an answer, and they would find that locked.
  if (auto& isBare = The<AnswerWait>().IsTownBare) {
    AddTo(this, isBare->Changes().Subscribe([](bool isStillBare) {
      if (!isStillBare) Unlock();
    }));
  }
  // The holder was erased in OnTap, so this clears away the others and leaves the holder reserved.
  EndSearch();
  // The town may be loaded anew before there is an answer.
  auto& known = The<PuzzleStatics>();
  // Current doesn't yet include this piece. With nine to a picture, 8 found gives 8 / 9 = 0, the
  // picture that the ninth completes.
  known.UnheardStory = known.Stories->Value().Current / PuzzleNetworkData::StoryPuzzleCount;
  auto next = co_await WaitForAnswer(PuzzleRequests::GatherPiece());
  // OnDispose has unlocked and released already.
  if (IsDisposed()) co_return;
  if (next && target) {
    The<Sounds>().Play("event:/RegionMap/Star");
    auto piece =
        Instantiate(The<Assets>().Load<PuzzlePartFxView>(PuzzlePartFxView::Template), target->BubbleTransform().Get());
    // The holder stays reserved until the animation is over.
    co_await Delay(piece->AnimTime);
    if (IsDisposed()) co_return;
    _ctx.Targets->ReleaseTarget(target);
  } else if (target) {
    ShowFail(target);
  }
  // Cleared before the result is out, because the owner then disposes of the search, and OnDispose
  // would otherwise unlock and release a second time.
  _isTaking = false;
  Unlock();
  _result.Complete(next);
}

void GatherPuzzleLogic::EndSearch() {
  if (_bubbleTargetRequest) _bubbleTargetRequest->Invalidate();
  // The list is emptied first, so a second call, from OnDispose after TakePiece, finds nothing to
  // release twice.
  for (auto& target : std::exchange(_selectedViews, {})) {
    if (!target) continue;
    HideMystery(target);
    _ctx.Targets->ReleaseTarget(target);
  }
}

void GatherPuzzleLogic::OnDispose() {
  EndSearch();
  if (_isTaking) {
    Unlock();
    _ctx.Targets->ReleaseTarget(_holder);
  }
  _result.Cancel();
}

void GatherPuzzleLogic::Show(const Ref<IBubbleTarget>& target, CharacterBubbleType type) const {
  auto views = _ctx.BubblesConfig->KeysOf(type);
  if (views.empty()) return Log::Error("can't find bubbles for type {}", NameOf(type));
  _ctx.ShowBubble->Execute({.Id = BubbleIdOf(*target, type),
                            .ViewKey = views.at(size_t(The<Random>().Int(0, int(views.size())))),
                            .TargetTransform = target->BubbleTransform(),
                            .PlayAnimation = true});
}

void GatherPuzzleLogic::Hide(const Ref<IBubbleTarget>& target, CharacterBubbleType type) const {
  _ctx.HideBubble->Execute({.Id = BubbleIdOf(*target, type), .PlayAnimation = true});
}

}  // namespace legacy
