/*
 * Shows the win or the fail screen at the end of a level and passes the player's choice on. Both
 * screens come from one loaded view, and their buttons call the same two callbacks, so the owner
 * needn't know which screen is up.
 */
#include "game/minigames/frame/visit/LevelEnding.h"

#include "engine/assets/Assets.h"
#include "engine/scene/Register.h"
#include "game/content/TemplateContent.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/frame/mediator/MiniGameTovnikMediator.h"

namespace minigames::frame {

COMPONENT(LevelEndingView)

void LevelEndingView::Fields(engine::Fields& f) {
  f("WinScreen", WinScreen);
  f("FailScreen", FailScreen);
  f("BoosterSprites", BoosterSprites);
}

LevelEnding::LevelEnding(Ctx ctx) : _ctx(std::move(ctx)) {
  auto view = The<Assets>().Load<LevelEndingView>("minigames/ending/Endings");
  _view = AddTo(this, content::AsTemplateContent(view))->Get();
  for (auto& screen : Screens()) {
    AddTo(this, screen->ContinueClicked().Subscribe([this] { TryInvoke(_ctx.PlayOn); }));
    AddTo(this, screen->ExitClicked().Subscribe([this] { TryInvoke(_ctx.Leave); }));
  }
}

void LevelEnding::Show(bool isWon, bool isSaved) {
  // The other screen is left as it is, so Hide has to come between two levels.
  if (!isWon) return _view->FailScreen->Show();
  _view->WinScreen->Show(The<MiniGameTovnikMediator>().GetEndGameReward(*_view->BoosterSprites), false, isSaved);
}

void LevelEnding::ShowRefusal(bool isRefused) {
  // Both are told, as nothing here keeps which one is showing.
  for (auto& screen : Screens()) screen->ShowRefusal(isRefused);
}

void LevelEnding::Hide() {
  for (auto& screen : Screens()) screen->Elements->SetActive(false);
}

}  // namespace minigames::frame
