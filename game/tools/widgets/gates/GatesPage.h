#pragma once

#include "engine/streams/SerialDisposable.h"
#include "game/legacy/characters/behavior/CharacterBehaviorEntity.h"
#include "game/legacy/characters/units/CharactersEntity.h"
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

namespace library = legacy;

// The character library in a park with a road through it, where one gate is open while the other is closed. The last
// who came is watched: a line shows their way, and a text what they think.
class GatesPage final : public Component {
 public:
  Ref<NavMeshSurface> Surface;
  std::vector<Ref<legacy::GateView>> Gates;
  // After so many seconds they swap by themselves.
  float GateSeconds = 10;
  std::vector<Ref<legacy::SpotPointView>> SpotPoints;
  Ref<Transform> Fountain;

  Ref<legacy::CharacterView> CharacterTemplate;
  // Those who are there at first; newcomers take the places of these in turn.
  int Headcount = 8;
  std::vector<std::string> Models;
  legacy::MovementProvider Movement;
  legacy::ParametersProvider Parameters;
  legacy::BehaviorProvider Intervals;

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

  Ref<legacy::EnvironmentContext> MakeEnvironment();
  Ref<Command<legacy::EmojiParams>> AddEmojis();
  Task<> ShowEmoji(legacy::EmojiParams emoji);
  Task<> Spawn(bool isInitial);
  void Watch(const Ref<legacy::CharacterUnit>& unit);
  void KeepSwappingGates();
  void SwapGates();
  void CallToTheFountain();

  Ref<town::population::NavMeshesLogic> _ground;
  Ref<Command<legacy::EnvEvent>> _events = New<Command<legacy::EnvEvent>>();
  Ref<legacy::CharactersEntity> _characters;
  Ref<legacy::CharacterBehaviorEntity> _minds;
  Ref<EmojiBubbles> _emojis;
  Ref<SerialDisposable> _swapping, _watching;
  int64_t _spawned = 0;
};

}  // namespace tools::widgets
