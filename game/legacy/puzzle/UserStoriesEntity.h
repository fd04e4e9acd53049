#pragma once

#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"

namespace legacy {

// Knows the pictures of whoever signs in, whether their season runs or not.
class UserStoriesEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<ReadOnlyProperty<std::string>> UserId;
  };

  explicit UserStoriesEntity(const Ctx& ctx);

 private:
  Task<> UpdateAllData();
};

}  // namespace legacy
