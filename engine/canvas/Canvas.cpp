/*
 * Sizes a canvas to the screen or to its camera's view, and answers how it is drawn and touched.
 * Enabling an outermost canvas enters it with Canvases and the Stage, and Canvases then calls Fit
 * at each of its updates. A nested canvas is entered with neither and takes its viewer from the
 * one around it. Draw and FindTouched both bring the contents up to date first, so neither depends
 * on the other.
 */
#include "engine/canvas/Canvas.h"

#include "engine/canvas/Canvases.h"
#include "engine/canvas/RectTransform.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"

namespace engine {

COMPONENT(Canvas)

namespace {

// The smaller ratio wins, so neither side falls below its least: 1624 x 1218 pixels give min(1.5,
// 4.33) = 1.5 and thus 1082.67 x 812 points, 1080 x 2520 give min(3.10, 2.88) = 2.88 and thus 375
// x 875.
float ScaleOn(Vec2 pixels) { return std::min(pixels.y / Canvas::Height, pixels.x / Canvas::LeastWidth); }

// Exactly the same before a camera and without one, or all that listens would hear of a new size.
Vec2 SizeOn(Vec2 pixels) { return pixels / ScaleOn(pixels); }

}  // namespace

Vec2 Canvas::ScreenSize() { return SizeOn(The<Screen>().Size()); }
float Canvas::PixelsPerPoint() { return ScaleOn(The<Screen>().Size()); }

void Canvas::Fields(engine::Fields& f) {
  f("Mode", _mode);
  f("Camera", _camera);
  f("PlaneDistance", _planeDistance);
  f("SortingLayer", SortingLayer);
  f("SortingOrder", SortingOrder);
  f("TakesTouches", TakesTouches);
}

Canvas* Canvas::Above(const Component& part) {
  for (Transform* at = &part.GetTransform(); at; at = at->Parent()) {
    if (auto canvas = at->Owner().GetComponent<Canvas>()) return canvas.Get();
  }
  return nullptr;
}

Canvas* Canvas::Outer() const {
  auto* parent = GetTransform().Parent();
  return parent ? Above(*parent) : nullptr;
}

void Canvas::OnEnable() {
  if (Outer()) return;
  // Comes before SetMode, which does no more than store the mode while the canvas is not
  // registered.
  The<Canvases>().Add(*this);
  SetMode(_mode);
}

void Canvas::OnDisable() {
  The<Canvases>().Remove(*this);
  The<Stage>().Hide(*this);
}

void Canvas::SetMode(Mode mode) {
  _mode = mode;
  if (!The<Canvases>().Has(*this)) return;
  The<Stage>().Show(*this, mode == Mode::Overlay ? Stage::Place::Overlay : Stage::Place::World);
  Fit();
}

Ref<Camera> Canvas::Viewer() const {
  if (auto* outer = Outer()) return outer->Viewer();
  if (_mode == Mode::Overlay) return {};
  return _camera ? _camera : Camera::Main();
}

void Canvas::SetCamera(Ref<engine::Camera> camera) {
  _camera = std::move(camera);
  Fit();
}

void Canvas::SetPlaneDistance(float distance) {
  if (_planeDistance == distance) return;
  _planeDistance = distance;
  Fit();
}

void Canvas::Fit() {
  if (_mode == Mode::Overlay) {
    Vec2 pixels = The<Screen>().Size();
    Fill({pixels * 0.5f, 0}, Quat(1, 0, 0, 0), pixels.y, ScreenSize());
  } else if (auto viewer = Viewer(); viewer && _mode == Mode::Camera) {
    auto at = [&](float x, float y) { return viewer->ViewportToWorld({x, y, _planeDistance}); };
    // For a screen of 375 x 812, a half-size target has 187 x 406 pixels, which makes 375 x 814.17
    // points. That is 2.17 off, within the 814.17 / 187 = 4.35 points that one pixel of the
    // shorter side accounts for, so the present size stays.
    Vec2 pixels = viewer->PixelSize(), size = SizeOn(pixels), present = RectOf(*this).Size();
    // A still picture may have fewer of them than the screen. That rounds its shape, which is no new size.
    bool isRounded =
        viewer->Target && glm::distance(size, present) <= std::max(size.x, size.y) / std::min(pixels.x, pixels.y);
    Fill(at(0.5, 0.5), viewer->GetTransform().Rotation(), glm::distance(at(0.5, 0), at(0.5, 1)),
         isRounded ? present : size);
  }
}

void Canvas::Fill(Vec3 center, Quat rotation, float heightInWorld, Vec2 size) {
  auto& rect = RectOf(*this);
  // With the pivot in the middle, the position set below is that of the center.
  rect.SetPivot({0.5, 0.5});
  rect.SetSize(size);
  rect.SetPosition(center);
  rect.SetRotation(rotation);
  rect.SetWorldScale(Vec3(heightInWorld / size.y));
}

DrawOrder Canvas::Order() const {
  // On a tie, overlays are drawn as they stand in their scene.
  auto viewer = Viewer();
  // A later root gets a smaller distance, as if it were nearer: index 2 gives -2 and comes over
  // index 0.
  float distance = viewer ? viewer->DepthOf(GetTransform().Position()) : -float(GetTransform().Root().SiblingIndex());
  return {SortingLayer, SortingOrder, distance};
}

void Canvas::Draw(RenderQueue& queue) {
  if (_mode == Mode::Camera && queue.Viewer() != Viewer().Get()) return;
  if (queue.Viewer() && !queue.Viewer()->CullingMask.Contains(Owner().Layer())) return;
  _contents.Update(RectOf(*this));
  _contents.Draw(queue, Order());
}

Graphic* Canvas::FindTouched(Vec2 screenPoint) {
  if (!TakesTouches) return nullptr;
  auto viewer = Viewer();
  // Without this, RayThrough would treat a canvas that has no camera as an overlay.
  if (!viewer && _mode != Mode::Overlay) return nullptr;
  _contents.Update(RectOf(*this));
  return _contents.FindTouched(RayThrough(screenPoint, viewer.Get()));
}

Ray RayThrough(Vec2 screenPoint, const Camera* camera) {
  return camera ? camera->ScreenToRay(screenPoint) : Ray{{screenPoint, -1e5f}, {0, 0, 1}};
}

std::optional<Vec2> ToLocal(const RectTransform& rect, Vec2 screenPoint, const Camera* camera) {
  return MeetPlane(RayThrough(screenPoint, camera), rect.LocalToWorld());
}

}  // namespace engine
