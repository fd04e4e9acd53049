/*
 * Loads models by key and stands them in a row, once the served catalog is there. Start creates
 * the resources last, and OnUpdate takes their presence as the sign to begin. One switch loads all
 * the keys ahead, the other puts the first of them into the scene through GetAsset, which can also
 * hang up its name and ask for its picture.
 */
#include "game/tools/trials/AssetTester.h"

#include "engine/canvas/RectTransform.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "engine/tasks/Combine.h"
#include "engine/text/Text.h"
#include "game/content/AssetKeyInfo.h"
#include "game/legacy/content/AssetPreviewLoader.h"
#include "game/legacy/content/ResourcesEntity.h"
#include "game/tools/models/PartsOf.h"
#include "game/tools/trials/ServedContent.h"

namespace tools {

COMPONENT(AssetTester)

void AssetTester::Fields(engine::Fields& f) {
  f("KeysToLoad", _keysToLoad);
  f("LoadKeys", _loadKeys);
  f("InstantiateKeys", _instantiateKeys);
  f("AddNameGizmo", _addNameGizmo);
  f("NameTemplate", _nameTemplate);
  f("InstanceOffset", _instanceOffset);
  f("LoadPreview", _loadPreview);
  f("PreviewTemplate", _previewTemplate);
  f("PreviewLayout", _previewLayout);
}

Task<> AssetTester::Start() {
  Ref<AssetTester> self(this);
  if (!co_await LoadServedCatalog() || !self) co_return;
  Log::Info("CATALOG LOADED");
  _resources = AddTo(this, New<legacy::ResourcesEntity>({.Loader = AddTo(this, New<content::KeyedAssetLoader>())}));
}

void AssetTester::OnUpdate() {
  // The switches aren't read before that, so one set too early stays on and is acted upon later.
  if (!_resources) return;
  if (std::exchange(_loadKeys, false)) LoadAssets(PartsOf(_keysToLoad, ' '));
  if (std::exchange(_instantiateKeys, false)) InstantiateAssets(PartsOf(_keysToLoad, ' '));
}

Task<> AssetTester::LoadAssets(std::vector<std::string> keys) {
  std::vector<Task<>> all;
  // All loads are begun before the wait, so they run side by side.
  for (auto& key : keys) all.push_back(_resources->LoadAsync<SceneObject>(key));
  co_await WhenAll(std::move(all));
}

Task<> AssetTester::InstantiateAssets(std::vector<std::string> keys) {
  if (!keys.empty()) co_await GetAsset(keys.front());
}

Task<> AssetTester::GetAsset(std::string key) {
  content::AssetKeyInfo info(key);
  if (!info.IsKeyValid()) throw ArgumentError("Invalid asset key");
  Ref<AssetTester> self(this);
  auto model = co_await _resources->GetAsync<SceneObject>(key);
  if (!model) co_return;
  // The component may be gone after the wait; the model has no parent yet and would be left over.
  if (!self) co_return model->Destroy();
  // It goes when this does; where models wait to be taken, it would outlast the scene.
  model->GetTransform().SetParent(&GetTransform());
  model->SetName(info.Basename());
  // Moved on only for a model that has come, so a failed key leaves no gap: with an offset of 10
  // along x, models stand at 10, 20, 30.
  _lastPosition += _instanceOffset;
  model->GetTransform().SetPosition(_lastPosition);
  if (_addNameGizmo) Label(*model, info.Basename());
  if (!_loadPreview) co_return;
  auto preview = Instantiate(_previewTemplate, _previewLayout.Get());
  preview->GetRect().SetSize({200, 200});
  preview->RequestSprite(key);
}

void AssetTester::Label(const SceneObject& model, const std::string& name) const {
  auto label = Instantiate(_nameTemplate, &model.GetTransform());
  label->GetTransform().Find("Label")->Owner().GetComponent<Text>()->SetText(name);
}

}  // namespace tools
