#pragma once

#include "engine/data/Fields.h"
#include "engine/data/Json.h"

namespace minigames::merge {

struct UserNetworkState;

// What a player had done when their game ended, and the backend may not have heard of, such as in a tunnel or with an
// expired token. It is kept on the device, and told before the next game begins.
struct UnsentChanges {
  struct Changeset {
    void Fields(engine::Fields& f);

    Json Operations = Json::array();
    // The mark of the game that they lead to; nothing for those that were never sent.
    std::string Outcome;
  };

  void Fields(engine::Fields& f);

  int64_t UserId = 0;
  // In their order.
  std::vector<Changeset> Changesets;
};

void KeepUnsentChanges(const UnsentChanges& changes);
// All that this board still lacks. What it doesn't is forgotten.
std::vector<Json> FindUnsentChanges(const UserNetworkState& saved);
// The changeset with this outcome, which has been answered after all.
void ForgetUnsentChanges(std::string_view outcome);
void ForgetUnsentChanges();

}  // namespace minigames::merge
