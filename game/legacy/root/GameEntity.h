#pragma once

#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"

namespace host {
class INativeClient;
}

namespace legacy {

class ContentMap;
class UiContentMap;

// The root of the older town.
class GameEntity final : public core::BaseDisposable {
 public:
  struct Ctx {
    Ref<::legacy::ContentMap> ContentMap;
    Ref<::legacy::UiContentMap> UiContentMap;
  };

  explicit GameEntity(Ctx ctx);

  Task<> LoadGame();

 private:
  Ctx _ctx;
  Ref<host::INativeClient> _nativeClient;
};

}  // namespace legacy
