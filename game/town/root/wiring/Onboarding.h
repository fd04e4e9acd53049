#pragma once

#include "game/town/root/wiring/Topic.h"

namespace town::wiring {

void AddDialogues(Town& town);
void QueueNews(Town& town);
void AddOnboarding(Town& town);

}  // namespace town::wiring
