#pragma once

#include "engine/tasks/Task.h"
#include "game/legacy/menus/MSElementType.h"
#include "game/ui/zorvik/rewards/RewardType.h"

namespace engine {
class Transform;
}
namespace town {
class RewardFxReceiver;
}

namespace legacy {

class MainMenuUI;
class ResourcesField;

// The main menu while rewards come to it. Only what gets something is there, and its counters say what the player had
// before; each arrival counts on.
class RewardLandings final : public Object {
 public:
  explicit RewardLandings(const std::vector<ui::zorvik::RewardType>& types);

  // In front of the screen from which they come.
  Task<> Come(Ref<Transform> screen);
  Vec3 PlaceOf(ui::zorvik::RewardType type) const;
  void Receive(ui::zorvik::RewardType type, int count);
  Task<> Leave();

 private:
  void ShowCounters() const;
  // Lets the game know what the player has by now, until the backend says more.
  void Settle() const;

  Ref<MainMenuUI> _menu;
  Ref<ResourcesField> _counters;
  std::map<ui::zorvik::RewardType, Ref<town::RewardFxReceiver>> _receivers;
  MSElementType _elements{};
};

}  // namespace legacy
