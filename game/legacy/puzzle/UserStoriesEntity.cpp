/*
 * Loads the stories into `PuzzleStatics` each time a user id comes that isn't empty.
 */
#include "game/legacy/puzzle/UserStoriesEntity.h"

#include "game/legacy/puzzle/PuzzleStatics.h"

namespace legacy {

UserStoriesEntity::UserStoriesEntity(const Ctx& ctx) {
  AddTo(this,
        ctx.UserId->Where([](const std::string& id) { return !id.empty(); }).Subscribe([this] { UpdateAllData(); }));
}

Task<> UserStoriesEntity::UpdateAllData() {
  auto& stories = The<PuzzleStatics>().Stories;
  // Emptied before asking, so the pictures of the user before aren't shown meanwhile, nor after a
  // failure.
  stories->Set({});
  auto data = co_await PuzzleRequests::GetStories(this);
  // This object may have been disposed of while the answer was on its way.
  if (data && !IsDisposed()) stories->Set(*data);
}

}  // namespace legacy
