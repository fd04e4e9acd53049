/*
 * Adds a song's own fields to those of its score, and makes the band of a round by taking later
 * players out of a copy.
 */
#include "workshop/songs/Song.h"

namespace workshop::songs {

void Song::Fields(engine::Fields& f) {
  Score::Fields(f);
  f("Title", Title);
  f("Author", Author);
  f("Follow", Follow);
  f("Joins", Joins);
}

Song Song::InRound(int round) const {
  auto check = [&](std::string_view field, const std::string& player) {
    if (!Players.contains(player)) throw engine::BadData(fmt::format("{}: there is no player '{}'", field, player));
  };
  Song song = *this;
  // Checked against the full band, so `Follow` may name somebody who joins later.
  for (auto& player : Follow) check("Follow", player);
  for (auto& [player, first] : Joins) {
    check("Joins", player);
    if (first <= round) continue;
    // Sections must lose the player too, or they would keep lines for somebody who is gone.
    song.Players.erase(player);
    for (auto& section : song.Form) section.erase(player);
  }
  return song;
}

}  // namespace workshop::songs
