#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/core/entity/IContent.h"

namespace engine {
class BlurSource;
class Canvas;
}  // namespace engine

namespace ui::zorvik {

class ZorvikSnapshot;
class ZorvikUnderlayImage;

// What the menus stand on: their canvas, behind it the tint, and behind that the still picture of the town.
class CanvasEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<IContent<ZorvikSnapshot>> SnapshotContent;
    // A `ZorvikUnderlayBlur`.
    Ref<IContent<ZorvikUnderlayImage>> UnderlayContent;
    Ref<IContent<Canvas>> UiCanvasContent;
    Ref<IContent<BlurSource>> BlurImageSource;
    Ref<Property<bool>> PostProcessingActive;
    // The sizes of the still pictures for each level of quality, as shares of the screen's.
    std::vector<float> SnapshotQualityTires;
    int CurrentQualityLevel = 0;
    std::vector<std::string> SnapshotIgnoreLayers;
  };

  explicit CanvasEntity(Ctx ctx);

  // With the usual ones, which it makes and owns.
  static Ref<CanvasEntity> InScene(const Ref<BlurSource>& blur);

  const Ref<Canvas>& UiCanvas() const { return _uiCanvas; }

 private:
  void BringUnderlay(const Ctx& ctx);
  void BringSnapshot(const Ctx& ctx);

  Ref<Canvas> _uiCanvas;
};

}  // namespace ui::zorvik
