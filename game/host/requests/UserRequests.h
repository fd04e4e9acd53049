#pragma once

#include "game/host/Profile.h"
#include "game/host/requests/BaseRequest.h"

namespace host {

// Asks who is signed in. The host may take as long as it likes.
class ConfigurationRequest final : public BaseRequest {
 public:
  // `afterSuccessSend` hears of every answer, whatever it holds.
  explicit ConfigurationRequest(Ref<OutputMessenger> output, std::function<void()> afterSuccessSend = {})
      : BaseRequest(std::move(output)), _afterSuccessSend(std::move(afterSuccessSend)) {}

  // Nothing unless the profile is one that the game can work with.
  Task<std::optional<Profile>> Send(bool tellsFaults = true) const;

 private:
  std::function<void()> _afterSuccessSend;
};

enum class UserUpdateResponseResult { Success, Fail, Cancel };
BOOST_DESCRIBE_ENUM(UserUpdateResponseResult, Success, Fail, Cancel)

// A user, or an error with a name that is never blank.
struct UserUpdateResult {
  ProfileUser User;
  std::string ErrorName;
  std::string ErrorMessage;
};

// Asks for the user with a fresh token.
class UserUpdateRequest final : public BaseRequest {
 public:
  // The name of the errors that the host hasn't named.
  static constexpr std::string_view Name = "UserUpdateRequest";

  using BaseRequest::BaseRequest;

  Task<UserUpdateResult> Send() const;
};

}  // namespace host
