#pragma once

namespace legacy {

// What the menus say of a service in words of its own.
enum class ServiceText : uint8_t {
  // On the buttons of its card in the list: while it is locked, open, or waits for a place in the town.
  HowItOpens,
  Open,
  Place,
  // Below a locked one.
  NeedsOpening,

  // In the menu that it has to itself: how it opens, and where it is to stand.
  WhatOpensIt,
  WhatFollows,
  PlaceIt,
  // The same for an open one: why one should go on, and what the list of deeds is called.
  EnjoyHeader,
  EnjoyDescription,
  Deeds,

  // On a page that tells that it has opened, or risen.
  HasOpened,
  HasRisen,
  SeeWhatIsNew,
};

// In the player's language. Nothing for a service that isn't known.
std::string TextOf(std::string_view service, ServiceText text);

}  // namespace legacy
