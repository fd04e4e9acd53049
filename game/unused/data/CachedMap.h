#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/unused/data/IAsyncMapContent.h"

namespace data {

// Values by key that are fetched beforehand, so that they can be had at once.
template <class Key, class Value>
class ICachedMap {
 public:
  virtual ~ICachedMap() = default;

  virtual bool HasValue(const Key& key) const = 0;
  // Throws `std::out_of_range` when it has none.
  virtual Value Get(const Key& key) const = 0;
  // Fails with its source, and has then changed nothing.
  virtual Task<> UpdateAsync(Key key) = 0;
};

// Keeps the latest value that its source gave for each key.
template <class Key, class Value>
class CachedMap final : public BaseDisposable, public ICachedMap<Key, Value> {
 public:
  explicit CachedMap(Ref<IAsyncMapContent<Key, Value>> sourceContent) : _source(std::move(sourceContent)) {
    if (!_source) throw NullReference("api content is null");
  }

  bool HasValue(const Key& key) const override { return _values.contains(key); }
  Value Get(const Key& key) const override { return _values.at(key); }

  Task<> UpdateAsync(Key key) override {
    Value value = co_await _source->GetAsync(key);
    _values.insert_or_assign(std::move(key), std::move(value));
  }

 private:
  Ref<IAsyncMapContent<Key, Value>> _source;
  std::unordered_map<Key, Value> _values;
};

// For values that never change and are fetched many at a time: its source is asked only for keys that it lacks.
template <class Key, class Value>
class CachedConstantMap final : public Object, public ICachedMap<std::vector<Key>, tsl::ordered_map<Key, Value>> {
 public:
  using Keys = std::vector<Key>;
  using Values = tsl::ordered_map<Key, Value>;
  using Source = IAsyncUpdatableMapContent<Keys, Values>;

  explicit CachedConstantMap(Ref<Source> source) : _source(std::move(source)) {
    if (!_source) ThrowNullReference(typeid(Source));
  }

  bool HasValue(const Keys& keys) const override {
    return std::ranges::all_of(keys, [this](const Key& key) { return _cache->contains(key); });
  }

  // In the order of the keys, of which none may stand twice.
  Values Get(const Keys& keys) const override {
    Values values;
    for (auto& key : keys) {
      if (!values.emplace(key, _cache->at(key)).second) throw ArgumentError("A key was asked for twice");
    }
    return values;
  }

  Task<> UpdateAsync(Keys keys) override {
    tsl::ordered_set<Key> missing;
    for (auto& key : keys) {
      if (!_cache->contains(key)) missing.insert(key);
    }
    if (!missing.empty()) co_await _source->UpdateAsync(_cache, Keys(missing.begin(), missing.end()));
  }

 private:
  Ref<Source> _source;
  std::shared_ptr<Values> _cache = std::make_shared<Values>();
};

}  // namespace data
