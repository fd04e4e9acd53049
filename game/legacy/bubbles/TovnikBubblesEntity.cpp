/*
 * Shows and hides bubbles on request and keeps track of them by id together with their targets.
 * Each frame FollowHideAreas compares the targets with the hide areas and hides a bubble or shows
 * it again when that changes. Taps on targets are passed on, unless the map is being edited or the
 * target's bubble is hidden by an area. The tracked entry outlives such hiding, as it holds the
 * request needed to show the bubble again.
 */
#include "game/legacy/bubbles/TovnikBubblesEntity.h"

#include "engine/streams/Timers.h"
#include "game/content/TransformContent.h"
#include "game/legacy/bubbles/BubblesConfig.h"
#include "game/legacy/regions/Bounds.h"

namespace legacy {

using ui::bubbles::Bubbles;
using ui::bubbles::HideBubbleParams;
using ui::bubbles::ShowBubbleParams;

TovnikBubblesEntity::TovnikBubblesEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  // Everything on this map is larger than in the present town.
  constexpr float MapScale = 1.5f;
  auto parent = AddTo(this, New<content::TransformContent>("Bubbles"))->Get();
  parent->SetLocalScale(Vec3(MapScale));
  _bubbles =
      AddTo(this, New<Bubbles>(AddTo(this, New<Bubbles::Pool>(_ctx.BubblesConfig->Bubbles(), parent.Get(), false))));

  AddTo(this, _ctx.ShowBubble.Subscribe([this](const ShowBubbleParams& request) { Show(request); }));
  AddTo(this, _ctx.HideBubble.Subscribe([this](const HideBubbleParams& request) { Hide(request); }));
  AddTo(this, EveryFrame().Subscribe([this] { FollowHideAreas(); }));
  AddTo(this, _ctx.TapPerform.Subscribe([this](const Ref<Object>& tapped) {
    if (auto target = tapped.As<IBubbleTarget>()) OnTap(target);
  }));
}

void TovnikBubblesEntity::Show(const ShowBubbleParams& request) {
  auto target = TryInvoke(_ctx.GetTargetByTransform, request.TargetTransform);
  if (!target) {
    auto name = request.TargetTransform ? request.TargetTransform->Owner().Name() : "nothing";
    return Log::Error("TovnikBubblesEntity target for {} not found", name);
  }
  // Only a bubble that was really shown is tracked. It starts as not hidden, so one shown inside a
  // hide area is hidden by the next check.
  if (_bubbles->Show(request)) _tracked[request.Id] = {request, target};
}

void TovnikBubblesEntity::Hide(const HideBubbleParams& request) {
  auto bubble = _tracked.find(request.Id);
  // Read before the erase, which ends the entry. A bubble hidden by an area has been taken down
  // already, so forgetting it is enough.
  bool isHidden = bubble != _tracked.end() && bubble->second.IsInHideArea;
  _tracked.erase(request.Id);
  if (!isHidden) _bubbles->Hide(request);
}

void TovnikBubblesEntity::FollowHideAreas() {
  for (auto bubble = _tracked.begin(); bubble != _tracked.end(); ++bubble) {
    auto& [params, target, isInHideArea] = bubble.value();
    // Acts only when the state changes; a bubble that stays inside or outside is left alone.
    if (!target || ReachesIntoHideArea(*target) == isInHideArea) continue;
    isInHideArea = !isInHideArea;
    if (isInHideArea) {
      _bubbles->Hide({params.Id, true});
    } else {
      _bubbles->Show(params);
    }
  }
}

bool TovnikBubblesEntity::ReachesIntoHideArea(const IBubbleTarget& target) const {
  auto bounds = target.BubbleBounds();
  // A target without bounds never counts as inside an area, so its bubble stays.
  return bounds && std::ranges::any_of(_ctx.HideAreas->Bounds(),
                                       [&](auto& area) { return area && area->ContainsAnyPointInBounds(*bounds); });
}

// While the map is being edited, people are only in the way.
void TovnikBubblesEntity::OnTap(const Ref<IBubbleTarget>& target) {
  if (_ctx.BuildMode->Value() != core::BuildModeType::None) return;
  // Holds back only targets with a hidden bubble. A target that has no tracked bubble at all still
  // passes.
  bool isHidden = std::ranges::any_of(
      _tracked, [&](auto& entry) { return entry.second.Target == target && entry.second.IsInHideArea; });
  if (!isHidden) _ctx.BubbleTapPerform->Execute(target);
}

}  // namespace legacy
