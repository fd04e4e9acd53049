#pragma once

#include "engine/base/Disposable.h"
#include "engine/scene/Component.h"
#include "game/minigames/frame/visit/VisitChannels.h"

namespace minigames::frame {

class Visit;
struct ArcadeGameConfig;

// Stands in the first scene of an arcade game and makes its root, for the visit that has opened it. Each game derives
// its own, with what the root needs as further fields:
//
//     Ref<IDisposable> MakeGame(const VisitChannels& visit) override {
//       return New<StackGameEntity>({.Visit = visit, .GameProvider = GameProvider});
//     }
//
// A scene that was opened by itself is a visit, too, for which nobody pays. `TOWN_LEVEL=7` begins it at that level. The
// developers' starter says where to begin, and gets its player back.
class EntryPoint : public Component {
 public:
  ~EntryPoint() override;

  void Fields(engine::Fields& f) override;
  void OnStart() final;

  // For that alone. Without a scene to go home to, the game begins anew.
  Ref<ArcadeGameConfig> Config;
  std::string HomeScene;

 protected:
  virtual Ref<IDisposable> MakeGame(const VisitChannels& visit) = 0;

 private:
  Ref<Visit> PlayByItself();
};

}  // namespace minigames::frame
