#pragma once

#include "game/content/RemoteTemplatePool.h"
#include "game/content/TemplatePool.h"
#include "game/content/TransformContent.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/characters/units/CharacterView.h"

namespace legacy {

// Hands out views of the same kind, each with a model in it that is loaded by its key.
template <class View>
class RemoteViewBuilder final : public BaseDisposable, public legacy::IViewBuilder<View> {
 public:
  struct Ctx {
    Ref<View> ViewTemplate;
    Ref<content::RemoteTemplatePool> RemotePool;
  };

  explicit RemoteViewBuilder(Ctx ctx) : _ctx(std::move(ctx)) {
    auto container = AddTo(this, New<content::TransformContent>("ViewPool"))->Get();
    _pool = AddTo(this, New<content::TemplatePool<View>>(_ctx.ViewTemplate, container.Get(), true));
  }

  // Fails when the model can't be loaded, and ends without a view when nobody needs one any more.
  Task<Ref<View>> SpawnAsync(std::string assetKey) override {
    auto model = co_await _ctx.RemotePool->GetAsync(assetKey);
    if (this->IsDisposed()) _ctx.RemotePool->Release(std::exchange(model, nullptr));
    if (!model) co_return nullptr;
    auto view = _pool->Get();
    _models[view->InstanceId()] = model;
    view->AssignAssetView(model);
    view->Owner().SetName(model->Name());
    co_return view;
  }

  void Release(const Ref<View>& view) override {
    if (!view) return;
    _ctx.RemotePool->Release(_models.at(view->InstanceId()));
    _models.erase(view->InstanceId());
    _pool->Release(view);
  }

 private:
  Ctx _ctx;
  Ref<content::TemplatePool<View>> _pool;
  // By the ids of their views.
  std::unordered_map<int, Ref<SceneObject>> _models;
};

}  // namespace legacy
