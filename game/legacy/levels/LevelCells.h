#pragma once

#include "engine/canvas/ListScroller.h"
#include "engine/math/Color.h"
#include "engine/math/Curve.h"

namespace api {
struct ProgressData;
}
namespace core {
class RoundedFiller;
}
namespace engine {
class Graphic;
class Text;
}  // namespace engine
namespace ui::zorvik {
class UIButton;
}

namespace legacy {

// A cell of the level track. It looks different at the sides than in the middle.
class ILevelCellView {
 public:
  virtual ~ILevelCellView() = default;
  // From -1 at the left edge of the track to 1 at the right one; 0 is its middle.
  virtual void SetPosition(float position) = 0;
};

// What a player can tap on the track. By itself it is the one behind the last level.
class MaxLevelProgressCellView : public ListCellView, public ILevelCellView {
 public:
  std::function<void()> Clicked;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  void SetPosition(float position) override;

 protected:
  // From 0 in the middle to 1, from where on a cell is as small as it gets.
  virtual void ApplyDistance(float /*distance*/) {}

 private:
  Ref<ui::zorvik::UIButton> _button;
  Ref<RectTransform> _scalable;
  float _minSizeScale = 32.0f / 60;
  // At which position that is.
  float _resizePosition = 0.6f;
};

// A level with the way towards it. One with rewards to claim wears a star, which covers the number at the sides.
class LevelProgressCellView final : public MaxLevelProgressCellView {
 public:
  void Fields(engine::Fields& f) override;

  void SetData(const api::ProgressData& level);

 private:
  void ApplyDistance(float distance) override;

  Ref<core::RoundedFiller> _progressFiller;
  Ref<Text> _level;
  Color _levelColor, _lockedColor;
  // For a reward that everybody gets, and for one that only subscribers do.
  Ref<Graphic> _star, _glintraIcon;
  Vec2 _starPosition{0, 28}, _glintraIconPosition{0, -28};
  float _glintraIconScale = 0.75f;

  bool _isLocked = false;
};

// The way from one level to the next.
class DotSpacerCellView final : public ListCellView, public ILevelCellView {
 public:
  void Fields(engine::Fields& f) override;

  void SetPosition(float position) override;
  // A way that is still closed has no colour. For others, the look beside it has one.
  void SetLocked(bool isLocked);

 private:
  Ref<RectTransform> _cellContent;
  // The levels at its sides aren't of one size, so it stands nearer to the smaller one.
  Curve _posCurve;
  float _posOffset = 8;
  std::vector<Ref<Graphic>> _dots;
  Color _lockedColor;
};

}  // namespace legacy
