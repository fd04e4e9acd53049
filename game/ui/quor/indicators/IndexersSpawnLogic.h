#pragma once

#include "engine/streams/Collection.h"
#include "engine/streams/Property.h"
#include "game/content/TemplatePool.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/ui/quor/indicators/IndexerView.h"

namespace ui::quor {

// Sees to it that there is a dot for each card, or none for a single card.
template <class T>
class IndexersSpawnLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<content::TemplatePool<T>> ViewPool;
    Ref<ReadOnlyProperty<int>> CellCount;
    // Gets the dots.
    Ref<Collection<Ref<IIndexerView>>> ActiveViews;
  };

  explicit IndexersSpawnLogic(Ctx ctx) : _ctx(std::move(ctx)) {
    AddTo(this, _ctx.CellCount->Subscribe([this](int count) { Spawn(count); }));
  }

 private:
  void Spawn(int count) {
    _ctx.ActiveViews->Clear();
    _ctx.ViewPool->ReleaseAll();
    if (count < 2) return;
    for (int i = 0; i < count; ++i) {
      Ref<T> view = _ctx.ViewPool->Get();
      auto& place = view->GetTransform();
      place.SetLocalScale({1, 1, 1});
      place.SetLocalPosition({0, 0, 0});
      place.MoveToLastSibling();
      view->SetBlend(i == 0 ? 1 : 0);
      _ctx.ActiveViews->Add(view);
    }
  }

  Ctx _ctx;
};

}  // namespace ui::quor
