/*
 * Keeps a fixed seed in the preferences and moves the debug panel between two states. While off,
 * it offers to override; while on, it offers to turn off and shows a field for the seed. Each
 * switch changes the panel and the stored mark together, so NewSeed agrees with what the panel
 * shows.
 */
#include "game/minigames/match3/debug/RandomSeedOverrideOptions.h"

#include "engine/files/Preferences.h"

namespace match3 {

namespace {

constexpr auto SeedCategory = "Match3";
constexpr auto ShowOption = "Override Random Seed";
constexpr auto HideOption = "Turn off";
constexpr auto ValueLabel = "Seed";
constexpr auto PrefsKeyInt = "Match3_seed";
// Only its presence counts.
constexpr auto PrefsKeyBool = "Match3_override";

int StoredSeed() { return The<Preferences>().Int(PrefsKeyInt); }
void StoreSeed(int seed) { The<Preferences>().Set(PrefsKeyInt, seed); }

}  // namespace

std::optional<int> RandomSeedOverrideOptions::NewSeed() {
  return The<Preferences>().Has(PrefsKeyBool) ? std::optional(StoredSeed()) : std::nullopt;
}

void RandomSeedOverrideOptions::Override() {
  _wrapper->RemoveOption(ShowOption);
  _wrapper->AddOption(HideOption, [this] { DoNotOverride(); }, SeedCategory);
  _wrapper->AddField(ValueLabel, StoredSeed, StoreSeed, SeedCategory);
  The<Preferences>().Set(PrefsKeyBool, 1);
}

void RandomSeedOverrideOptions::Override(int seed) {
  // Stored first, so that the seed is in place when the override comes into force.
  StoreSeed(seed);
  Override();
}

void RandomSeedOverrideOptions::DoNotOverride() {
  _wrapper->RemoveOption(HideOption);
  _wrapper->RemoveOption(ValueLabel);
  _wrapper->AddOption(ShowOption, [this] { Override(); }, SeedCategory);
  // Only the mark goes. The seed stays stored, and the next Override() takes it up again.
  The<Preferences>().Remove(PrefsKeyBool);
}

}  // namespace match3
