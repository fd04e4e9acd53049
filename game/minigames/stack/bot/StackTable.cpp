/*
 * Sets up what the game needs, the level, assets, sounds and preferences, and then opens it on
 * demand. What it holds is tied to one lifetime.
 */
#include "game/minigames/stack/bot/StackTable.h"

#include "engine/assets/Assets.h"
#include "engine/files/GameFolder.h"
#include "engine/files/Preferences.h"
#include "game/content/sound/HoldSoundBank.h"

namespace minigames::stack {

StackTable::StackTable(int level, Step step) : StackHand(std::move(step)) {
  Level->Set(level);
  The<Assets>().AddFolder(MadeFolder() / "catalogs/main");
  AddTo(_life, content::HoldSoundBank("sounds/stack"));
  // Results are never cleared here, so a new end shows as growth of the list.
  AddTo(_life, Visit.Finish->Subscribe([this](bool isWon) { Results.push_back(isWon); }));
  for (auto page : {"Basics", "Boost", "Stinky", "Wind"}) {
    The<Preferences>().Set(fmt::format("{}_StackGameOnboards", page), 1);
  }
}

StackTable::~StackTable() = default;

void StackTable::Open() {
  auto provider = The<Assets>().Load<StackGameProvider>("config/minigames/stack/GameProvider");
  Stack = AddTo(_life, New<StackGameEntity>({Visit, provider}));
  Wait(0.5f);
}

void StackTable::Start() {
  // Opened once only; after a restart the same game is merely touched again.
  if (!Stack) Open();
  Tap();
  Wait(0);
}

}  // namespace minigames::stack
