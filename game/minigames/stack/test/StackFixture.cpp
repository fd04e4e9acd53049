/*
 * Sets up the stack game for a test and begins to play it. The constructor prepares the level, the
 * assets, the sounds and the list of results; Open then makes the game, and Start taps to begin,
 * opening it first if the test has not.
 */
#include "game/minigames/stack/test/StackFixture.h"

#include "engine/assets/Assets.h"
#include "engine/files/GameFolder.h"
#include "engine/files/Preferences.h"
#include "game/content/sound/HoldSoundBank.h"

namespace minigames::stack {

StackFixture::StackFixture(int level) : StackHand([this](float seconds) { Game.Frame(seconds); }) {
  Level->Set(level);
  The<Assets>().AddFolder(MadeFolder() / "catalogs/main");
  AddTo(Game, content::HoldSoundBank("sounds/stack"));
  AddTo(Game, Visit.Finish->Subscribe([this](bool isWon) { Results.push_back(isWon); }));
  // These are the pages that OnboardsOf can name, so a new one there belongs here too.
  for (auto page : {"Basics", "Boost", "Stinky", "Wind"}) {
    The<Preferences>().Set(fmt::format("{}_StackGameOnboards", page), 1);
  }
}

void StackFixture::Open() {
  auto provider = The<Assets>().Load<StackGameProvider>("config/minigames/stack/GameProvider");
  Stack = AddTo(Game, New<StackGameEntity>({Visit, provider}));
  Game.Run(0.5f);
}

void StackFixture::Start() {
  if (!Stack) Open();
  Tap();
  Game.Frame();
}

}  // namespace minigames::stack
