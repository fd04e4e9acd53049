#include "game/minigames/merge/network/UnsentChanges.h"

#include "engine/data/Records.h"
#include "engine/files/Preferences.h"
#include "game/minigames/merge/rules/GameMark.h"

namespace minigames::merge {

namespace {

constexpr std::string_view PreferencesKey = "MergeChangesToSend";

UnsentChanges ReadUnsentChanges() {
  auto text = The<Preferences>().Text(PreferencesKey);
  try {
    if (!text.empty()) return FromJsonText<UnsentChanges>(text);
  } catch (const BadData& failure) {
    Log::Warning("What the last game has left can't be read: {}", failure.what());
  }
  return {};
}

}  // namespace

void UnsentChanges::Changeset::Fields(engine::Fields& f) {
  f("Operations", Operations);
  f("Outcome", Outcome);
}

void UnsentChanges::Fields(engine::Fields& f) {
  f("UserId", UserId);
  f("Changesets", Changesets);
}

void KeepUnsentChanges(const UnsentChanges& changes) {
  The<Preferences>().Set(PreferencesKey, ToJsonText(changes));
  The<Preferences>().Save();
}

std::vector<Json> FindUnsentChanges(const UserNetworkState& saved) {
  auto kept = ReadUnsentChanges();
  if (kept.UserId != saved.UserId) return {};
  std::vector<Json> operations;
  auto stands = ToText(MarkOf(saved));
  for (auto& changeset : kept.Changesets) {
    operations.insert(operations.end(), changeset.Operations.begin(), changeset.Operations.end());
    // It has arrived after all, and so have those before it.
    if (changeset.Outcome == stands) operations.clear();
  }
  if (operations.empty()) ForgetUnsentChanges();
  return operations;
}

void ForgetUnsentChanges(std::string_view outcome) {
  auto kept = ReadUnsentChanges();
  if (std::erase_if(kept.Changesets, [&](auto& changeset) { return changeset.Outcome == outcome; }) == 0) return;
  kept.Changesets.empty() ? ForgetUnsentChanges() : KeepUnsentChanges(kept);
}

void ForgetUnsentChanges() { The<Preferences>().Remove(PreferencesKey); }

}  // namespace minigames::merge
