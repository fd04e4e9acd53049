#pragma once

#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"

namespace legacy {

// What the town shows of its player: brings all of it at once, and then follows the backend's news.
class PlayerData final : public BaseDisposable {
 public:
  explicit PlayerData(std::string userId) : _userId(std::move(userId)) {}

  // Ends when the town has it before it. Throws when the backend doesn't answer.
  Task<> Load();

 private:
  Task<> LoadMainScreen();
  Task<> LoadInviteCode();
  void ListenForNews();
  Task<> ShowProducts();

  std::string _userId;
};

}  // namespace legacy
