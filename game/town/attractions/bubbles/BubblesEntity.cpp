/*
 * Keeps one BubbleTargetLogic for each character and routes requests, emoji and taps to it by the
 * character's id. A request waits a frame, then takes the target it names or a random free one, or
 * is reported lost. Plain bubbles go past the targets straight to the shared Bubbles object, which
 * tells them apart by id.
 */
#include "game/town/attractions/bubbles/BubblesEntity.h"

#include "game/content/TransformContent.h"
#include "game/core/ext/CollectionExtensions.h"
#include "game/town/attractions/bubbles/BubbleKeys.h"
#include "game/town/attractions/bubbles/BubblesConfig.h"

namespace town::attractions {

namespace {

std::string EmojiKey(population::EmojiType type) {
  switch (type) {
    case population::EmojiType::Happy: return DrawOneOf(BubbleKeys::Happy);
    case population::EmojiType::Sad: return DrawOneOf(BubbleKeys::Sad);
  }
  return BubbleKeys::Default;
}

}  // namespace

BubblesEntity::BubblesEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  using ui::bubbles::Bubbles;
  auto parent = AddTo(this, New<content::TransformContent>("BubblesParent"))->Get();
  _bubbles = AddTo(
      this, New<Bubbles>(AddTo(this, New<Bubbles::Pool>(_ctx.BubblesConfig->BubbleTemplates, parent.Get(), true))));
  // Only the parent is switched, so hidden bubbles keep their requests and places.
  AddTo(this, _ctx.IsBubblesVisible->Subscribe([parent](bool isVisible) { parent->Owner().SetActive(isVisible); }));

  FollowCharacters();
  AddTo(this, _ctx.ShowBubble.Subscribe([this](const BubbleConfig& request) { Show(request); }));
  AddTo(this, _ctx.ShowEmoji.Subscribe([this](const population::EmojiConfig& emoji) { ShowEmoji(emoji); }));
  AddTo(this, _ctx.SceneClick.Subscribe([this](const ClickInteraction& click) {
    if (auto target = click.Data.As<BubbleTarget>()) OnTap(target);
  }));

  AddTo(this, _ctx.SimpleShowBubble.Subscribe([this](auto& target, auto& id, auto& viewKey, bool playAnimation) {
    ShowSimple({id, viewKey, target, playAnimation});
  }));
  AddTo(this,
        _ctx.SimpleHideBubble.Subscribe([this](auto& id, bool playAnimation) { HideSimple({id, playAnimation}); }));
}

void BubblesEntity::FollowCharacters() {
  auto& characters = *_ctx.CharactersTransforms;
  // Those already in town are taken first, as the subscriptions below tell of later changes.
  for (auto& [id, character] : characters) AddTarget(id, character);
  AddTo(this, characters.Added().Subscribe(
                  [this](int64_t id, const Ref<Transform>& character) { AddTarget(id, character); }));
  AddTo(this, characters.Removed().Subscribe([this](int64_t id, const Ref<Transform>&) { RemoveTarget(id); }));
}

void BubblesEntity::AddTarget(int64_t id, const Ref<Transform>& character) {
  _targets[id] = AddTo(this, New<BubbleTargetLogic>({id, character, _ctx.BubblesConfig->BubbleTargetTemplate, _bubbles,
                                                     _ctx.BubbleVisibilityBounds}));
}

void BubblesEntity::RemoveTarget(int64_t id) {
  auto target = _targets.at(id);
  // Out of the map before Abandon runs its callbacks, so that none of them can be given the
  // leaving character. The local reference keeps the logic alive until it is disposed.
  _targets.erase(id);
  target->Abandon();
  target->Dispose();
}

Ref<BubbleTargetLogic> BubblesEntity::Find(int64_t id) const {
  auto found = _targets.find(id);
  return found == _targets.end() ? nullptr : found->second;
}

Ref<BubbleTargetLogic> BubblesEntity::FindFree(const BubbleConfig& request) const {
  // One that was named and is gone by now isn't replaced by another.
  if (request.Target.Identity()) {
    // A named target that is taken counts as none; the request doesn't move to another character.
    auto named = request.Target ? Find(request.Target->Id) : nullptr;
    return named && named->IsFree() ? named : nullptr;
  }
  auto free = _targets | std::views::values | std::views::filter([](auto& target) { return target->IsFree(); });
  int count = int(std::ranges::distance(free));
  // With three free places the index must be 0, 1 or 2, since the end of the view can't be read.
  return count == 0 ? nullptr : *std::ranges::next(free.begin(), The<Random>().Int(0, count));
}

Task<> BubblesEntity::Show(BubbleConfig request) {
  // The place is chosen after the wait, so requests of one frame compete for what is free then.
  // The request is taken by value because it outlives the call.
  co_await DelayFrames(1);
  if (IsDisposed()) co_return;
  if (auto target = FindFree(request)) {
    target->Reserve(std::move(request));
  } else {
    TryInvoke(request.OnLost);
    // Here OnComplete is called even for a request without a time, after OnLost.
    TryInvoke(request.OnComplete);
  }
}

void BubblesEntity::ShowEmoji(const population::EmojiConfig& emoji) {
  auto target = Find(emoji.CharacterId);
  // Dropped here, an emoji tells nobody. One that passes and loses the place before the next frame
  // still has its OnComplete called by Show.
  if (!target || !target->IsFree()) return;
  Show({.Target = target->Target(),
        .IgnoreTap = true,
        .ViewKey = EmojiKey(emoji.Type),
        .ShowTime = emoji.ShowTime,
        .OnComplete = emoji.OnComplete});
}

void BubblesEntity::OnTap(const Ref<BubbleTarget>& target) {
  auto tapped = Find(target->Id);
  // A bubble held back by a hide area can't be tapped.
  if (!tapped || !tapped->IsShowing()) return;
  target->PlayPop();
  // The place is free again before BubbleHidden is told, so its handler may ask for another bubble
  // on the same target.
  tapped->Release();
  TryInvoke(_ctx.BubbleHidden, target);
}

Task<> BubblesEntity::ShowSimple(ui::bubbles::ShowBubbleParams request) {
  co_await DelayFrames(1);
  if (!IsDisposed()) _bubbles->Show(request);
}

Task<> BubblesEntity::HideSimple(ui::bubbles::HideBubbleParams request) {
  // The same delay as in ShowSimple, so that a hide doesn't overtake the show asked for before it.
  co_await DelayFrames(1);
  if (!IsDisposed()) _bubbles->Hide(request);
}

}  // namespace town::attractions
