#pragma once

#include "game/core/entity/Topic.h"

namespace town::wiring {

class Town;

void AddDialogues(Town& town);
void QueueNews(Town& town);
void AddOnboarding(Town& town);

}  // namespace town::wiring
