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
  Song song = *this;
  for (auto& [player, first] : Joins) {
    if (!Players.contains(player)) throw engine::BadData(fmt::format("Joins: there is no player '{}'", player));
    if (first <= round) continue;
    song.Players.erase(player);
    for (auto& section : song.Form) section.erase(player);
  }
  return song;
}

}  // namespace workshop::songs
