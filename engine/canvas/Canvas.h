#pragma once

#include "engine/canvas/CanvasContents.h"
#include "engine/draw/Stage.h"
#include "engine/scene/Component.h"

namespace engine {

class Camera;

// A surface on which rectangles are laid out, drawn and touched.
//
// Whatever the screen, it is 812 points high and as wide as the screen's shape makes it: 375 on a phone. On a slimmer
// one it is as wide, and higher, so that what fits a phone fits all. On an overlay, the world is the screen in pixels,
// so the places of different things can be compared.
class Canvas final : public Component, public IVisible {
 public:
  static constexpr float Height = 812, LeastWidth = 375;
  static constexpr bool NeedsRectangle = true;

  enum class Mode {
    Overlay,  // over the pictures of all cameras
    Camera,   // before a camera, filling its view
    World,    // a thing among others, as large as its rectangle
  };
  BOOST_DESCRIBE_NESTED_ENUM(Mode, Overlay, Camera, World)

  // Among canvases and everything else that a camera sees, greater ones are drawn later, layer by layer.
  int SortingLayer = 0;
  int SortingOrder = 0;
  // Whether anything on it can be touched.
  bool TakesTouches = true;

  // What an overlay measures, and how many pixels of the screen each of its points takes up.
  static Vec2 ScreenSize();
  static float PixelsPerPoint();

  void Fields(engine::Fields& f) override;

  // The nearest one from this object upwards; nothing when there is none.
  static Canvas* Above(const Component& part);

  void OnEnable() override;
  void OnDisable() override;

  Mode GetMode() const { return _mode; }
  void SetMode(Mode mode);

  // The one that sees it: the main camera, when no other was set, and nothing for an overlay.
  Ref<engine::Camera> Viewer() const;
  void SetCamera(Ref<engine::Camera> camera);
  void SetPlaneDistance(float distance);

  DrawOrder Order() const;

  // Makes it fill the screen or the view of its camera.
  void Fit();

  void Draw(RenderQueue& queue) override;
  // The uppermost graphic at a point of the screen; nothing when there is none.
  Graphic* FindTouched(Vec2 screenPoint);

 private:
  // The one that it is a part of, which then draws it; nothing for most.
  Canvas* Outer() const;
  void Fill(Vec3 center, Quat rotation, float heightInWorld, Vec2 size);

  Mode _mode = Mode::Overlay;
  Ref<engine::Camera> _camera;
  float _planeDistance = 100;
  CanvasContents _contents;
};

// What a point of the screen lies over, seen through a camera or, when there is none, on an overlay.
Ray RayThrough(Vec2 screenPoint, const Camera* camera);

// A point of the screen in the space of a rectangle, where its pivot is at (0, 0). Nothing when the camera looks past
// the rectangle's plane.
std::optional<Vec2> ToLocal(const RectTransform& rect, Vec2 screenPoint, const Camera* camera = nullptr);

}  // namespace engine
