/*
 * Runs one visit to the rhythm game by tying songs, lives, notes and screens together. SongSetter
 * changes the song, AudioData reports each new note and the start of the music, and PlayerLife
 * reports the loss of the last life; the handlers here turn these into progress, sounds, advice
 * and the states of the shell. A win or a loss both pass through End, while Restart, Leave and the
 * song list drop the running song first. PauseMediator is shared by all of them, and a loss leaves
 * it paused until Restart.
 */
#include "game/minigames/rhythm/GameEntity.h"

#include "engine/draw/Camera.h"
#include "engine/sound/Sounds.h"
#include "engine/streams/Timers.h"
#include "game/minigames/frame/shell/GameShell.h"
#include "game/minigames/frame/widgets/LevelProgressWidget.h"
#include "game/minigames/rhythm/notes/NoteLisener.h"
#include "game/minigames/rhythm/pause/PauseMediator.h"
#include "game/minigames/rhythm/rules/PlayerLife.h"
#include "game/minigames/rhythm/rules/RhythmRules.h"
#include "game/minigames/rhythm/rules/ScoreFolder.h"
#include "game/minigames/rhythm/screens/LifeView.h"
#include "game/minigames/rhythm/screens/SlideHint.h"
#include "game/minigames/rhythm/screens/SongView.h"
#include "game/minigames/rhythm/screens/ToMainMenuButton.h"
#include "game/minigames/rhythm/screens/ViewSongName.h"
#include "game/minigames/rhythm/song/AudioData.h"
#include "game/minigames/rhythm/song/ClipInfo.h"
#include "game/minigames/rhythm/song/SongClock.h"

