#pragma once

#include "engine/tasks/Task.h"

namespace data {

// Something that takes a while to give the value of a key.
template <class Key, class Value>
class IAsyncMapContent {
 public:
  virtual ~IAsyncMapContent() = default;
  virtual Task<Value> GetAsync(Key key) = 0;
};

// Something that puts the values of a key into what it is handed.
template <class Key, class Target>
class IAsyncUpdatableMapContent {
 public:
  virtual ~IAsyncUpdatableMapContent() = default;
  virtual Task<> UpdateAsync(std::shared_ptr<Target> target, Key key) = 0;
};

}  // namespace data
