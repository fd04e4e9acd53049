#pragma once

#include "game/core/graph/State.h"

namespace ui::zorvik {
class ZorvikFullscreen;
}

namespace legacy {

class ServiceEventsUI;

// Shows the news of the partners over the town.
class MainToServiceEventsState final : public core::graph::State {
 public:
  void OnEnter() override;

 private:
  void Init() override;
  void Close();

  Ref<ServiceEventsUI> _events;
  Ref<ui::zorvik::ZorvikFullscreen> _screen;
};

// Leaves them for the menu of one partner.
class ServiceEventsToServiceState final : public core::graph::State {
 public:
  void OnEnter() override;

 private:
  void Init() override;

  Ref<ServiceEventsUI> _events;
  Ref<ui::zorvik::ZorvikFullscreen> _screen;
};

}  // namespace legacy