namespace minigames::rhythm {

using frame::GameState;

namespace {

constexpr auto Progress = "SongProgress", Lives = "Lives", SongName = "SongName", Hint = "SlideHint",
               SongListButton = "SongListButton", SongList = "SongList", Advice = "Advice";

}  // namespace

GameEntity::GameEntity(Ctx ctx)
    : _ctx(std::move(ctx)),
      _songs(AddTo(this, New<SongSetter>(_ctx.Songs))),
      _life(AddTo(this,
                  New<PlayerLife>(_ctx.Rules, _ctx.Songs.NoteLisener->Collected(), _ctx.Songs.NoteLisener->Failed()))) {
  AddShell();
  FollowPause();
  FollowSong();
  // Heard when the ending is shown, not when End decides it, since the help can come between the
  // two.
  AddTo(this, _ctx.Visit.Actions->EndShown->Subscribe([](bool isWon) {
    The<Sounds>().Play(isWon ? "event:/MiniGames/Rhythm/Win" : "event:/MiniGames/Rhythm/Lose");
  }));
  AddTo(this, _ctx.Visit.Actions->Restart->Subscribe([this] { Restart(); }));
  // After the shell, which ends the pause then.
  AddTo(this, _ctx.Visit.Actions->QuitConfirm->Subscribe([this] { Leave(); }));
  // Comes last, when everything that follows Song is subscribed: its change resets the note count
  // and starts the announcement.
  _songs->PlayNextSong();
}

void GameEntity::AddShell() {
  using namespace frame::SharedWidgetId;
  // The widgets are added below under the same ids that these lists use. SongList is in none of
  // them, as only OpenSongList routes to it.
  _shell =
      AddTo(this, New<frame::GameShell>({.Visit = _ctx.Visit,
                                         .Camera = Camera::Main(),
                                         .HelpFolder = "minigames/rhythm/help",
                                         .HelpKey = "QTunarioOnboarding",
                                         .HelpIsToBeClosed = true,
                                         .Idle = {HelpButton, QuitButton, SongName, Hint, SongListButton},
                                         .Gameplay = {HelpButton, QuitButton, Progress, Lives, SongListButton, Advice},
                                         .GoneAtTheEnd = {HelpButton, Progress, Lives},
                                         .BeforeHelp = Hint,
                                         .IsPlayedInIdle = true}));
  auto& screens = *_shell->Screens();
  auto openList = AddTo(this, New<Command<>>()), closeList = AddTo(this, New<Command<>>());
  AddTo(this, openList->Subscribe([this] { OpenSongList(); }));
  AddTo(this, closeList->Subscribe([this] { CloseSongList(); }));
  screens.Add<frame::LevelProgressWidget>(Progress, "minigames/rhythm/Progress", _progress, _ctx.Visit.Level);
  screens.Add<LifeView>(Lives, "minigames/rhythm/Lives", _life->Life);
  screens.Add<ViewSongName>(SongName, "minigames/rhythm/SongName", _songs->Song, _songs->UntilStart);
  screens.Add<SlideHint>(Hint, "minigames/rhythm/SlideHint", _shell->Help()->ForceShowHelp->Value(),
                         _ctx.Songs.AudioData->SongStarted());
  screens.Add<frame::HintWidget>(Advice, "minigames/rhythm/Advice", _advice->Now);
  screens.Add<ToMainMenuButton>(SongListButton, "minigames/rhythm/SongListButton", openList, _songs->Song);
  screens.Add<SongView>(SongList, "minigames/rhythm/SongList", _ctx.Songs.Songs, closeList);
}

void GameEntity::FollowPause() {
  AddTo(this, _ctx.Visit.Actions->Pause->Subscribe([this](bool isPaused) {
    // There is no announcement until the first song has been set.
    if (_announcement) _announcement->SetPaused(isPaused);
    // Who has lost has nothing to go on with.
    if (isPaused) {
      The<PauseMediator>().NotifyPause();
    } else if (_life->Life->Value() > 0) {
      The<PauseMediator>().NotifyResume();
    }
  }));
}

void GameEntity::FollowSong() {
  auto& audio = *_ctx.Songs.AudioData;
  AddTo(this, _songs->Song->Changes().Subscribe([this] {
    // The count is also the index into the notes of the current song, so it has to start anew with
    // each one.
    _notesCreated = 0;
    _progress->Set(0);
    _announcement = The<Sounds>().Play("event:/MiniGames/Rhythm/Announce");
  }));
  AddTo(this, audio.NoteCreated().Subscribe([this] {
    auto& notes = _songs->Song->Value()->GetNotes();
    // Relies on notes being created in the order of GetNotes. The count is still that of the notes
    // before this one: in a song of four, the first note reads index 0 and then sets the progress
    // to 0.25.
    auto& note = notes.at(size_t(_notesCreated));
    if (note.Duration != 0) ExplainLongNote(note);
    _progress->Set(float(++_notesCreated) / float(notes.size()));
  }));
  AddTo(this, audio.SongStarted().Subscribe([this] { _shell->State()->Set(GameState::Gameplay); }));
  // Only a drop is heard. Starting from 0, the first value can't be one, and neither is the refill
  // at a restart; going from 3 to 2 is.
  AddTo(this, _life->Life->Subscribe([last = 0](int lives) mutable {
    if (lives < std::exchange(last, lives)) The<Sounds>().Play("event:/MiniGames/Rhythm/LoseLife");
  }));
  AddTo(this, _songs->Won().Subscribe([this] { End(true); }));
  AddTo(this, _life->LifeEnded().Subscribe([this] { End(false); }));
}

void GameEntity::ExplainLongNote(const NoteInfo& note) {
  constexpr int LevelsToLearn = 12, TimesToTell = 2;
  // Level 11 is the last one with advice.
  if (_ctx.Visit.Level->Value() >= LevelsToLearn) return;
  // One that comes close behind another needs no telling of its own.
  if (!_advice->IsThere() && ++_longNotesExplained > TimesToTell) return;
  // The song stands still in pauses.
  auto isOver = [clock = _ctx.Songs.AudioData->Clock(), end = note.BeatTime + note.Duration] {
    return clock->Beats() > end;
  };
  _advice->Say({"{@mg_rhythm_long}"}, EveryFrame().Where(isOver));
}

// Only a win adds to the score, by the share of notes collected. A loss pauses the mediator at
// once, so that music and notes stand still before the shell shows the result.
void GameEntity::End(bool isWon) {
  constexpr float TimeToCheer = 1, TimeToSee = 0.8f;
  _advice->Hush();
  if (isWon) {
    ScoreFolder::AddValue(_ctx.Songs.NoteLisener->GetCollectedNoteCountPersent(), *_ctx.Rules);
  } else {
    The<PauseMediator>().NotifyPause();
    // The last notes may be on their way, and the song isn't won without them.
    _ctx.Songs.NoteLisener->StopWaiting();
  }
  _shell->Finish(isWon, isWon ? TimeToCheer : TimeToSee);
}

// The pause is not lifted again here, so nothing starts to play between this and the end of the
// visit.
void GameEntity::Leave() {
  if (_announcement) _announcement->Stop();
  _songs->DropSong();
  The<PauseMediator>().NotifyPause();
}

// The order matters: the old notes and song go first, and the lives are full before anything moves
// again. After a loss the mediator is still paused by End, so without the resume the next song
// would stand still.
void GameEntity::Restart() {
  _ctx.Songs.NoteLisener->DestroyAllNote();
  _songs->DropSong();
  _life->Restart();
  The<PauseMediator>().NotifyResume();
  _songs->PlayNextSong();
}

void GameEntity::OpenSongList() {
  // Once the game is over, the ending has the screen, and the list stays shut.
  if (_shell->State()->Value() == GameState::GameOver) return;
  _ctx.Songs.NoteLisener->DestroyAllNote();
  _songs->DropSong();
  _shell->Screens()->Route({.WidgetsIds = {frame::SharedWidgetId::DarkTint, SongList},
                            .Layer = 1,
                            .SnapshotMode = frame::StateSnapshotMode::All});
}

void GameEntity::CloseSongList() {
  // Undo is to take back the route made by OpenSongList and no other, so nothing happens unless
  // the list is shown.
  if (!_shell->Screens()->Shows(SongList)) return;
  _shell->Screens()->Undo();
  // Back to Idle, as after a fresh start; SongStarted moves on to Gameplay. The lives are
  // refilled, since the dropped song may have cost some.
  _shell->State()->Set(GameState::Idle);
  _life->Restart();
  _songs->PlaySelectedSong();
}

}  // namespace minigames::rhythm
