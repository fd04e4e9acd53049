#include "game/minigames/merge/network/UnsentChanges.h"

#include "engine/data/Records.h"
#include "engine/files/Preferences.h"
#include "game/minigames/merge/rules/GameMark.h"

namespace minigames::merge {

namespace {

constexpr std::string_view PreferencesKey = "MergeChangesToSend";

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
  std::vector<Json> operations;
  try {
    auto text = The<Preferences>().Text(PreferencesKey);
    auto kept = text.empty() ? UnsentChanges() : FromJsonText<UnsentChanges>(text);
    if (kept.UserId != saved.UserId) return {};
    auto stands = ToText(MarkOf(saved));
    for (auto& changeset : kept.Changesets) {
      operations.insert(operations.end(), changeset.Operations.begin(), changeset.Operations.end());
      // It has arrived after all, and so have those before it.
      if (changeset.Outcome == stands) operations.clear();
    }
  } catch (const BadData& failure) {
    Log::Warning("What the last game has left can't be read: {}", failure.what());
  }
  return operations;
}

void ForgetUnsentChanges() { The<Preferences>().Remove(PreferencesKey); }

}  // namespace minigames::merge
