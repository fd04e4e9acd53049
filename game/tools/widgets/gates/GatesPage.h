#pragma once

#include "engine/streams/SerialDisposable.h"
#include "game/town/population/library/behavior/CharacterBehaviorEntity.h"
#include "game/town/population/library/units/CharactersEntity.h"
#include "game/town/population/navigation/NavMeshesLogic.h"
#include "game/ui/bubbles/Bubbles.h"
#include "game/ui/bubbles/UiBubbleView.h"

namespace engine {
class Text;
}
namespace town::population {
class CharacterPathDebugView;
}

namespace tools::widgets {

namespace library = town::population::library;

// The character library in a park with a road through it, where one gate is open while the other is closed. The last
// who came is watched: a line shows their way, and a text what they think.
class GatesPage final : public Component {
 public:
  Ref<NavMeshSurface> Surface;
  std::vector<Ref<library::GateView>> Gates;
  // After so many seconds they swap by themselves.
  float GateSeconds = 10;
  std::vector<Ref<library::SpotPointView>> SpotPoints;
  Ref<Transform> Fountain;

  Ref<library::CharacterView> CharacterTemplate;
  // Those who are there at first; newcomers take the places of these in turn.
  int Headcount = 8;
  std::vector<std::string> Models;
  library::MovementProvider Movement;
  library::ParametersProvider Parameters;
  library::BehaviorProvider Intervals;

  std::vector<Ref<ui::bubbles::UiBubbleView>> EmojiTemplates;
  Ref<Transform> Emojis;
  Ref<town::population::CharacterPathDebugView> Way;
  Ref<Text> Thoughts;
  Ref<ui::quor::UiButton> Swap, Invite, Call;
  Ref<Text> SwapLabel, InviteLabel, CallLabel;

  void Fields(engine::Fields& f) override;
  void OnStart() override;

 private:
  using EmojiBubbles = ui::bubbles::BaseBubbles<ui::bubbles::UiBubbleView>;

  Ref<library::EnvironmentContext> MakeEnvironment();
  Ref<Command<library::EmojiParams>> AddEmojis();
  Task<> ShowEmoji(library::EmojiParams emoji);
  Task<> Spawn(bool isInitial);
  void Watch(const Ref<library::CharacterUnit>& unit);
  void KeepSwappingGates();
  void SwapGates();
  void CallToTheFountain();

  Ref<town::population::NavMeshesLogic> _ground;
  Ref<Command<library::EnvEvent>> _events = New<Command<library::EnvEvent>>();
  Ref<library::CharactersEntity> _characters;
  Ref<library::CharacterBehaviorEntity> _minds;
  Ref<EmojiBubbles> _emojis;
  Ref<SerialDisposable> _swapping, _watching;
  int64_t _spawned = 0;
};

}  // namespace tools::widgets
