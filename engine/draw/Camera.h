#pragma once

#include "engine/draw/RenderTexture.h"
#include "engine/math/Ray.h"
#include "engine/scene/Component.h"
#include "engine/scene/Layers.h"

namespace engine {

// What things far away fade into: the sky, from its colour at the horizon to the one at the top of the picture.
struct Haze {
  Color Low, High;
  // Where it begins and where nothing else is left, as distances along the view; none as long as they are the same.
  float Start = 0, End = 0;
  // How high in the picture the horizon is, from 0 to 1.
  float Horizon = 0.8f;

  void Fields(engine::Fields& f);
};

// An eye in the scene: it looks along its object's z axis, at the screen or into a texture.
//
// Points of the screen are pixels from its lower left, those of the viewport go from 0 to 1. Their z is the depth: the
// distance from the camera along its view. Everything is worked out from where the camera is now, also before the first
// picture and without a graphics card.
class Camera final : public Component {
 public:
  // The first running one whose object has the tag "MainCamera"; empty when there is none.
  static Ref<Camera> Main();

  float NearClip = 0.3f;
  float FarClip = 1000;
  // How much it sees from top to bottom: in degrees, or in half the height when it is orthographic.
  float FieldOfView = 60;
  bool IsOrthographic = false;
  float HalfHeight = 5;
  // The layers of objects that it sees.
  LayerMask CullingMask = LayerMask::All();
  Color Background{0.2f, 0.3f, 0.47f, 1};
  engine::Haze Haze;
  // Looks at the screen when there is none.
  Ref<RenderTexture> Target;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnDisable() override;

  // Draws what it sees at this moment, in the midst of whatever is going on.
  void Render();

  // The size of its picture in pixels.
  IntVec2 PixelSize() const;
  float Aspect() const;

  Vec3 WorldToScreen(Vec3 point) const { return ViewportToScreen(WorldToViewport(point)); }
  Vec3 WorldToViewport(Vec3 point) const;
  Vec3 ScreenToWorld(Vec3 point) const { return ViewportToWorld(ScreenToViewport(point)); }
  Vec3 ViewportToWorld(Vec3 point) const;
  Vec3 ScreenToViewport(Vec3 point) const { return point / Vec3(PixelSize(), 1); }
  Vec3 ViewportToScreen(Vec3 point) const { return point * Vec3(PixelSize(), 1); }

  // Through a point of the picture, from the near clip plane on.
  Ray ScreenToRay(Vec2 point) const { return ViewportToRay(Vec2(ScreenToViewport(Vec3(point, 0)))); }
  Ray ViewportToRay(Vec2 point) const;

  // How far a point lies from the camera along its view.
  float DepthOf(Vec3 point) const;
  Mat4 WorldToPicture() const;

 private:
  // Half the height and width of what it sees at the depth 1, or at any depth when it is orthographic.
  Vec2 HalfSize() const;
  float UsableNear() const;
};

}  // namespace engine
