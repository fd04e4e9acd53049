#pragma once

#include "engine/scene/Transform.h"
#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/network/static/InteractAreasConfig.h"
#include "game/town/daily/Glintraometer.h"
#include "game/town/input/Interactions.h"

namespace config {
class IReadOnlyFeatures;
}

namespace town::attractions {

// What the map gives to all areas.
struct InteractAreaServices {
  std::function<void(const std::string& url)> OpenWebView;
  Ref<Command<Ref<Transform>, std::string, std::string, bool>> SimpleShowBubble;
  Ref<Command<std::string, bool>> SimpleHideBubble;
  Ref<config::IReadOnlyFeatures> Features;
  Observable<ClickInteraction> SceneClick;
  Ref<ReadOnlyProperty<int>> UserLevel;
  Ref<ReadOnlyProperty<bool>> IsMainScreenIdle;
  Glintraometer Festival;
};

// One area: which of its two objects is seen, its bubble and its tap. It opens for a player who has the level when they
// next come to the main screen.
class InteractAreaLogic final : public BaseDisposable {
 public:
  struct Ctx : InteractAreaServices {
    network::AreaData Area;
    Ref<SceneObject> AreaRoot, AreaRootDisable;
  };

  explicit InteractAreaLogic(Ctx ctx);

 private:
  Ref<Transform> AddObject(std::string_view role, Vec3 position);
  void AddTapBox();
  Task<> OpenPage();

  void Refresh();
  // Whether the festival's service has answered, if it had to be asked.
  Task<bool> RefreshBubble(bool isActive, int refresh);

  Ctx _ctx;
  bool _isToggleOn;
  Ref<Transform> _tapBox, _bubbleAnchor;
  // Empty while there is none.
  std::string _lastBubbleName;
  // An answer that a later refresh has overtaken is dropped.
  int _refreshes = 0;
};

}  // namespace town::attractions
