#pragma once

#include "engine/assets/AssetLoader.h"
#include "engine/assets/IAssetReference.h"
#include "engine/data/PlainField.h"

namespace engine {

// The key of an asset, and the asset while it is held.
class AssetByKey final : public Object, public IAssetReference {
 public:
  explicit AssetByKey(std::string key) : _key(std::move(key)) {}

  const std::string& Key() const { return _key; }

  // Loads it only once until it is released.
  Ref<AssetHandle> Load(const Target& target);
  void Release() override;

 private:
  std::string _key;
  Ref<AssetHandle> _handle;
};

// A field for an asset that isn't loaded together with the record of settings that names it:
//
//     _refs->Add(_ctx.Config->TownConfig);
//     auto config = co_await _ctx.Config->TownConfig.Load();
//
// Copies refer to the same asset and release it together.
template <class T>
class AssetReference {
 public:
  AssetReference(std::string key = "") : _asset(New<AssetByKey>(std::move(key))) {}

  const std::string& Key() const { return _asset->Key(); }

  // Ends without one if it is released meanwhile.
  Task<Ref<T>> Load() const { return Await(_asset->Load(TypeOfField<Ref<T>>.GetTarget())); }

  operator Ref<IAssetReference>() const { return _asset; }

 private:
  static Task<Ref<T>> Await(Ref<AssetHandle> handle) {
    co_await handle->GetTask();
    co_return handle->Asset().template As<T>();
  }

  Ref<AssetByKey> _asset;
};

template <class T>
class AssetReferenceField final : public PlainField<AssetReference<T>> {
  AssetReference<T> From(const Json& data) const override {
    if (!data.is_string()) ThrowExpected("the key of an asset", data);
    return AssetReference<T>(data.get<std::string>());
  }
  Json To(const AssetReference<T>& reference) const override { return reference.Key(); }
};

template <class T>
inline constexpr AssetReferenceField<T> TypeOfField<AssetReference<T>>{};

}  // namespace engine
