/*
 * Pairs the scene's views, buttons and targets with names, so that a visitor handed to `Fields`
 * gets at them one after another. The component makes none of them and does nothing with them
 * here; others read the references from it once they are filled in. The header merely declares the
 * view classes, and their definitions come in with the includes below.
 */
#include "game/minigames/merge/config/SceneConfig.h"

#include "engine/canvas/Button.h"
#include "game/minigames/merge/display/CameraView.h"
#include "game/minigames/merge/display/GridDisplayView.h"
#include "game/minigames/merge/orders/cards/OrdersUiView.h"
#include "game/minigames/merge/orders/customers/CustomersView.h"
#include "game/minigames/merge/quests/QuestUiView.h"
#include "game/minigames/merge/sounds/MergeSoundView.h"
#include "game/minigames/merge/sounds/MusicView.h"
#include "game/minigames/merge/tutorial/TutorialBubbleView.h"
#include "game/minigames/merge/tutorial/TutorialFrameUiView.h"
#include "game/minigames/merge/tutorial/TutorialHandUiView.h"
#include "game/minigames/merge/ui/RestartUiView.h"
#include "game/minigames/merge/ui/RewardObtainUiView.h"
#include "game/minigames/merge/ui/counters/BoardIsFullUiView.h"
#include "game/minigames/merge/ui/counters/CurrencyUiView.h"
#include "game/minigames/merge/ui/counters/EnergyUiView.h"
#include "game/minigames/merge/ui/inventory/InventoryUiView.h"
#include "game/minigames/merge/ui/items/ItemDetailsUiView.h"
#include "game/minigames/merge/ui/items/ItemInfoUiView.h"

namespace minigames::merge {

COMPONENT(SceneConfig)

void SceneConfig::Fields(engine::Fields& f) {
  // A string stays as it is when its member is renamed, as nothing ties the two but this line.
  f("CameraView", CameraView);
  f("GridDisplayView", GridDisplayView);
  f("EnergyCollectTarget", EnergyCollectTarget);
  f("RewardObtainUiView", RewardObtainUiView);
  f("OrdersUiView", OrdersUiView);
  f("CustomersView", CustomersView);
  f("QuestUiView", QuestUiView);
  f("CloseButton", CloseButton);
  f("EnergyUiView", EnergyUiView);
  f("CurrencyUiView", CurrencyUiView);
  f("BoardIsFullUiView", BoardIsFullUiView);
  f("InventoryUiView", InventoryUiView);
  f("ItemInfoUiView", ItemInfoUiView);
  f("ItemDetailsUiView", ItemDetailsUiView);
  f("RestartUiView", RestartUiView);
  // A plain object of the scene in spite of its name: there is no view class behind it.
  f("ValidationErrorScreenView", ValidationErrorScreenView);
  f("TutorialFrameUiView", TutorialFrameUiView);
  f("TutorialHandUiView", TutorialHandUiView);
  // The three bubbles share a type, so a name put with the wrong one of them would still compile.
  f("TutorialEnergyBubbleView", TutorialEnergyBubbleView);
  f("TutorialDownBubbleView", TutorialDownBubbleView);
  f("TutorialUpBubbleView", TutorialUpBubbleView);
  f("TutorialSkipButton", TutorialSkipButton);
  f("MusicView", MusicView);
  f("MergeSoundView", MergeSoundView);
}

}  // namespace minigames::merge
