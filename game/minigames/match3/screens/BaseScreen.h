#pragma once

#include "engine/canvas/Button.h"
#include "engine/scene/Component.h"
#include "engine/tasks/Task.h"
#include "game/minigames/match3/screens/Movers.h"
#include "game/minigames/match3/screens/ScreenType.h"

namespace match3 {

// What a `UIFeature` shows. It is shown for as long as its object is active. Each kind tells its `Type` as a constant.
class BaseScreen : public Component {
 public:
  virtual Task<> Show() = 0;
  virtual Task<> Hide() = 0;
  // As which it is reported when it has been shown.
  virtual std::optional<ScreenType> GetAnalyticsType() const { return std::nullopt; }

 protected:
  // In place of all that the button did before.
  void Bind(const Ref<Button>& button, std::function<void()> handler);

  static void Prepare(std::vector<Movers>& groups);
  // These are cancelled when the screen is destroyed meanwhile. Groups play one after the other.
  Task<> Play(Movers* group);
  Task<> Play(std::vector<Movers>* groups);
};

}  // namespace match3
