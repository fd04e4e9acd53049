#pragma once

#include "engine/canvas/Layout.h"
#include "engine/streams/Subject.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class LayoutElement;
}

namespace ui::zorvik {

// Tells when its rectangle has got another size.
class DynamicUIElement final : public UiComponent, public ISizeListener {
 public:
  void OnSizeChanged() override { _onDimensionsChange.OnNext(GetRect().Size()); }

  Observable<Vec2> OnDimensionsChange() const { return _onDimensionsChange; }

 private:
  Subject<Vec2> _onDimensionsChange{this};
};

// Makes something larger or smaller with the size that another rectangle has on this screen, whenever it is enabled.
class SizeScaler : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;

 protected:
  virtual void Scale(float factor) = 0;

 private:
  void Rescale();

  Ref<RectTransform> _sourceTransform;
  // The size of the source at which nothing changes. With none, nothing ever does.
  float _referenceValue = 0;
  bool _useSourceHeight = false;
  // How much of the difference counts, from 0 to 1.
  float _lerpValue = 1;
  // For a source that gets its size in the same frame.
  bool _delayedRescale = false;
};

// Of a layout's element, the size that it would like to have.
class LayoutElementScaler final : public SizeScaler {
 public:
  void Fields(engine::Fields& f) override;

 private:
  void Scale(float factor) override;

  Vec2 _preferredSize{1, 1};
  // The one beside it, if it has no other.
  Ref<LayoutElement> _targetLayoutElement;
};

class RectTransformScaler final : public SizeScaler {
 public:
  void Fields(engine::Fields& f) override;

 private:
  void Scale(float factor) override { GetRect().SetLocalScale(factor * _scaleFactor); }

  Vec3 _scaleFactor{1, 1, 1};
};

}  // namespace ui::zorvik
