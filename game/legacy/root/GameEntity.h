#pragma once

#include "engine/streams/Collection.h"
#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"

namespace host {
class INativeBridge;
}

namespace legacy {

class ContentMap;
class UiContentMap;

// The root of the older town.
class GameEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<::legacy::ContentMap> ContentMap;
    Ref<::legacy::UiContentMap> UiContentMap;
  };

  explicit GameEntity(Ctx ctx);

  Task<> LoadGame();

 private:
  void AddScene();

  Ctx _ctx;
  Ref<host::INativeBridge> _nativeBridge;
  Ref<Property<std::string>> _userId = AddTo(this, New<Property<std::string>>());
  Ref<Property<bool>> _isSceneLoaded = AddTo(this, New<Property<bool>>(false));
};

}  // namespace legacy
