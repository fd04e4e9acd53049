/*
 * Keeps the list of help pages and remembers in the preferences which were seen, so that new ones
 * can make the help open by itself.
 */
#include "game/minigames/frame/shell/Onboardings.h"

#include "engine/files/Preferences.h"

namespace minigames::frame {

void Onboardings::UpdateOnboards(const std::vector<std::string>& pages, bool areSeen) {
  auto& preferences = The<Preferences>();
  Onboards->Clear();
  bool hasNew = false;
  for (auto& page : pages) {
    Onboards->Add(page);
    hasNew |= preferences.Int(GetPrefsKey(page)) < 1;
  }
  if (!hasNew) return;
  ForceShowHelp->Set(true);
  ShowLastOnboard->Set(true);
  // Marks the whole list, old and new; the flags above stay set, so the help still opens.
  if (areSeen) MarkAsSeen();
}

void Onboardings::MarkAsSeen() const {
  auto& preferences = The<Preferences>();
  for (auto& page : *Onboards) preferences.Set(GetPrefsKey(page), 1);
  preferences.Save();
}

std::string Onboardings::GetPrefsKey(const std::string& page) const {
  auto key = _prefsKey;
  // The key "{}_Test" with page "Tap" gives "Tap_Test"; without a placeholder all pages share one
  // key.
  if (auto place = key.find("{}"); place != std::string::npos) key.replace(place, 2, page);
  return key;
}

}  // namespace minigames::frame
