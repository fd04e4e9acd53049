#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class ScrollRect;
class SoundSource;
class Text;
}  // namespace engine
namespace ui::quor {
class UiButton;
}

namespace minigames::rhythm {

class ClipInfo;
class ClipInfoConteiner;
class LevelCreator;

// The page on which an author moves the notes of a song: it leads from song to song, has a button for each command of
// the ladder, and lets the song be heard and played.
class NoteEditor final : public core::UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnStart() override;
  void OnUpdate() override;

  Ref<ClipInfoConteiner> Songs;
  Ref<LevelCreator> Creator;
  Ref<ScrollRect> Ladder;
  Ref<SoundSource> AudioSource;
  Ref<Text> SongName, Status, StepName;
  Ref<ui::quor::UiButton> Previous, Next, Listen, Play, Step;
  // The commands.
  Ref<ui::quor::UiButton> SaveValue, LoadInSaveInfo, AlignAllNotes, DeliteBeatLines, DeleteCopy;

 private:
  void Open(int number);
  void Save();
  // Plays the song from the beat that lies on the catch line, or stops it.
  void ToggleListening();
  void Rehearse();
  void NextStep();
  void ShowStep();

  Ref<ClipInfo> _song;
};

}  // namespace minigames::rhythm
