#pragma once

#include "standins/backend/Call.h"

// Hears of every event, within the call in which it happens. The body has the `call` and the `event`.
//
//     ON_EVENT(AdvanceMissions) { ... }
#define ON_EVENT(Name)                                                         \
  static void Name(Call& call, const Event& event);                            \
  [[maybe_unused]] static const bool isHearing##Name = AddEventListener(Name); \
  static void Name([[maybe_unused]] Call& call, [[maybe_unused]] const Event& event)

namespace standins::backend {

// Something that the player has really done. Routes tell it without knowing who counts it.
struct Event {
  std::string Name;     // "Earned"
  std::string Subject;  // "Coins"
  int Amount = 1;
};

void Tell(Call& call, const Event& event);

bool AddEventListener(void (*listener)(Call&, const Event&));

}  // namespace standins::backend
