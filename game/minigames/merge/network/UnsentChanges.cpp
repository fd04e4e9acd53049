/*
 * Keeps the changesets that the backend hasn't confirmed as one JSON text in the preferences, from
 * where a later game can take them up. No copy is held in memory: each function reads the text
 * afresh, and those that change it write the rest back. `FindUnsentChanges` compares what is kept
 * with the state of the backend and drops what has arrived.
 */
#include "game/minigames/merge/network/UnsentChanges.h"

#include "engine/data/Records.h"
#include "engine/files/Preferences.h"
#include "game/minigames/merge/rules/GameMark.h"

namespace minigames::merge {

namespace {

constexpr std::string_view PreferencesKey = "MergeChangesToSend";

// Text that can't be read counts as nothing kept. It is logged but not removed.
UnsentChanges ReadUnsentChanges() {
  auto text = The<Preferences>().Text(PreferencesKey);
  try {
    if (!text.empty()) return FromJsonText<UnsentChanges>(text);
  } catch (const BadData& failure) {
    Log::Warning("What the last game has left can't be read: {}", failure.what());
  }
  return {};
}

void KeepRest(const UnsentChanges& changes) {
  // With the last changeset the whole entry goes, player and version included.
  changes.Changesets.empty() ? ForgetUnsentChanges() : KeepUnsentChanges(changes);
}

void ForgetIf(const std::function<bool(const UnsentChanges::Changeset&)>& isAnswered) {
  auto kept = ReadUnsentChanges();
  // Writes only if something was removed.
  if (std::erase_if(kept.Changesets, isAnswered) > 0) KeepRest(kept);
}

}  // namespace

void UnsentChanges::Changeset::Fields(engine::Fields& f) {
  f("Operations", Operations);
  f("Outcome", Outcome);
}

void UnsentChanges::Fields(engine::Fields& f) {
  f("UserId", UserId);
  f("Version", Version);
  f("Changesets", Changesets);
}

void KeepUnsentChanges(const UnsentChanges& changes) {
  The<Preferences>().Set(PreferencesKey, ToJsonText(changes));
  The<Preferences>().Save();
}

bool HasUnsentChanges() { return !ReadUnsentChanges().Changesets.empty(); }

UnsentChanges FindUnsentChanges(const UserNetworkState& saved) {
  auto kept = ReadUnsentChanges();
  // Another player's changesets are not handed out, but they stay stored for their owner.
  if (kept.UserId != saved.UserId) return {};
  auto& all = kept.Changesets;
  // Searches from the back, so if two changesets have the same outcome, the later one counts.
  auto last = std::ranges::find(all.rbegin(), all.rend(), ToText(MarkOf(saved)), &UnsentChanges::Changeset::Outcome);
  // With outcomes 1, 2, 3 and a state at 2, `last.base()` points to 3, so 1 and 2 are erased and 3
  // is left. Without a match all are returned.
  if (last != all.rend()) {
    // It has arrived after all, and so have those before it.
    all.erase(all.begin(), last.base());
    KeepRest(kept);
  }
  return kept;
}

void ForgetUnsentChanges(std::string_view outcome) {
  ForgetIf([&](auto& changeset) { return changeset.Outcome == outcome; });
}

void ForgetUnsentChanges(const UnsentChanges::Changeset& changeset) {
  // Compares the whole changeset, so another one that merely has the same outcome is kept.
  ForgetIf([&](auto& other) { return other == changeset; });
}

void ForgetUnsentChanges() { The<Preferences>().Remove(PreferencesKey); }

}  // namespace minigames::merge
