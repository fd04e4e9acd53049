/*
 * Keeps the notes of a song as markers on a ladder of beat lines, and turns them back into a
 * sorted list to be saved. Open draws the lines before it adds the markers, because placing a
 * marker looks for the nearest line. From then on the markers hold the layout: clicks, drags and
 * the wheel change a marker's Note, and the song learns of it only through SaveValue or
 * SaveValueInClipInfo. Close leaves a backup, which LoadInSaveInfo can bring back, and then takes
 * markers and lines down.
 */
#include "game/minigames/rhythm/editor/LevelCreator.h"

#include "engine/base/Snapshot.h"
#include "engine/data/Records.h"
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "engine/files/PersistentData.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "game/minigames/rhythm/editor/BeatLine.h"
#include "game/minigames/rhythm/editor/NotePositionMarker.h"
#include "game/minigames/rhythm/song/ClipInfo.h"

namespace minigames::rhythm {

COMPONENT(LevelCreator)

namespace {

// With each note in a line of its own, so that changes can be read.
std::string ToFile(const std::vector<NoteInfo>& notes) {
  std::vector<std::string> lines;
  for (auto& note : notes) lines.push_back("    " + ToJsonText(note));
  // Doubled braces are how fmt writes a single one.
  return fmt::format("{{\n  \"Notes\": [\n{}\n  ]\n}}\n", fmt::join(lines, ",\n"));
}

}  // namespace

void LevelCreator::Fields(engine::Fields& f) {
  f("Lanes", Lanes);
  f("BeatLineTemplate", BeatLineTemplate);
  f("NoteMarkerTemplate", NoteMarkerTemplate);
  f("StepInBeat", StepInBeat);
  f("BeatHeight", BeatHeight);
  f("Start", Start);
  f("AutomaticSave", AutomaticSave);
}

void LevelCreator::Open(Ref<ClipInfo> song, int maxBeatToDrow) {
  Close();
  // Folders that were set before the first Open are kept.
  if (Assets.empty()) Assets = GameFolder() / "assets";
  if (Backups.empty()) Backups = The<PersistentData>().PathOf("note-editor");
  _clipInfo = std::move(song);
  _maxBeatToDrow = maxBeatToDrow;
  // With the default sizes, 8 beats make 80 + 8 * 64 = 592 points.
  GetRect().SetSize(AxisY, HeightOf(float(maxBeatToDrow)));
  DrawLines();
  AddMarkers(_clipInfo->GetNotes());
}

void LevelCreator::Close() {
  // Without a song there is nothing to keep, so closing twice does no harm.
  if (!_clipInfo) return;
  if (AutomaticSave) {
    AlignAllNotes();
    SaveValue();
  }
  // A ClipInfo of its own takes the backup, so that without AutomaticSave the song keeps the notes
  // it had. It has to be written before the markers go, and while _clipInfo still gives the file
  // its name.
  ClipInfo backup;
  SaveValueInClipInfo(backup);
  WriteFile(BackupFile(), ToFile(backup.GetNotes()));
  DeliteLines();
  RemoveMarkers();
  _clipInfo = nullptr;
}

void LevelCreator::SaveValue() {
  SaveValueInClipInfo(*_clipInfo);
  WriteFile(Assets / (_clipInfo->Chart + ".json"), ToFile(_clipInfo->GetNotes()));
}

void LevelCreator::SaveValueInClipInfo(ClipInfo& song) const {
  // Those on the same beat keep their order.
  std::multimap<float, NoteInfo> notes;
  for (auto& marker : _noteMarkers) notes.emplace(marker->Note.BeatTime, marker->Note);
  auto sorted = std::views::values(notes);
  song.SetNoteInfo({sorted.begin(), sorted.end()});
}

void LevelCreator::LoadInSaveInfo() {
  if (!std::filesystem::exists(BackupFile())) return;
  auto backup = FromJsonText<Ref<NoteChart>>(ReadFile(BackupFile()));
  // The song gets the backup as well as the ladder, but its chart file stays as it is until
  // SaveValue.
  _clipInfo->SetNoteInfo(backup->Notes);
  RemoveMarkers();
  AddMarkers(backup->Notes);
}

void LevelCreator::AlignAllNotes() {
  for (auto& marker : _noteMarkers) AlignNote(*marker);
}

void LevelCreator::DeliteLines() {
  // With the list empty, NearestLine gives back each beat unchanged, so notes can then be dropped
  // between the steps.
  for (auto& line : std::exchange(_beatLines, {})) line->Owner().Destroy();
}

// Lanes don't matter here, and the first is the one added earliest, not the one furthest left.
// Only beats that stay are compared with: of 1, 1.0008 and 1.0016 the second goes, but the third
// stays, being 0.0016 from the first. RemoveNote changes _noteMarkers, so a snapshot is walked.
void LevelCreator::DeleteCopy() {
  constexpr float SameBeat = 0.001f;
  std::vector<float> beats;
  for (auto& marker : Snapshot(_noteMarkers)) {
    float beat = marker->Note.BeatTime;
    bool isCopy = std::ranges::any_of(beats, [&](float other) { return std::abs(other - beat) < SameBeat; });
    isCopy ? RemoveNote(marker) : beats.push_back(beat);
  }
}

void LevelCreator::SetStepInBeat(int step) {
  StepInBeat = step;
  DeliteLines();
  DrawLines();
}

void LevelCreator::DrawLines() {
  // The end itself gets no line: 4 steps and 8 beats give 32 lines, the last at 31 / 4 = 7.75.
  for (int i = 0; i < StepInBeat * _maxBeatToDrow; ++i) {
    auto line = _beatLines.emplace_back(Instantiate(BeatLineTemplate, &GetRect()));
    // Below the notes.
    line->GetTransform().SetSiblingIndex(0);
    line->Init(float(i) / float(StepInBeat));
    line->GetRect().SetAnchoredPosition(AxisY, HeightOf(line->Beat()));
  }
}

void LevelCreator::AddMarkers(const std::vector<NoteInfo>& notes) {
  for (auto& note : notes) AddMarker(note);
}

Ref<NotePositionMarker> LevelCreator::AddMarker(const NoteInfo& note) {
  auto marker = _noteMarkers.emplace_back(Instantiate(NoteMarkerTemplate, &GetRect()));
  marker->Note = note;
  Place(*marker);
  // At this moment the Note still has the beat and lane from before the drag, so the new marker
  // stays there while the old one follows the mouse.
  AddTo(marker, marker->Copying().Subscribe([this](auto& copied) { AddMarker(copied->Note); }));
  AddTo(marker, marker->Droped().Subscribe([this](auto& droped) { OnDroped(*droped); }));
  AddTo(marker, marker->Destroing().Subscribe([this](auto& destroyed) { RemoveNote(destroyed); }));
  AddTo(marker, marker->Stretched().Subscribe([this](auto& stretched, int steps) { Stretch(*stretched, steps); }));
  return marker;
}

void LevelCreator::RemoveMarkers() {
  for (auto& marker : Snapshot(_noteMarkers)) RemoveNote(marker);
}

void LevelCreator::RemoveNote(const Ref<NotePositionMarker>& marker) {
  // Held here, because the erase may drop or overwrite what the argument refers to.
  auto removed = marker;
  std::erase(_noteMarkers, removed);
  removed->Owner().Destroy();
}

void LevelCreator::OnDroped(NotePositionMarker& marker) {
  auto place = marker.GetRect().AnchoredPosition();
  auto nearest = std::ranges::min_element(
      Lanes, {}, [&](auto& lane) { return std::abs(lane->Position().x - marker.GetTransform().Position().x); });
  // The place of a lane in Lanes is the value of its LineType, so their order must match.
  marker.Note.Line = LineType(nearest - Lanes.begin());
  // HeightOf backwards: a marker at 240 points is at beat (240 - 80) / 64 = 2.5. Below the start
  // it counts as 0.
  marker.Note.BeatTime = std::max(0.0f, (place.y - Start) / BeatHeight);
  AlignNote(marker);
}

void LevelCreator::Stretch(NotePositionMarker& marker, int steps) {
  // A turn of the wheel is one step of the ladder, a quarter of a beat at 4 steps.
  marker.Note.Duration = std::max(0.0f, marker.Note.Duration + float(steps) / float(StepInBeat));
  Place(marker);
}

void LevelCreator::AlignNote(NotePositionMarker& marker) {
  marker.Note.BeatTime = NearestLine(marker.Note.BeatTime);
  Place(marker);
}

// Shows a note on the nearest line without changing its BeatTime. One at 2.125 stands at 2 with
// quarter steps, yet is saved as 2.125 until AlignNote is called for it.
void LevelCreator::Place(NotePositionMarker& marker) const {
  auto& transform = marker.GetTransform();
  transform.SetPosition({Lanes.at(int(marker.Note.Line))->Position().x, transform.Position().y, 0});
  marker.GetRect().SetAnchoredPosition(AxisY, HeightOf(NearestLine(marker.Note.BeatTime)));
  marker.ShowLength(marker.Note.Duration * BeatHeight);
}

float LevelCreator::NearestLine(float beat) const {
  // The first of two equally near lines wins, which is the earlier one, as DrawLines adds them in
  // rising order.
  auto nearest = std::ranges::min_element(_beatLines, {}, [&](auto& line) { return std::abs(line->Beat() - beat); });
  return nearest == _beatLines.end() ? beat : (*nearest)->Beat();
}

std::filesystem::path LevelCreator::BackupFile() const { return Backups / (_clipInfo->Chart + ".json"); }

void LevelCreator::OnPointerClick(PointerEvent& event) {
  if (event.Button != PointerButton::Primary || !_clipInfo) return;
  // An empty note is put under the pointer first, and OnDroped then reads its lane and beat from
  // there, just as after a drag.
  auto marker = AddMarker({});
  marker->GetTransform().SetPosition(Vec3(event.Position, 0));
  OnDroped(*marker);
}

}  // namespace minigames::rhythm
