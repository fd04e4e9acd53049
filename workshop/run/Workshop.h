#pragma once

#include "workshop/run/Shelf.h"

namespace workshop {

// Brings a folder up to date with what its crafts make. It works in rounds: the jobs of one are done side by side, and
// those of a later one may take their results for sources.
class Workshop {
 public:
  struct Places {
    std::filesystem::path Sources;
    std::filesystem::path Made;
    std::filesystem::path Shelf;
  };

  explicit Workshop(Places places);

  // Does the jobs whose results aren't on the shelf, and removes what a round of this name made before and doesn't make
  // any more. False when something has failed; the log tells what.
  bool Round(std::string_view name, const std::vector<Craft>& crafts);
  // Throws away what nobody has used for two weeks. It comes after all rounds: what they use stays.
  void Tidy() const;

 private:
  struct Order {
    workshop::Job Job;
    std::filesystem::path Place;
  };

  static void MakeSideBySide(std::string_view round, const std::vector<Order>& orders);
  bool Deliver(std::string_view round, const std::vector<Order>& orders) const;

  Places _places;
};

}  // namespace workshop
