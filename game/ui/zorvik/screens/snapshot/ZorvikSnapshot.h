#pragma once

#include "engine/canvas/Canvas.h"
#include "engine/draw/RenderTexture.h"
#include "engine/scene/Layers.h"
#include "engine/streams/Property.h"
#include "game/ui/zorvik/common/UIElement.h"

namespace engine {
class Camera;
class RawImage;
}  // namespace engine

namespace ui::zorvik {

// Stands in for everything behind a menu: a still picture of it, so that the town need not be drawn while nobody can
// touch it. There are two pictures: one of the town, and one for a screen that covers others, which also shows those.
class ZorvikSnapshot final : public zorvik::UIElement {
 public:
  // What is to be on a picture: all but the interface, only that, or both.
  enum class MaskPreset { OverScene, OverUI, OverAll };
  BOOST_DESCRIBE_NESTED_ENUM(MaskPreset, OverScene, OverUI, OverAll)

  struct Ctx {
    // The interface, from the back to the front.
    std::vector<Ref<Canvas>> OverlayCanvases;
    // Whether the camera's effects are on. They are on the first picture only when that is shown. May be missing.
    Ref<Property<bool>> PostProcessingActive;
    // The size of the pictures, as a share of the screen's.
    float SnapshotQuality = 1;
    // The layers that are never on a picture.
    std::vector<std::string> SnapshotIgnoreLayers;
  };

  void Fields(engine::Fields& f) override;
  void OnLateUpdate() override;
  using UIElement::Init;
  void Init(Ctx ctx);
  void SetOverlayCanvases(std::vector<Ref<Canvas>> canvases) { _overlayCanvases = std::move(canvases); }

  // Takes a picture and keeps it under 0 or 1; from then on the camera sees only the interface. `leftOut` isn't on it.
  void TakeSnapshot(MaskPreset preset, int textureIndex, const Ref<SceneObject>& leftOut = {});
  // With a mask for the picture and one for afterwards; an empty one changes nothing.
  void TakeSnapshot(LayerMask preMask, LayerMask postMask, int textureIndex, const Ref<SceneObject>& leftOut = {});
  // Shows one of the pictures, if it was taken.
  void SetSnapshot(int textureIndex);
  // A copy, for keeps.
  Ref<Texture> GetSnapshot(int textureIndex) const;

  // What the main camera sees from now on, and what it saw in the beginning.
  void SetMask(LayerMask mask);
  void ResetMask() { SetMask(_mainCameraSourceMask); }

  // Put the picture before the town, and take it away.
  void Enable() override;
  void Disable() override;

  const Ref<Camera>& MainCamera() const { return _mainCamera; }

 private:
  struct Shot {
    Ref<RenderTexture> Texture;
    LayerMask Mask;
    // As it was to be; a texture may have to be smaller.
    IntVec2 Resolution{0, 0};
  };

  Shot& ShotAt(int textureIndex) { return _shots[size_t(std::clamp(textureIndex, 0, 1))]; }
  IntVec2 Resolution() const;
  void Capture(Shot& shot, const Ref<SceneObject>& leftOut);
  // It may still be on a flight, which moves its near plane, too.
  void RefreshCameraDistance();
  void FollowScreenSize();
  // Shows all of the picture's height or width, without drawing it out.
  void Fit();
  // Before everything that the camera sees.
  float PlaneDistance() const;

  Ref<Canvas> _snapshotCanvas;
  Ref<RawImage> _snapshotImage;
  // The size of the pictures in pixels. With none it follows the screen's.
  IntVec2 _customResolution{0, 0};
  std::string _backplateSortingLayer = "worldSpaceUI";
  std::string _overlaySortingLayer = "screenSpaceUI";

  std::vector<Ref<Canvas>> _overlayCanvases;
  Ref<Property<bool>> _postProcessingActive;
  float _quality = 1;
  LayerMask _ignoreLayersMask;
  Ref<Camera> _mainCamera;
  LayerMask _mainCameraSourceMask;
  std::array<Shot, 2> _shots;
  int _shownIndex = 0;
};

}  // namespace ui::zorvik
