#include "workshop/songs/SongJobs.h"

#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "engine/sound/Vorbis.h"
#include "workshop/songs/Chart.h"
#include "workshop/songs/Song.h"
#include "workshop/sounds/Mixing.h"
#include "workshop/sounds/Within.h"

namespace workshop::songs {

namespace fs = std::filesystem;

namespace {

std::string Recording(const Song& song) {
  // In the rhythm game the music is what plays, so it is a little louder than beside other games.
  constexpr float Loudness = -18;
  auto sound = sounds::Perform(Arrange(song).Parts);
  sound.Samples.resize(2 * sounds::AudibleFramesOf(sound));
  sounds::EvenOut(sound, sounds::LoudnessOf, Loudness);
  return engine::EncodeVorbis(sound);
}

engine::Json ToJson(const std::vector<ChartNote>& chart) {
  constexpr std::array Lanes{"Left", "CenterLeft", "Center", "CenterRight", "Right"};
  auto rounded = [](double beats) { return std::round(beats * 1000) / 1000; };
  auto notes = engine::Json::array();
  for (auto& [beat, length, lane] : chart) {
    notes.push_back({{"BeatTime", rounded(beat)}, {"Duration", rounded(length)}, {"Line", Lanes.at(lane)}});
  }
  return {{"Notes", std::move(notes)}};
}

}  // namespace

void MakeSong(const fs::path& score, int round, const fs::path& into) {
  auto file = engine::DataFile::Read(score);
  sounds::Within(file.Path, [&] {
    auto song = sounds::RecordOf<Song>(file).InRound(round);
    std::string name = score.stem().native() + std::to_string(round), key = "songs/" + name,
                chart = "songs/charts/" + name;
    engine::WriteFile(into / "catalogs/main" / (key + ".ogg"), Recording(song));
    engine::WriteFile(into / "assets" / (chart + ".json"), engine::ToText(ToJson(ChartOf(song, round))));
    engine::WriteFile(into / "assets" / (key + ".json"),
                      engine::ToText({{"BPM", song.Tempo},
                                      {"BeatBeforeNote", FallSeconds * song.Tempo / 60},
                                      {"AutorName", song.Author},
                                      {"SongName", song.Title},
                                      {"Key", key},
                                      {"Chart", chart}}));
  });
}

std::vector<Job> SongJobs() {
  const fs::path sources = "content/songs";
  std::vector<Job> jobs;
  for (auto& file : FilesBelow(engine::GameFolder() / sources)) {
    for (int round = 1; round <= Rounds; ++round) {
      jobs.push_back({.Name = fmt::format("Round {} of the song {}", round, file.stem().native()),
                      .Sources = {sources / file, "workshop/songs", "workshop/sounds", "engine/sound"},
                      .Make = [score = engine::GameFolder() / sources / file, round](const fs::path& into) {
                        MakeSong(score, round, into);
                      }});
    }
  }
  return jobs;
}

}  // namespace workshop::songs
