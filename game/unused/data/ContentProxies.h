/*
 * Each proxy offers the interface of its source and looks into the player's map first. The cached
 * one answers at once and leaves out stale keys; its update fetches through the source, then drops
 * the stale marks and the player's value. It also announces changes of either side. The
 * asynchronous one only chooses whom to ask.
 */
#pragma once

#include "engine/base/Log.h"
#include "engine/streams/Collection.h"
#include "engine/streams/Command.h"
#include "engine/streams/Dictionary.h"
#include "game/unused/data/CachedMap.h"

// Both put values that the player has set in front of those from a server. Either side may be missing.
namespace data {

inline void WarnOfMissingSource() { Log::Warning("Source content is null, only user content will works"); }

template <class Key, class Value>
class CachedContentProxy final : public BaseDisposable, public ICachedMap<Key, Value> {
 public:
  struct Ctx {
    Ref<ICachedMap<Key, Value>> Source;
    // Not just read: an update removes the player's value from it.
    Ref<Dictionary<Key, Value>> UserMap;
    // Those whose cached value is stale and must not be served.
    Ref<Collection<Key>> DirtyKeys;
    Ref<Command<Key>> OnValueChange;
  };

  explicit CachedContentProxy(Ctx ctx) : _ctx(std::move(ctx)) {
    if (!_ctx.Source && !_ctx.UserMap) throw NullReference("At least one source should be set");
    if (!_ctx.Source) WarnOfMissingSource();
    if (!_ctx.UserMap) return;
    // The handlers capture `this`, so the subscriptions are tied to the proxy's life.
    AddTo(this, _ctx.UserMap->Added().Subscribe([this](const Key& key, const Value&) { Announce(key); }));
    AddTo(this,
          _ctx.UserMap->Replaced().Subscribe([this](const Key& key, const Value&, const Value&) { Announce(key); }));
    AddTo(this, _ctx.UserMap->Removed().Subscribe([this](const Key& key, const Value&) { Announce(key); }));
  }

  // Searches the whole collection, in which a key may stand more than once; an update removes
  // every copy.
  bool IsDirty(const Key& key) const { return _ctx.DirtyKeys && std::ranges::count(*_ctx.DirtyKeys, key) > 0; }
  bool HasUserValue(const Key& key) const { return _ctx.UserMap && _ctx.UserMap->Contains(key); }
  bool HasCachedValue(const Key& key) const { return _ctx.Source && _ctx.Source->HasValue(key); }

  // A player's value counts even for a stale key, as the mark concerns the cached value alone.
  bool HasValue(const Key& key) const override { return HasUserValue(key) || (!IsDirty(key) && HasCachedValue(key)); }

  Value Get(const Key& key) const override {
    if (!HasValue(key)) throw std::out_of_range("There is no current value for this key");
    // Without a player's value, the check above has made sure that there is a source.
    return HasUserValue(key) ? _ctx.UserMap->At(key) : _ctx.Source->Get(key);
  }

  // The server's value takes the place of the player's.
  Task<> UpdateAsync(Key key) override {
    if (!_ctx.Source) co_return Log::Warning("Cached content is null, update is disabled");
    // Comes before any change here: if the source fails, the marks and the player's value stay as
    // they were.
    co_await _ctx.Source->UpdateAsync(key);
    // The proxy may have been disposed during the wait.
    if (IsDisposed()) co_return;
    while (IsDirty(key)) _ctx.DirtyKeys->Remove(key);
    // A removal is already announced by the subscription to `Removed`. Only when nothing was
    // removed does the call below do it, so one update makes one announcement. The marks are gone
    // by then, so listeners can read the new value.
    bool isAnnounced = _ctx.UserMap && _ctx.UserMap->Remove(key);
    if (!isAnnounced) Announce(key);
  }

 private:
  void Announce(const Key& key) const {
    if (_ctx.OnValueChange) _ctx.OnValueChange->Execute(key);
  }

  Ctx _ctx;
};

// Keeps nothing that it fetches: without a player's value, each call asks the source again.
template <class Key, class Value>
class AsyncContentProxy final : public BaseDisposable, public IAsyncMapContent<Key, Value> {
 public:
  struct Ctx {
    Ref<IAsyncMapContent<Key, Value>> Source;
    Ref<ReadOnlyDictionary<Key, Value>> UserMap;
  };

  explicit AsyncContentProxy(Ctx ctx) : _ctx(std::move(ctx)) {
    if (!_ctx.Source && !_ctx.UserMap) throw ArgumentNull("At least one source should be set");
    if (!_ctx.Source) WarnOfMissingSource();
  }

  bool HasUserValue(const Key& key) const { return _ctx.UserMap && _ctx.UserMap->Contains(key); }

  // Fails with `std::out_of_range` when neither side can know.
  Task<Value> GetAsync(Key key) override {
    // With no source the constructor has ensured a map, and `At` then fails for a key that it
    // lacks.
    if (HasUserValue(key) || !_ctx.Source) co_return _ctx.UserMap->At(key);
    co_return co_await _ctx.Source->GetAsync(key);
  }

 private:
  Ctx _ctx;
};

}  // namespace data
