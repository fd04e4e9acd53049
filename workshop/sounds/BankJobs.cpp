/*
 * Makes a sound bank from each folder with a bank.json. Every recipe in it is recorded by
 * performing its score, if it has one, and mixing its layers over that; the result is wound up
 * into a loop or trimmed, evened out, encoded as Vorbis and gathered into one file. Loops are
 * recorded on threads of their own, while the other sounds wait until their bytes are asked for.
 */
#include "workshop/sounds/BankJobs.h"

#include <future>

#include "engine/assets/DataFile.h"
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "engine/sound/SoundBank.h"
#include "engine/sound/Vorbis.h"
#include "workshop/sounds/Mixing.h"
#include "workshop/sounds/Recipe.h"
#include "workshop/sounds/Score.h"
#include "workshop/sounds/Within.h"

namespace workshop::sounds {

namespace fs = std::filesystem;
using engine::Waveform;

namespace {

Arrangement ArrangementFor(const Recipe& recipe, const fs::path& folder) {
  // Without a score there are no parts to perform, and Length alone says how long a loop of layers
  // lasts.
  if (recipe.Score.empty()) return {.Seconds = recipe.Length};
  auto file = engine::DataFile::Read(folder / (recipe.Score + ".json"));
  return Within(file.Path, [&] { return Arrange(RecordOf<Score>(file)); });
}

Waveform Record(const Recipe& recipe, const Arrangement& music) {
  if (recipe.IsLoop && music.Seconds <= 0) throw engine::BadData("a loop has a Score or a Length");
  Waveform sound = music.Parts.empty() ? Waveform() : Perform(music.Parts);
  for (size_t i = 0; i < recipe.Layers.size(); ++i) {
    Within(fmt::format("Layers[{}]", i), [&] { MixInto(sound, Render(recipe.Layers[i])); });
  }
  if (recipe.IsLoop) {
    sound = WoundUp(sound, Waveform::FramesIn(music.Seconds));
  } else {
    // A frame is two samples, left and right. What follows the last audible frame is dropped.
    sound.Samples.resize(2 * AudibleFramesOf(sound));
  }
  // Comes last, since the layers and the winding up change how loud the sound is.
  EvenOut(sound, recipe.IsLoop ? LoudnessOf : LoudestMomentOf);
  return sound;
}

}  // namespace

void MakeBank(const fs::path& folder, const fs::path& into) {
  auto file = engine::DataFile::Read(folder / "bank.json");
  auto recipes = RecordOf<BankRecipe>(file);
  if (recipes.Key.empty()) throw engine::BadData(file.Path + ": Key is missing");

  // Side by side, so that the effects are done by the time the music is.
  std::map<std::string, std::future<std::string>> recordings;
  for (auto& [name, recipe] : recipes.Events) {
    // The score is read here, on the calling thread, so its mistakes name the score's own file.
    // The recipe is held by reference: the recipes outlive the futures, which wait for their
    // threads when destroyed.
    auto record = [&recipe, music = ArrangementFor(recipe, folder)] { return EncodeVorbis(Record(recipe, music)); };
    recordings[name] = std::async(recipe.IsLoop ? std::launch::async : std::launch::deferred, record);
  }
  engine::SoundBank bank;
  for (auto& [name, recipe] : recipes.Events) {
    // A deferred recording runs inside this call, and a failure on a thread is thrown again here,
    // so either way the message gains the file and the event.
    auto bytes = Within(fmt::format("{}: Events.{}", file.Path, name), [&] { return recordings[name].get(); });
    auto clip = engine::New<engine::SoundClip>(name, std::move(bytes));
    bank.Events.push_back(engine::New<engine::SoundEvent>(recipes.Prefix + name, clip, recipe));
  }
  auto home = recipes.Catalog.empty() ? into / "assets" : into / "catalogs" / recipes.Catalog;
  engine::WriteFile(home / (recipes.Key + ".bank"), bank.ToBytes());
}

std::vector<Job> BankJobs() {
  const fs::path sources = "content/sounds";
  std::vector<Job> jobs;
  for (auto& file : FilesBelow(engine::GameFolder() / sources)) {
    if (file.filename() != "bank.json") continue;
    // Stays relative to the game folder, which is only put in front when the job runs.
    auto folder = sources / file.parent_path();
    jobs.push_back({.Name = fmt::format("The sound bank of {}", folder.native()),
                    .Sources = {folder, "workshop/sounds", "engine/sound"},
                    .Make = [folder](const fs::path& into) { MakeBank(engine::GameFolder() / folder, into); }});
  }
  return jobs;
}

}  // namespace workshop::sounds
