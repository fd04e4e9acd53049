#pragma once

#include "engine/canvas/ListScroller.h"
#include "game/legacy/seasons/progress/ProgressCells.h"

namespace engine {
class Graphic;
class Image;
class Text;
}  // namespace engine
namespace minigames::frame {
class ProgressBar;
}
namespace ui::zorvik {
class UIButton;
}

namespace legacy {

class AssetPreviewLoader;
class SeasonLookView;
struct SeasonalEventTemplate;

// Shows one thing on the way through a season. Each kind has what it needs of all this.
class EventCellView final : public ListCellView {
 public:
  static constexpr bool NeedsRectangle = true;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  void SetData(const ProgressCell& cell, float linkLength, const SeasonalEventTemplate& season,
               std::function<void()> clicked);

 private:
  void ShowReward(const ProgressCell& cell, const SeasonalEventTemplate& season);

  Ref<RectTransform> _link;
  Ref<Graphic> _linkImage;
  Ref<Text> _number;
  Ref<SceneObject> _timeBlock;
  Ref<Text> _time;
  Ref<Image> _reward;
  Ref<Text> _amount;
  // For a model, when there is no reward.
  Ref<AssetPreviewLoader> _item;
  Ref<minigames::frame::ProgressBar> _progressBar;
  Ref<ui::zorvik::UIButton> _button;
  Ref<SeasonLookView> _look;
  std::function<void()> _clicked;
};

}  // namespace legacy
