/*
 * Declares three building steps, which take the town while it is being put together.
 */
#pragma once

namespace town::wiring {

class Town;

void AddDialogues(Town& town);
void QueueNews(Town& town);
void AddOnboarding(Town& town);

}  // namespace town::wiring
