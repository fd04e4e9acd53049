/*
 * Fades in the tape of the chosen region and fades out the one before. RegionTapesLogic picks a
 * view on each change of Region or Allow, and the view plays its single tween forwards or
 * backwards. OnAwake makes that tween, so it must have run before SetShow.
 */
#include "game/legacy/regions/RegionTapes.h"

#include "engine/tweens/Tween.h"
#include "game/legacy/regions/FadingRenderers.h"

namespace legacy {

COMPONENT(RegionTapesView)

void RegionTapesView::Fields(engine::Fields& f) {
  f("Region", _region);
  f("AnimationTime", _animationTime);
}

void RegionTapesView::OnAwake() {
  for (auto& renderer : FindFadingRenderers(GetTransform())) _materials.push_back(renderer->OwnMaterial());
  _fade = Tween::FromTo(this, 0, 1, _animationTime, [this](float opacity) { SetOpacity(opacity); });
  // The tween is kept after it ends, because it is played again each time.
  _fade->SetAutoKill(false)->Rewind();
  SetOpacity(0);
}

void RegionTapesView::SetShow(bool isShown, bool isForced) {
  if (isForced) {
    _fade->Goto(isShown ? _animationTime : 0);
    SetOpacity(isShown);
  } else if (isShown) {
    _fade->Play();
  } else {
    _fade->PlayBackwards();
  }
}

void RegionTapesView::SetOpacity(float opacity) {
  for (auto& material : _materials) material->SetFloat(Opacity, opacity);
}

RegionTapesLogic::RegionTapesLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  // If two views name the same region, the later one is used.
  for (auto& view : _ctx.Views) _views[view->Region()] = view;
  AddTo(this, _ctx.Region->Changes().Subscribe([this] { Refresh(); }));
  AddTo(this, _ctx.Allow->Subscribe([this] { Refresh(); }));
}

void RegionTapesLogic::Refresh() {
  auto& region = _ctx.Region->Value();
  auto next = _views.end();
  if (_ctx.Allow->Value() && TryInvoke(_ctx.IsRegionOpen, region)) next = _views.find(region);
  // If the choice is unchanged, the same view is told to hide and then to show, and ends up shown.
  if (_shown) _shown->SetShow(false);
  _shown = next == _views.end() ? nullptr : next->second;
  if (_shown) _shown->SetShow(true);
}

}  // namespace legacy
