/*
 * Wires a canvas with a line for keys to the loading of models and of preview pictures. The line
 * is split at blanks and each key is loaded on its own; a model that arrives gets a pooled
 * container, which later answers a tap with the key whose picture is shown. Loading outlasts the
 * call that began it, so disposal is checked before the canvas or the pool is used again.
 */
#include "game/tools/models/AssetDebugEntity.h"

#include "engine/draw/Sprite.h"
#include "engine/math/Bounds.h"
#include "engine/tasks/Combine.h"
#include "game/content/AssetKeyInfo.h"
#include "game/core/debug/DebugPanelWrapper.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/tools/models/PartsOf.h"

namespace tools {

void AssetDebugConfig::Fields(engine::Fields& f) {
  f("CanvasTemplate", CanvasTemplate);
  f("ContainerTemplate", ContainerTemplate);
  f("Offset", Offset);
}

AssetDebugEntity::AssetDebugEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  _canvas = AddTo(this, content::AsTemplateContent(_ctx.Config.CanvasTemplate))->Get();
  _canvas->Owner().SetActive(false);
  _containers =
      AddTo(this, New<content::TemplatePool<AssetDebugContainerView>>(_ctx.Config.ContainerTemplate, nullptr, true));

  AddTo(this, _canvas->Open().Subscribe([this] { _canvas->SetInputState(); }));
  AddTo(this, _canvas->Close().Subscribe([this] { _canvas->SetIdleState(); }));
  AddTo(this, _canvas->Create().Subscribe([this] {
    InstantiateAssets(PartsOf(_canvas->Text(), ' '));
    if (_ctx.HasOnePanel) _canvas->SetIdleState();
  }));
  AddTo(this, _ctx.Taps.Subscribe([this](const Ref<Object>& tapped) {
    auto container = tapped.As<AssetDebugContainerView>();
    // With one panel a tap counts only while the button alone is shown, so it can't replace a line
    // being written or a picture on view.
    if (container && (!_ctx.HasOnePanel || _canvas->IsIdle())) LoadPreview(container->AssetKey);
  }));

  auto debugPanel = AddTo(this, New<DebugPanelWrapper>());
  auto open = [this, &panel = *debugPanel] {
    panel.HideDebugPanel();
    Open();
  };
  debugPanel->AddOption("Content", open, "Default");
}

void AssetDebugEntity::Open() {
  _canvas->Owner().SetActive(true);
  _canvas->SetIdleState();
}

Task<> AssetDebugEntity::InstantiateAssets(std::vector<std::string> keys) {
  std::vector<Task<Ref<AssetDebugContainerView>>> all;
  for (auto& key : keys) {
    if (!key.empty()) all.push_back(InstantiateAsset(key));
  }
  Bounds placed;
  for (auto& container : co_await WhenAll(std::move(all))) {
    if (container) placed.Add(container->GetTransform().Position());
  }
  if (!IsDisposed() && !placed.IsEmpty()) TryInvoke(_ctx.LookAt, placed.Center());
}

// Nothing for a key that leads nowhere: the others are to come all the same.
Task<Ref<AssetDebugContainerView>> AssetDebugEntity::InstantiateAsset(std::string key) {
  Ref<SceneObject> model;
  try {
    model = co_await _ctx.GetModel(key);
  } catch (const Failure& failure) {
    Log::Warning("There is no model {}: {}", key, failure.what());
  }
  if (!model) co_return nullptr;
  // The model may come after the entity was disposed; no container will take it then, so it is
  // destroyed here instead of staying in the scene.
  if (IsDisposed()) {
    model->Destroy();
    co_return nullptr;
  }
  auto container = _containers->Get();
  container->Hold(key, *model);
  // A place is asked for only once the model is there, so a failed key uses none, and places go by
  // arrival, not by the order of the keys.
  container->GetTransform().SetPosition(_ctx.NextPlace());
  co_return container;
}

Task<> AssetDebugEntity::LoadPreview(std::string key) {
  // Only the latest request may show its picture: if A is 1 and B is 2, A arriving last finds 2
  // here and is dropped.
  int request = ++_latestPreview;
  if (_ctx.HasOnePanel) {
    _canvas->SetSprite(nullptr);
    _canvas->SetPreviewState();
  }
  auto picture = co_await _ctx.GetPicture(std::string(content::PreviewFolder) + key);
  if (IsDisposed() || request != _latestPreview) co_return;
  _canvas->SetSprite(picture);
  if (!_ctx.HasOnePanel) _canvas->SetPreviewState();
}

}  // namespace tools
