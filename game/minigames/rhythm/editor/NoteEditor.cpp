/*
 * Runs the page around the ladder: it picks a song, hands it to the LevelCreator with its length
 * in beats, and ties the buttons to commands. Listening couples sound and ladder both ways, as the
 * ladder's place decides where the song starts, and the song then moves the ladder. Rehearse
 * leaves for the game, and OnStart cleans up after it when the page is loaded again.
 */
#include "game/minigames/rhythm/editor/NoteEditor.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/ScrollRect.h"
#include "engine/files/GameFolder.h"
#include "engine/files/Preferences.h"
#include "engine/scene/Register.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "engine/sound/SoundClip.h"
#include "engine/sound/SoundSource.h"
#include "engine/text/Text.h"
#include "game/core/localization/Localize.h"
#include "game/minigames/rhythm/editor/LevelCreator.h"
#include "game/minigames/rhythm/editor/Rehearsal.h"
#include "game/minigames/rhythm/song/ClipInfoConteiner.h"
#include "game/ui/quor/common/UiButton.h"

namespace minigames::rhythm {

COMPONENT(NoteEditor)

namespace {

// Where the author was last.
constexpr auto SongKey = "NoteEditorSong";

}  // namespace

void NoteEditor::Fields(engine::Fields& f) {
  f("Songs", Songs);
  f("Creator", Creator);
  f("Ladder", Ladder);
  f("AudioSource", AudioSource);
  f("SongName", SongName);
  f("Status", Status);
  f("StepName", StepName);
  f("Previous", Previous);
  f("Next", Next);
  f("Listen", Listen);
  f("Play", Play);
  f("Step", Step);
  f("SaveValue", SaveValue);
  f("LoadInSaveInfo", LoadInSaveInfo);
  f("AlignAllNotes", AlignAllNotes);
  f("DeliteBeatLines", DeliteBeatLines);
  f("DeleteCopy", DeleteCopy);
}

void NoteEditor::OnStart() {
  // The way back from a rehearsal is a load of this page, so its visit and sounds are let go here.
  The<Rehearsal>().End();
  // There is no content server to get the songs from.
  The<Assets>().AddFolder(MadeFolder() / "catalogs/main");

  auto on = [this](const Ref<ui::quor::UiButton>& button, auto act) { AddTo(this, button->Clicked().Subscribe(act)); };
  // May go one past either end, as Open wraps the number.
  on(Previous, [this] { Open(Songs->GetClipNumber(_song) - 1); });
  on(Next, [this] { Open(Songs->GetClipNumber(_song) + 1); });
  on(Listen, [this] { ToggleListening(); });
  on(Play, [this] { Rehearse(); });
  on(Step, [this] { NextStep(); });
  on(SaveValue, [this] { Save(); });
  on(LoadInSaveInfo, [this] { Creator->LoadInSaveInfo(); });
  on(AlignAllNotes, [this] { Creator->AlignAllNotes(); });
  on(DeliteBeatLines, [this] { Creator->DeliteLines(); });
  on(DeleteCopy, [this] { Creator->DeleteCopy(); });
  ShowStep();
  Open(The<Preferences>().Int(SongKey));
}

void NoteEditor::Open(int number) {
  // While a song plays, OnUpdate moves the ladder, so it is stopped before another is laid out.
  AudioSource->Stop();
  // Adding the length first keeps -1 from staying negative: of 5 songs, -1 gives 4 and 5 gives 0.
  number = (number + Songs->GetLength()) % Songs->GetLength();
  The<Preferences>().Set(SongKey, number);
  _song = Songs->GetClipInfoByNumber(number);
  AudioSource->Clip = _song->AudioClip ? _song->AudioClip : The<Assets>().Load<SoundClip>(_song->Key);
  SongName->SetText(fmt::format("{}. {}", number + 1, Localize(_song->SongName).ToString()));
  Status->SetText(Localize("{@widgets_notes_hint}").ToString());
  // Rounded up, so that a beat begun at the end still has its lines: 100.2 seconds at 120 BPM are
  // 200.4 beats, which makes 201.
  Creator->Open(_song, int(std::ceil(AudioSource->Clip->Seconds() * _song->BPM / 60)));
  // Only now, since Creator->Open has given the ladder its new height.
  Ladder->SetNormalizedPosition(0, AxisY);
}

void NoteEditor::Save() {
  Creator->SaveValue();
  // Counted after saving, when the song has the notes of the ladder.
  Status->SetText(Localize("{@widgets_notes_saved}").With(int(_song->GetNotes().size())));
}

void NoteEditor::ToggleListening() {
  if (AudioSource->IsPlaying()) return AudioSource->Stop();
  // The content slides down as the song goes on, hence the minus. At -128 points and 64 a beat it
  // is at beat 2, which is 1 second at 120 BPM.
  float beat = -Ladder->Content->AnchoredPosition().y / Creator->BeatHeight;
  AudioSource->Play();
  AudioSource->SetPosition(beat * 60 / _song->BPM);
}

void NoteEditor::OnUpdate() {
  if (!AudioSource->IsPlaying()) return;
  float beat = float(AudioSource->Position()) * _song->BPM / 60;
  // The same sum backwards, in every frame, so scrolling by hand has no lasting effect while the
  // song plays.
  Ladder->Content->SetAnchoredPosition(AxisY, -beat * Creator->BeatHeight);
}

void NoteEditor::Rehearse() {
  // Puts the notes into the song but not into its file, so they can be tried before they are
  // saved.
  Creator->SaveValueInClipInfo(*_song);
  The<Rehearsal>().Begin(Songs->GetClipNumber(_song), Owner().GetScene()->Path());
}

void NoteEditor::NextStep() {
  constexpr int Finest = 6;
  // Goes round from 1 to 6: 4 becomes 5, and 6 becomes 1.
  Creator->SetStepInBeat(Creator->StepInBeat % Finest + 1);
  ShowStep();
}

void NoteEditor::ShowStep() { StepName->SetText(fmt::format("1/{}", Creator->StepInBeat)); }

}  // namespace minigames::rhythm
