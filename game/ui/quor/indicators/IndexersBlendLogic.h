#pragma once

#include "engine/streams/Collection.h"
#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/ui/quor/indicators/IndexerView.h"
#include "game/ui/quor/scroll/ScrollBlend.h"

namespace ui::quor {

// Lets the light go from dot to dot along with a carousel.
class IndexersBlendLogic final : public BaseDisposable {
 public:
  struct Ctx {
    // One for each card, or none.
    Ref<ReadOnlyCollection<Ref<IIndexerView>>> ActiveViews;
    Ref<ReadOnlyProperty<ScrollBlend>> Blend;
  };

  explicit IndexersBlendLogic(Ctx ctx);

 private:
  void Show();

  Ctx _ctx;
};

}  // namespace ui::quor
