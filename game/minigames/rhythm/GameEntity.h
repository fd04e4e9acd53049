#pragma once

#include "game/minigames/frame/visit/VisitChannels.h"
#include "game/minigames/frame/widgets/PassingHint.h"
#include "game/minigames/rhythm/rules/SongSetter.h"

namespace engine {
class Voice;
}
namespace minigames::frame {
class GameShell;
}

namespace minigames::rhythm {

class PlayerLife;
struct NoteInfo;
struct RhythmRules;

// The rhythm game: a song plays, its notes fall in five lanes, and the player slides a dancer below them. Who is still
// there at its end has won it.
class GameEntity final : public BaseDisposable {
 public:
  struct Ctx {
    frame::VisitChannels Visit;
    SongSetter::Ctx Songs;
    Ref<RhythmRules> Rules;
  };

  explicit GameEntity(Ctx ctx);

 private:
  void AddShell();
  // The game sees to its pauses itself, as music can't stop with the time.
  void FollowPause();
  void FollowSong();
  void ExplainLongNote(const NoteInfo& note);
  void End(bool isWon);
  // The way home takes a moment, in which nothing is to be heard or lost any more.
  void Leave();
  void Restart();
  void OpenSongList();
  void CloseSongList();

  Ctx _ctx;
  const Ref<SongSetter> _songs;
  const Ref<PlayerLife> _life;
  // How many of the song's notes have come, from 0 to 1.
  const Ref<Property<float>> _progress = AddTo(this, New<Property<float>>());
  int _notesCreated = 0, _longNotesExplained = 0;
  const Ref<frame::PassingHint> _advice = AddTo(this, New<frame::PassingHint>());
  // The needle on the record, until the song begins.
  Ref<Voice> _announcement;
  Ref<frame::GameShell> _shell;
};

}  // namespace minigames::rhythm
