#pragma once

#include "engine/streams/Collection.h"
#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"

namespace minigames::frame {

// Knows which pages the help of a game has, and which of them the player has seen. It is to open by itself when there
// is a new one.
class Onboardings final : public BaseDisposable {
 public:
  // The key of the preference that keeps whether a page was seen; `{}` in it stands for the name of the page.
  explicit Onboardings(std::string prefsKey) : _prefsKey(std::move(prefsKey)) {}

  // All of them count as seen from now on, or else as soon as `MarkAsSeen` says so.
  void UpdateOnboards(const std::vector<std::string>& pages, bool areSeen = true);
  void MarkAsSeen() const;

  const Ref<Collection<std::string>> Onboards = AddTo(this, New<Collection<std::string>>());
  const Ref<Property<bool>> ForceShowHelp = AddTo(this, New<Property<bool>>());
  // On the newest one.
  const Ref<Property<bool>> ShowLastOnboard = AddTo(this, New<Property<bool>>());

 private:
  std::string GetPrefsKey(const std::string& page) const;

  std::string _prefsKey;
};

}  // namespace minigames::frame
