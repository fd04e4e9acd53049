/*
 * Finds the row of text-key words that belongs to a mission's category, in a table fixed at
 * compile time.
 */
#include "game/town/missions/records/PartnerNames.h"

namespace town::missions {

const PartnerNames* PartnerNames::Find(std::string_view category) {
  // Static, so that the returned pointers stay valid after the call. The columns follow the order
  // of the fields: MOVARO has "movaro" in its title key, but "mz" in the other three.
  static constexpr PartnerNames Partners[] = {
      {"CHOMVEL", "munchet", "munchet", "munchet", "munchet"},
      {"CABBO", "cabbo", "cabbo", "cabbo", "cabbo"},
      {"TUNARIO", "tunario", "tunario", "tunario", "tunario"},
      {"MOVARO", "movaro", "mz", "mz", "mz"},
      {"PANTRIX", "pantrix", "pantrix", "pantrix", "pantrix"},
      {"TRADORY", "tradory", "tradory", "tradory", "tradory"},
      {"FUVANTA", "fuvanta", "fz", "fz", "fz"},
      {"PAGELUME", "pagelume", "bz", "book", "bz"},
      {"SHOWVIK", "showvik", "showvik", "showvik", "showvik"},
      {"GLINTRA_SCORE", "glintra_score", "glintrascore_tradory", "glintrascore", "glintrascore"},
      {"WALLETRA", "walletra", "walletra", "walletra", "walletra"},
  };
  // The match is exact, upper case included.
  auto found = std::ranges::find(Partners, category, &PartnerNames::Category);
  return found == std::end(Partners) ? nullptr : found;
}

}  // namespace town::missions
