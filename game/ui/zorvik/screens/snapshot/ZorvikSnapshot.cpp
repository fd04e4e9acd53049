/*
 * Renders the main camera into one of two kept textures and shows such a texture on an image
 * before that camera, whose mask is meanwhile narrowed to the interface. Init has to come first,
 * as it finds the camera and the effects property that the rest relies on. TakeSnapshot sets the
 * mask and lets Capture render, SetSnapshot hands the texture to the image, and Enable brings the
 * image into sight. After that OnLateUpdate holds the image at its distance and has the shown
 * picture rendered again when the wanted resolution changes.
 */
#include "game/ui/zorvik/screens/snapshot/ZorvikSnapshot.h"

#include "engine/canvas/RawImage.h"
#include "engine/draw/Camera.h"
#include "engine/draw/SortingLayers.h"
#include "game/core/legacy-ui/LayersConstants.h"
#include "game/ui/zorvik/screens/snapshot/CanvasesBeforeCamera.h"

namespace ui::zorvik {

COMPONENT(ZorvikSnapshot)

namespace {

namespace Layers = core::LayersConstants;

bool ShowsInterface(LayerMask mask) { return (mask.Bits & Layers::Ui().Bits) != 0; }

// A value outside the enum gives an empty mask, which TakeSnapshot takes as leaving the camera's
// mask alone.
LayerMask MaskOf(ZorvikSnapshot::MaskPreset preset) {
  switch (preset) {
    case ZorvikSnapshot::MaskPreset::OverScene: return Layers::Scene();
    case ZorvikSnapshot::MaskPreset::OverUI: return Layers::Ui();
    case ZorvikSnapshot::MaskPreset::OverAll: return Layers::Everything();
  }
  return {};
}

}  // namespace

void ZorvikSnapshot::Fields(engine::Fields& f) {
  f("SnapshotCanvas", _snapshotCanvas);
  f("SnapshotImage", _snapshotImage);
  f("CustomResolution", _customResolution);
  f("BackplateSortingLayer", _backplateSortingLayer);
  f("OverlaySortingLayer", _overlaySortingLayer);
}

void ZorvikSnapshot::Init(Ctx ctx) {
  _overlayCanvases = std::move(ctx.OverlayCanvases);
  _postProcessingActive = ctx.PostProcessingActive ? ctx.PostProcessingActive : AddTo(this, New<Property<bool>>(true));
  _postProcessingActive->Set(true);
  _quality = ctx.SnapshotQuality;
  for (auto& name : ctx.SnapshotIgnoreLayers) _ignoreLayersMask.Bits |= LayerMask::Of({name}).Bits;

  _mainCamera = Camera::Main();
  // Read before the first SetMask, so that ResetMask has the camera's own mask to go back to.
  _mainCameraSourceMask = _mainCamera->CullingMask;
  _snapshotCanvas->SortingLayer = SortingLayers::Find(_backplateSortingLayer);
  _snapshotCanvas->SetCamera(_mainCamera);
  RefreshCameraDistance();
  _snapshotCanvas->SetMode(Canvas::Mode::Camera);
  Disable();
}

void ZorvikSnapshot::OnLateUpdate() {
  if (!_mainCamera || !_snapshotImage->Owner().IsActive()) return;
  RefreshCameraDistance();
  FollowScreenSize();
}

void ZorvikSnapshot::TakeSnapshot(MaskPreset preset, int textureIndex, const Ref<SceneObject>& leftOut) {
  TakeSnapshot({MaskOf(preset).Bits & ~_ignoreLayersMask.Bits}, Layers::Ui(), textureIndex, leftOut);
}

void ZorvikSnapshot::TakeSnapshot(LayerMask preMask, LayerMask postMask, int textureIndex,
                                  const Ref<SceneObject>& leftOut) {
  if (preMask.Bits) SetMask(preMask);
  Capture(ShotAt(textureIndex), leftOut);
  if (postMask.Bits) SetMask(postMask);
}

// The mask isn't passed in but read from the camera, so callers set it there first. It is kept
// with the shot for FollowScreenSize.
void ZorvikSnapshot::Capture(Shot& shot, const Ref<SceneObject>& leftOut) {
  shot.Resolution = Resolution();
  shot.Mask = _mainCamera->CullingMask;
  // What is to be seen now may be on the new picture.
  if (ShowsInterface(shot.Mask) && _snapshotImage->MainTexture() == shot.Texture) shot.Texture = nullptr;
  if (!shot.Texture) shot.Texture = New<RenderTexture>(shot.Resolution, "Snapshot");
  shot.Texture->Resize(shot.Resolution);

  _postProcessingActive->Set(false);
  RefreshCameraDistance();
  // Far enough to be out of every picture.
  constexpr Vec2 Aside{10'000, 0};
  bool showsInterface = ShowsInterface(shot.Mask);
  auto* rect = leftOut && showsInterface ? &RectOf(*leftOut) : nullptr;
  Vec2 place = rect ? rect->AnchoredPosition() : Vec2(0);
  if (rect) rect->SetAnchoredPosition(place + Aside);
  auto usualTarget = std::exchange(_mainCamera->Target, shot.Texture);
  {
    // With an empty list the canvases stay overlays. The inner block ends the life of `visible`
    // right after the render, so they are overlays again before the target and `leftOut` are put
    // back.
    auto shown = showsInterface ? _overlayCanvases : std::vector<Ref<Canvas>>();
    CanvasesBeforeCamera visible(shown, _mainCamera, SortingLayers::Find(_overlaySortingLayer), PlaneDistance());
    _mainCamera->Render();
  }
  _mainCamera->Target = usualTarget;
  if (rect) rect->SetAnchoredPosition(place);
  // Turned on whatever it was before. Who wants it otherwise sets it after Capture, as SetSnapshot
  // and FollowScreenSize do.
  _postProcessingActive->Set(true);
}

void ZorvikSnapshot::SetSnapshot(int textureIndex) {
  _shownIndex = textureIndex;
  _postProcessingActive->Set(textureIndex == 0);
  if (auto& texture = ShotAt(textureIndex).Texture) _snapshotImage->SetTexture(texture);
  Fit();
}

Ref<Texture> ZorvikSnapshot::GetSnapshot(int textureIndex) const {
  // Not clamped as in ShotAt: an index other than 0 or 1 throws std::out_of_range.
  auto& texture = _shots.at(size_t(textureIndex)).Texture;
  return texture ? texture->Copy() : nullptr;
}

void ZorvikSnapshot::SetMask(LayerMask mask) { _mainCamera->CullingMask = mask; }

void ZorvikSnapshot::Enable() {
  _snapshotImage->Owner().SetActive(true);
  RefreshCameraDistance();
}

void ZorvikSnapshot::Disable() { _snapshotImage->Owner().SetActive(false); }

void ZorvikSnapshot::RefreshCameraDistance() { _snapshotCanvas->SetPlaneDistance(PlaneDistance()); }

void ZorvikSnapshot::FollowScreenSize() {
  auto& shot = ShotAt(_shownIndex);
  // Compared with the size that was asked for. A texture that came out smaller would otherwise
  // differ in every frame and be rendered each time.
  if (shot.Texture && shot.Resolution != Resolution()) {
    // Without the screens that were on it: they are out of sight by now, or gone.
    if (ShowsInterface(shot.Mask)) shot.Mask.Bits = Layers::Scene().Bits & ~_ignoreLayersMask.Bits;
    bool hadEffects = _postProcessingActive->Value();
    auto usualMask = std::exchange(_mainCamera->CullingMask, shot.Mask);
    Capture(shot, {});
    _mainCamera->CullingMask = usualMask;
    _postProcessingActive->Set(hadEffects);
  }
  Fit();
}

void ZorvikSnapshot::Fit() {
  auto& texture = ShotAt(_shownIndex).Texture;
  if (!texture) return;
  Vec2 room = RectOf(*_snapshotCanvas).Size(), size(texture->Size());
  // The larger factor makes the picture cover the canvas. A picture of 40x80 in a room of 120x60
  // has the factors 3 and 0.75, becomes 120x240 and juts out by 180 in height.
  size *= std::max(room.x / size.x, room.y / size.y);
  RectOf(*_snapshotImage).SetSizeDelta(size - room);
}

IntVec2 ZorvikSnapshot::Resolution() const {
  if (_customResolution != IntVec2(0)) return _customResolution;
  // Fractions are cut off: 1179x2556 at a quality of 0.5 gives 589x1278. The lower bound of 1
  // keeps a tiny quality from asking for an empty texture.
  return glm::max(IntVec2(Vec2(_mainCamera->PixelSize()) * _quality), IntVec2(1));
}

float ZorvikSnapshot::PlaneDistance() const { return _mainCamera->NearClip + 1; }

}  // namespace ui::zorvik
