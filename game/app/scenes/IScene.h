#pragma once

#include "engine/base/Disposable.h"
#include "engine/tasks/Task.h"
#include "game/core/result/OperationResult.h"

namespace app {

// Names the scene that is wanted, and carries what that one needs to know.
class ISceneContext {
 public:
  virtual ~ISceneContext() = default;
  virtual std::string_view SceneName() const = 0;
};

// The logic of one scene: the town, a minigame. It loads its own scene and content and makes its own entities, and
// disposing it takes all that down.
class IScene : public virtual IDisposable {
 public:
  virtual Task<OperationResult> LoadAsync() = 0;
  // The player is told of an error and won't get there, so that nothing is to be paid for it any more.
  virtual void GiveUpLoading() {}
  // Where the player goes when it couldn't be loaded. Without an answer, it is tried again.
  virtual Ref<ISceneContext> WayOut() const { return nullptr; }
  // Whether the player can go on here while the network is gone, once it is loaded. Otherwise they are told at once.
  virtual bool OutlivesNetwork() const { return false; }
};

class ISceneFactory {
 public:
  virtual ~ISceneFactory() = default;
  // A new one, not loaded yet.
  virtual Ref<IScene> Get(const ISceneContext& context) = 0;
};

// What covers a change of scenes.
class ILoaderScreen {
 public:
  virtual ~ILoaderScreen() = default;
  virtual Task<> ShowLoader() = 0;
  virtual void HideLoader() = 0;
};

}  // namespace app
