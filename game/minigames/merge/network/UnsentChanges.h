#pragma once

#include "engine/data/Fields.h"
#include "engine/data/Json.h"

namespace minigames::merge {

struct UserNetworkState;

// What a player had done when their game ended, and the backend may not have heard of, such as in a tunnel or with an
// expired token. It is kept on the device, and `LateChanges` tells it.
struct UnsentChanges {
  struct Changeset {
    void Fields(engine::Fields& f);
    bool operator==(const Changeset&) const = default;

    Json Operations = Json::array();
    // The mark of the game that they lead to; nothing for those that were never sent.
    std::string Outcome;
  };

  void Fields(engine::Fields& f);

  int64_t UserId = 0;
  // Of the content that they were made with.
  std::string Version;
  // In their order.
  std::vector<Changeset> Changesets;
};

void KeepUnsentChanges(const UnsentChanges& changes);
// Whoever's they are.
bool HasUnsentChanges();
// All that this board still lacks. What it doesn't is forgotten.
UnsentChanges FindUnsentChanges(const UserNetworkState& saved);
// The changeset with this outcome, which has been answered after all.
void ForgetUnsentChanges(std::string_view outcome);
void ForgetUnsentChanges(const UnsentChanges::Changeset& changeset);
void ForgetUnsentChanges();

}  // namespace minigames::merge
