/*
 * Renders the scene together with the overlay canvases into textures and keeps them as a stack,
 * the newest of which is shown on a plane near the camera. `Take` pushes a picture and narrows the
 * camera to the `Ui` layers; `Release` pops one and shows the one beneath, or gives the camera its
 * first mask back when none is left. Disposal restores that mask too, however many pictures are
 * still there.
 */
#include "game/minigames/frame/screens/SnapshotEntity.h"

#include "engine/canvas/RawImage.h"
#include "engine/draw/Camera.h"
#include "engine/draw/SortingLayers.h"
#include "engine/scene/Register.h"
#include "game/config/quality/ScreenRenderer.h"
#include "game/core/legacy-ui/LayersConstants.h"

namespace minigames::frame {

COMPONENT(SnapshotView)

void SnapshotView::Fields(engine::Fields& f) {
  f("Canvas", Canvas);
  f("Image", Image);
}

SnapshotEntity::SnapshotEntity(Ctx ctx) : _ctx(std::move(ctx)), _initialMask(_ctx.Camera->CullingMask) {
  auto& canvas = *_ctx.View->Canvas;
  canvas.SetMode(Canvas::Mode::Camera);
  canvas.SetCamera(_ctx.Camera);
  canvas.SortingLayer = SortingLayers::Find("worldSpaceUI");
  canvas.SortingOrder = -2;
  _ctx.View->Owner().SetActive(false);
  AddTo(this, _ctx.TakeSnapshot.Subscribe([this](const SnapshotOptions& options) { Take(options); }));
  AddTo(this, _ctx.ReleaseSnapshot.Subscribe([this] { Release(); }));
}

void SnapshotEntity::OnDispose() {
  if (_ctx.Camera) _ctx.Camera->CullingMask = _initialMask;
  if (_ctx.View) _ctx.View->Owner().Destroy();
}

void SnapshotEntity::Take(const SnapshotOptions& options) {
  // Far enough to be out of every picture.
  constexpr Vec2 Aside{10'000, 0};
  std::vector<std::pair<Ref<RectTransform>, Vec2>> places;
  for (auto& object : options.IgnoredObjects) {
    auto& rect = places.emplace_back(&RectOf(*object), RectOf(*object).AnchoredPosition()).first;
    rect->SetAnchoredPosition(rect->AnchoredPosition() + Aside);
  }
  // An earlier picture may have left the camera with the interface mask, so each picture sets its
  // own.
  _ctx.Camera->CullingMask = options.LayerMask;
  _shown.push_back(Render(options.TextureIndex));
  for (auto& [rect, place] : places) rect->SetAnchoredPosition(place);

  _ctx.View->Image->SetTexture(_shown.back());
  _ctx.View->Canvas->SetPlaneDistance(PlaneDistance());
  _ctx.View->Owner().SetActive(true);
  // All else is behind the picture.
  _ctx.Camera->CullingMask = LayersConstants::Ui();
}

void SnapshotEntity::Release() {
  // A release without a picture pops nothing and ends in the same state: hidden view, first mask.
  if (!_shown.empty()) _shown.pop_back();
  _ctx.View->Image->SetTexture(_shown.empty() ? nullptr : _shown.back());
  if (!_shown.empty()) return;
  _ctx.View->Owner().SetActive(false);
  _ctx.Camera->CullingMask = _initialMask;
}

Ref<RenderTexture> SnapshotEntity::Render(int textureIndex) {
  // The renderers are made for one resolution, so a change of the camera's size drops both, and
  // each is made again when its index is next asked for.
  if (auto size = _ctx.Camera->PixelSize(); std::exchange(_resolution, size) != size) _renderers = {};
  // `at` throws for an index other than 0 or 1.
  auto& renderer = _renderers.at(size_t(textureIndex));
  if (!renderer) renderer = New<config::ScreenRenderer>(_ctx.Camera, _resolution);

  // A camera sees only what is in its scene, so the interface goes there for the moment.
  std::vector<int> layers;
  for (auto& canvas : _ctx.OverlayCanvases) {
    canvas->SetCamera(_ctx.Camera);
    canvas->SetPlaneDistance(PlaneDistance());
    // The old layers are kept in the order of the canvases, so that index i below puts each back.
    layers.push_back(std::exchange(canvas->SortingLayer, SortingLayers::Find("screenSpaceUI")));
    canvas->SetMode(Canvas::Mode::Camera);
  }
  auto picture = renderer->Render();
  for (size_t i = 0; i < layers.size(); ++i) {
    _ctx.OverlayCanvases[i]->SortingLayer = layers[i];
    _ctx.OverlayCanvases[i]->SetMode(Canvas::Mode::Overlay);
  }
  return picture;
}

float SnapshotEntity::PlaneDistance() const { return _ctx.Camera->NearClip + 1; }

}  // namespace minigames::frame
