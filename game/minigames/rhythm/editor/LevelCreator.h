#pragma once

#include "engine/canvas/PointerEvent.h"
#include "game/core/view/UiComponent.h"
#include "game/minigames/rhythm/song/NoteInfo.h"

namespace minigames::rhythm {

class BeatLine;
class ClipInfo;
class NotePositionMarker;

// Lays out the notes of a song on a ladder of beats, one lane beside the other, for an author to move. A click between
// them adds one.
class LevelCreator final : public core::UiComponent, public IPointerClickHandler {
 public:
  void Fields(engine::Fields& f) override;
  void OnDisable() override { Close(); }

  // In the order of their types. Only their middles count.
  std::vector<Ref<RectTransform>> Lanes;
  Ref<BeatLine> BeatLineTemplate;
  Ref<NotePositionMarker> NoteMarkerTemplate;
  int StepInBeat = 4;
  // In points, and how far above its lower end the ladder begins.
  float BeatHeight = 64;
  float Start = 80;
  // Whether a layout is saved as it is closed, with all notes on the ladder.
  bool AutomaticSave = false;
  // Below which charts are saved, and below which the layout of each song is kept as it was when it was last closed.
  std::filesystem::path Assets, Backups;

  // Closes the song that was open.
  void Open(Ref<ClipInfo> song, int maxBeatToDrow);
  void Close();

  // Puts the layout into the song and its file, which goes before what its score says.
  void SaveValue();
  void SaveValueInClipInfo(ClipInfo& song) const;
  // Brings back the layout of when the song was last closed.
  void LoadInSaveInfo();
  // Puts every note on the line that is nearest.
  void AlignAllNotes();
  void DeliteLines();
  // Of notes on the same beat, only the first one stays.
  void DeleteCopy();
  // Draws the ladder anew.
  void SetStepInBeat(int step);

  const std::vector<Ref<NotePositionMarker>>& NoteMarkers() const { return _noteMarkers; }
  const std::vector<Ref<BeatLine>>& BeatLines() const { return _beatLines; }
  float HeightOf(float beat) const { return Start + beat * BeatHeight; }

  void OnPointerClick(PointerEvent& event) override;

 private:
  void DrawLines();
  void AddMarkers(const std::vector<NoteInfo>& notes);
  Ref<NotePositionMarker> AddMarker(const NoteInfo& note);
  void RemoveMarkers();
  void RemoveNote(const Ref<NotePositionMarker>& marker);
  // Where the mouse has left it.
  void OnDroped(NotePositionMarker& marker);
  void Stretch(NotePositionMarker& marker, int steps);
  void AlignNote(NotePositionMarker& marker);
  void Place(NotePositionMarker& marker) const;
  float NearestLine(float beat) const;
  std::filesystem::path BackupFile() const;

  Ref<ClipInfo> _clipInfo;
  int _maxBeatToDrow = 0;
  std::vector<Ref<NotePositionMarker>> _noteMarkers;
  std::vector<Ref<BeatLine>> _beatLines;
};

}  // namespace minigames::rhythm
