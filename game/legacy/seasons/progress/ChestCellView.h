#pragma once

#include "engine/canvas/ListScroller.h"

namespace engine {
class Text;
}
namespace ui::zorvik {
class UIButton;
}

namespace legacy {

class AssetPreviewLoader;

// A place on the road through a season: what there is at a target, and below the road what that takes.
class ChestCellView final : public ListCellView {
 public:
  static constexpr bool NeedsRectangle = true;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  // `item` is a model.
  void SetData(int price, const std::string& item, bool isReached, std::function<void()> clicked);

 private:
  Ref<Text> _price;
  // Any of these may be missing.
  Ref<ui::zorvik::UIButton> _button;
  Ref<AssetPreviewLoader> _assetImage;
  Ref<SceneObject> _checkIcon;
  std::function<void()> _clicked;
};

}  // namespace legacy
