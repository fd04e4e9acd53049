/*
 * Counts taps on the seasonal tree and answers when a randomly drawn count runs out. Init fetches
 * the config and the time of the next present, and OnTap counts down and hands over to Answer,
 * which either claims the present and lets it fly from the tree or shows a bubble.
 */
#include "game/town/attractions/tree/NewYearTreeEntity.h"

#include "engine/random/Random.h"
#include "engine/tasks/Waits.h"
#include "game/config/features/FeatureNames.h"
#include "game/content/TemplateContent.h"
#include "game/core/ext/CollectionExtensions.h"
#include "game/data/loot/RewardsExtensions.h"
#include "game/network/http/ServerTime.h"
#include "game/town/attractions/tree/NewYearTreeView.h"

namespace town::attractions {

NewYearTreeEntity::NewYearTreeEntity(Ctx ctx)
    : _ctx(std::move(ctx)), _toggleState(_ctx.Features->GetFeature(config::FeatureNames::NewYearTree)) {
  Init();
  if (_toggleState->CurrentValue()) AddTo(this, content::AsTemplateContent(_ctx.TreeTemplate))->Get();
}

Task<> NewYearTreeEntity::Init() {
  _config = co_await _ctx.GetConfig();
  if (IsDisposed()) co_return;
  // Subscribed before the config is checked, so that the tree still shakes when there is none.
  AddTo(this, _ctx.SceneClick.Subscribe([this](const ClickInteraction& click) {
    if (auto view = click.Data.As<NewYearTreeView>()) OnTap(view);
  }));
  if (!_config) co_return;

  UpdateTapsCount();
  if (!_toggleState->CurrentValue()) co_return;
  if (auto pinata = co_await _ctx.GetPinata(_config->PinataId)) _nextAvailableAt = pinata->NextRewardAvailableAt;
}

void NewYearTreeEntity::UpdateTapsCount() {
  _tapsCount = The<Random>().Int(_config->MinTapCount, _config->MaxTapCount);
}

Task<> NewYearTreeEntity::OnTap(Ref<NewYearTreeView> view) {
  if (_isAnswering) co_return;
  view->ShowTap();
  // With a count of 3, two taps leave 2 and 1, and the third reaches 0 and is answered.
  if (!_config || --_tapsCount > 0) co_return;
  UpdateTapsCount();
  if (!_toggleState->CurrentValue()) co_return;

  _isAnswering = true;
  try {
    co_await Answer(view);
  } catch (...) {
    // Caught here so that the flag below is cleared after a failure too; otherwise the tree would
    // ignore taps from then on.
    Log::Exception();
  }
  _isAnswering = false;
}

Task<> NewYearTreeEntity::Answer(Ref<NewYearTreeView> view) {
  std::optional<data::PinataCollectReward> reward;
  if (The<network::ServerTime>().UtcNow() >= _nextAvailableAt) reward = co_await _ctx.GetReward(_config->PinataId);
  // The tree may have been disposed while the claim was under way, and then no loot may fly.
  if (IsDisposed()) co_return;
  if (!reward) co_return co_await ShowBubble(view);

  _nextAvailableAt = reward->NextRewardAt;
  _ctx.Loot.FlyAll(data::ToRewardTypesDictionary(reward->LootBundle), view->GetTransform().Position());
}

Task<> NewYearTreeEntity::ShowBubble(Ref<NewYearTreeView> view) {
  auto& words = _config->Words;
  if (words.empty()) co_return;
  view->ShowText(DrawOneOf(words));
  co_await Delay(float(_config->ShowBubbleTime));
  // The view can be gone by the end of the delay.
  if (view) view->HideText();
}

}  // namespace town::attractions
