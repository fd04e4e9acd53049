/*
 * Picks one quest and ties its progress to a card. Progress changes redraw the bar, and when it
 * has filled for a finished quest, the card becomes collectable. Until the quest is complete a
 * click explains the task; afterwards it hands the quest's id to GoToCollectReward. Mandatory
 * tutorial steps hide the card for as long as they last.
 */
#include "game/minigames/merge/quests/QuestEntity.h"

#include "game/content/KeyedAssetLoader.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/core/localization/Localize.h"
#include "game/minigames/merge/quests/QuestUiView.h"

namespace minigames::merge {

namespace {

const char* TextKeyOf(QuestPredictType type) {
  switch (type) {
    case QuestPredictType::coins_collected: return "{@merge_quest_predict_coins_collect}";
    case QuestPredictType::orders_completed: return "{@merge_quest_predict_orders_complete}";
    case QuestPredictType::merge_quantity: return "{@merge_quest_predict_combine_items}";
  }
  return "";
}

}  // namespace

// One that isn't done yet comes before all that are.
QuestEntity::QuestEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  auto& quests = _ctx.PredictableQuests;
  // Comes before the early return, so that the card stays hidden when there are no quests.
  _ctx.View->Hide();
  if (quests.empty()) return;
  auto open = std::ranges::find_if(quests, [](auto& quest) { return !quest.IsComplete(); });
  Show(open == quests.end() ? quests.front() : *open);
}

void QuestEntity::Show(const QuestData& quest) {
  _quest = quest;
  _ctx.View->SetReward(quest.Reward.Picture, quest.Reward.Count);
  if (!quest.PreviewKey.empty()) LoadPreview(quest.PreviewKey);
  AddTo(this, _ctx.View->Button->Clicked().Subscribe([this] { HandleClick(); }));
  AddTo(this, _ctx.View->Bubble->Clicked().Subscribe([this] { _ctx.View->HideBubble(); }));
  // Also reports the present value on subscribing, which draws the bar for the first time.
  AddTo(this, _quest.Progress->Subscribe([this](int) { ShowProgress(); }));
  if (!_ctx.IsMandatoryTutorialStep->Value()) _ctx.View->Show(0);
  AddTo(this, _ctx.IsMandatoryTutorialStep->Changes().Subscribe([this](bool isMandatory) {
    if (isMandatory) {
      _ctx.View->Hide();
    } else {
      _ctx.View->Show(QuestShowDelay);
    }
  }));
}

// Without it, the reward stays.
Task<> QuestEntity::LoadPreview(std::string key) {
  auto assets = AddTo(this, New<content::KeyedAssetLoader>());
  try {
    auto picture = co_await assets->LoadAssetAsync<Sprite>(key);
    // A count of 0 hides the number, which belonged to the reward.
    if (!IsDisposed() && picture) _ctx.View->SetReward(picture, 0);
  } catch (const Failure&) {
    Log::Error("can't get asset sprite by asset key {}", key);
  }
}

Task<> QuestEntity::ShowProgress() {
  // Capped for display: 1150 of 1000 is shown as 1000/1000.
  int progress = std::min(_quest.Progress->Value(), _quest.Target);
  auto filling = _ctx.View->ShowProgress(progress, _quest.Target);
  if (progress < _quest.Target) co_return;
  co_await filling;
  // Several calls may wait here if progress changes again after the target is reached; the
  // exchange lets only the first go on.
  if (IsDisposed() || std::exchange(_isCollectable, true)) co_return;
  _ctx.View->ShowCompleted();
}

void QuestEntity::HandleClick() const {
  if (!_quest.IsComplete()) return _ctx.View->ShowBubble(Localize(TextKeyOf(_quest.Type)).ToString());
  // Between completion and the end of the filling, a click does nothing.
  if (_isCollectable) TryInvoke(_ctx.GoToCollectReward, _quest.Id);
}

}  // namespace minigames::merge
