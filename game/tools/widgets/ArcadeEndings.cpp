/*
 * Lets the win and fail screens of a mini-game level be seen without playing one. Each button
 * counts a level as played; a win first writes its rewards into the shared mediator and session
 * score, since the win screen is given what the mediator then works out. Both screens lead to the
 * same closing step, which hides them and, when playing on, takes a point of energy.
 */
#include "game/tools/widgets/ArcadeEndings.h"

#include "engine/scene/Register.h"
#include "game/content/sound/HoldSoundBank.h"
#include "game/minigames/frame/levels/MiniGameInitializer.h"
#include "game/minigames/frame/levels/Scores.h"
#include "game/minigames/frame/mediator/MiniGameTovnikMediator.h"
#include "game/minigames/frame/reports/Analytics.h"

namespace tools::widgets {

using namespace minigames::frame;

COMPONENT(ArcadeEndings)

void ArcadeEndings::Fields(engine::Fields& f) {
  f("Win", Win);
  f("Fail", Fail);
  f("WinScreen", WinScreen);
  f("FailScreen", FailScreen);
  f("BoosterSprites", BoosterSprites);
}

void ArcadeEndings::OnStart() {
  AddTo(this, content::HoldSoundBank("sounds/screens"));
  The<MiniGameInitializer>().InitializeGame({.ResourcesCount = 1250});
  The<MiniGameTovnikMediator>().ActionPoints->Set(2);
  AddTo(this, Win->Clicked().Subscribe([this] { PlayLevel(true); }));
  AddTo(this, Fail->Clicked().Subscribe([this] { PlayLevel(false); }));
  for (EndScreen* screen : std::initializer_list<EndScreen*>{WinScreen.Get(), FailScreen.Get()}) {
    AddTo(this, screen->ContinueClicked().Subscribe([this] { Close(true); }));
    AddTo(this, screen->ExitClicked().Subscribe([this] { Close(false); }));
  }
}

void ArcadeEndings::PlayLevel(bool isWin) {
  auto& mediator = The<MiniGameTovnikMediator>();
  The<Analytics>().StartLevel("stack", ++_level);
  if (!isWin) return FailScreen->Show();
  // The reward grows with the level, which counts failed levels too. Level 3 gives 30 and one
  // Brush, as 3 % 3 is 0; level 4 gives 40 and clears the booster again.
  mediator.CommonResForLvl->Set(10 * _level);
  MiniGameScoreData::SessionResources.Add(10 * _level);
  mediator.Boosters = _level % 3 == 0 ? api::BoosterCounts{{data::Match3BoosterType::Brush, 1}} : api::BoosterCounts();
  WinScreen->Show(mediator.GetEndGameReward(*BoosterSprites));
}

void ArcadeEndings::Close(bool playsOn) {
  // Hides both, so that the handlers needn't know which of them was open.
  for (auto& elements : {WinScreen->Elements, FailScreen->Elements}) elements->SetActive(false);
  if (!playsOn) return;
  auto& energy = *The<MiniGameTovnikMediator>().ActionPoints;
  energy.Set(energy.Value() - 1);
}

}  // namespace tools::widgets
