/*
 * Gives tests a crowd to carry bubbles and a record of the bubbles that are up. The people go to a
 * real `BubbleTargetProviderEntity`, which reads the current list through a callback and hears of
 * newcomers through `Spawned`. A bubble enters `Shown` by its id and leaves it when the same id is
 * hidden. The callbacks hold `this`, so the object must stay where it was built.
 */
#pragma once

#include "engine/assets/Assets.h"
#include "engine/scene/Instantiate.h"
#include "engine/test/TestGame.h"
#include "game/legacy/bubbles/BubbleTargetProviderEntity.h"
#include "game/legacy/bubbles/CharacterBubbleTarget.h"
#include "game/ui/bubbles/BubbleParams.h"

namespace legacy {

// People who stand on the map, over whom bubbles are asked for.
struct TestBubbles {
  TestBubbles(TestGame& game, int people) : Game(game) {
    while (people-- > 0) People.push_back(MakePerson());
    Targets = AddTo(Game, New<BubbleTargetProviderEntity>({
                              .IsProductsRefreshed = [] { return true; },
                              .GetBubbleTargets = [this] { return People; },
                              .OnTargetSpawned = Spawned,
                          }));
    // A second request with the same id replaces the first, so each id counts once.
    AddTo(Game, ShowBubble->Subscribe([this](auto& request) { Shown[request.Id] = request; }));
    AddTo(Game, HideBubble->Subscribe([this](auto& request) { Shown.erase(request.Id); }));
  }

  static Ref<IBubbleTarget> MakePerson() {
    return Instantiate(The<Assets>().Load<CharacterBubbleTarget>("legacy/bubbles/Target"));
  }
  // Somebody new comes.
  Ref<IBubbleTarget> Spawn() {
    // The newcomer is in the list before the event goes out, so a listener that asks for all
    // targets finds them there.
    auto person = People.emplace_back(MakePerson());
    Spawned->Execute(person);
    return person;
  }

  TestGame& Game;
  std::vector<Ref<IBubbleTarget>> People;
  Ref<BubbleTargetProviderEntity> Targets;
  // Set before the constructor's body runs, so the provider made there gets a command that exists,
  // although `Targets` is declared earlier.
  Ref<Command<Ref<IBubbleTarget>>> Spawned = New<Command<Ref<IBubbleTarget>>>();
  Ref<Command<Ref<IBubbleTarget>>> Tapped = New<Command<Ref<IBubbleTarget>>>();
  Ref<Command<ui::bubbles::ShowBubbleParams>> ShowBubble = New<Command<ui::bubbles::ShowBubbleParams>>();
  Ref<Command<ui::bubbles::HideBubbleParams>> HideBubble = New<Command<ui::bubbles::HideBubbleParams>>();
  // By their ids.
  tsl::ordered_map<std::string, ui::bubbles::ShowBubbleParams> Shown;
};

}  // namespace legacy
