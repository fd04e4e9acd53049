/*
 * Binds the global overlays to their serialized fields and, on waking, has just the instance that
 * serves as the singleton hold a sound bank.
 */
#include "game/legacy/global/GlobalUI.h"

#include "engine/scene/Register.h"
#include "game/content/sound/HoldSoundBank.h"
#include "game/legacy/global/BlockUI.h"
#include "game/legacy/global/WelcomeScreen.h"
#include "game/legacy/global/errors/ErrorUI.h"
#include "game/legacy/global/loading/LoadingUI.h"

namespace legacy {

COMPONENT(EmptyBlockScreen)
COMPONENT(BlockUI)
COMPONENT(GlobalUI)

void BlockUI::Enable() {
  // Whatever has come to the front since the last time would otherwise lie above the blocker and
  // still get touches.
  _blockScreen->SendToFront();
  _blockScreen->Enable();
}

void GlobalUI::Fields(engine::Fields& f) {
  SingletonPersistent::Fields(f);
  f("LoadingUI", _loadingUI);
  f("ErrorUI", _errorUI);
  f("BlockUI", _blockUI);
  f("WelcomeScreen", _welcomeScreen);
}

void GlobalUI::OnAwake() {
  SingletonPersistent::OnAwake();
  // Buttons are heard from the welcome on.
  if (Instance().Get() == this) AddTo(this, content::HoldSoundBank("sounds/region-map"));
}

}  // namespace legacy
