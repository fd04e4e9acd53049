#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class Image;
}

namespace ui::quor {

// One of the dots below a carousel, or whatever stands for a page.
class IIndexerView {
 public:
  virtual ~IIndexerView() = default;
  // From 0, unlit, to 1, lit.
  virtual void SetBlend(float blend) = 0;
};

// A dot of two pictures that fade into each other.
class IndexerView final : public UiComponent, public IIndexerView {
 public:
  void Fields(engine::Fields& f) override;
  void SetBlend(float blend) override;

 private:
  Ref<Image> _active, _inactive;
};

}  // namespace ui::quor
