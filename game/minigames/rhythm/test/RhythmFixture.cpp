/*
 * Puts a test's own songs and rules into the loaded assets, starts the scene with them, and lets
 * the test read and tap what is on the screen by its path. Open has to come first, as it loads the
 * scene; WaitForTheSong then lets the announcement pass. Read and Tap both get their place from
 * Find.
 */
#include "game/minigames/rhythm/test/RhythmFixture.h"

#include "engine/assets/Assets.h"
#include "engine/assets/SceneLoader.h"
#include "engine/canvas/RectTransform.h"
#include "engine/files/Preferences.h"
#include "engine/test/Ear.h"
#include "engine/text/Text.h"
#include "game/core/localization/Localization.h"
#include "game/minigames/rhythm/rules/RhythmRules.h"
#include "game/minigames/rhythm/rules/SongSetter.h"
#include "game/minigames/rhythm/song/ClipInfoConteiner.h"

namespace minigames::rhythm {

void RhythmFixture::Open(std::vector<std::vector<NoteInfo>> songs, int level, bool knowsHelp) {
  constexpr float Seconds = 20;
  Localization::Init();
  auto list = The<Assets>().Load<ClipInfoConteiner>("config/minigames/rhythm/Songs");
  list->ClipInfos.clear();
  auto recording = ToneClip(220, Seconds);
  for (auto& notes : songs) {
    auto song = New<ClipInfo>();
    // The size is taken before the song is pushed, so names count from "Song 1".
    song->SongName = fmt::format("Song {}", list->ClipInfos.size() + 1);
    song->AudioClip = recording;
    song->SetNoteInfo(notes);
    list->ClipInfos.push_back(song);
  }
  auto rules = The<Assets>().Load<RhythmRules>("config/minigames/rhythm/Rules");
  rules->MaxLife = 3;
  rules->InvincibleTime = 1;
  if (knowsHelp) The<Preferences>().Set("QTunarioOnboarding", 1);
  // The level stays in the environment only while the scene loads and runs its first half second,
  // so later tests in this process don't inherit it.
  setenv("TOWN_LEVEL", std::to_string(level).c_str(), 1);
  The<SceneLoader>().Load("Minigames/QTunario/Scenes/Tovnik2/InitialScene");
  Game.Run(0.5f);
  unsetenv("TOWN_LEVEL");
}

void RhythmFixture::WaitForTheSong() { Game.Run(SongSetter::Announcement); }

Transform* RhythmFixture::Find(std::string_view path) {
  size_t end = path.find('/');
  // For "A/B/C" the root is A, and "B/C" is looked up beneath it.
  auto root = The<World>().FindNamed(path.substr(0, end));
  return root ? root->GetTransform().Find(path.substr(end + 1)) : nullptr;
}

std::string RhythmFixture::Read(std::string_view path) {
  auto* place = Find(path);
  return place ? place->Owner().GetComponent<Text>()->ShownText() : "";
}

void RhythmFixture::Tap(std::string_view path) {
  // Corners 0 and 2 lie opposite each other, so half their sum is the middle.
  auto corners = RectOf(*Find(path)).WorldCorners();
  Game.Tap(Vec2(corners[0] + corners[2]) * 0.5f);
}

}  // namespace minigames::rhythm
