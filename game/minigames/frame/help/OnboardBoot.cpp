/*
 * Registers the help's components and builds the help, either at the start or when the game calls
 * for it.
 */
#include "game/minigames/frame/help/OnboardBoot.h"

#include "engine/scene/Register.h"
#include "game/minigames/frame/help/OnboardEntity.h"

namespace minigames::frame {

COMPONENT(MiniGamePause)
COMPONENT(OnboardButtonView)
COMPONENT(OnboardPanelView)
COMPONENT(OnboardBoot)

void OnboardBoot::Fields(engine::Fields& f) {
  f("InitOnStart", InitOnStart);
  f("OnboardButton", OnboardButton);
  f("OnboardPanel", OnboardPanel);
  f("UIRoot", UIRoot);
  f("VisibleObjects", VisibleObjects);
  f("Pause", Pause);
}

void OnboardBoot::OnStart() {
  if (InitOnStart) Init();
}

// The entity reads the fields once, while it is made, so they must be filled before.
void OnboardBoot::Init() { AddTo(this, New<OnboardEntity>(*this)); }

}  // namespace minigames::frame
