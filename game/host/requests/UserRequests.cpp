/*
 * Turns the host's answers about the user into a profile or a user, or into a reason why there is
 * none. Both Send methods hand the pending answer to a coroutine, which waits for it, reads the
 * payload and checks it. The profile path ends in an empty optional and logs the cause if told to,
 * while the update path gives a result whose error fields say what went wrong. Both read their
 * records through one function that keeps the payload out of the error text.
 */
#include "game/host/requests/UserRequests.h"

#include "game/core/ext/StringExtensions.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/host/requests/HostOutgoingMessages.h"

namespace host {

namespace {

// A reader's failure quotes what it stumbled over, which here may be a token or a password.
template <class Record>
Record ReadDiscreetly(const Json& data) {
  try {
    // The host may send a record as JSON text within the JSON, so a string is parsed first and any
    // other value is read as it is.
    return data.is_string() ? FromJsonText<Record>(data.get<std::string>()) : FromJson<Record>(data);
  } catch (const BadData&) {
    throw BadData(fmt::format("The host's answer holds no {} that can be read", ShortTypeName(typeid(Record))));
  }
}

Task<std::optional<Profile>> ReadProfile(Task<NativeMessage> asked, std::function<void()> afterSuccessSend,
                                         bool tellsFaults) {
  // Stands outside the try, so a request that fails leaves through the task and is not taken for
  // an unusable profile.
  NativeMessage response = co_await asked;
  TryInvoke(afterSuccessSend);

  std::optional<Profile> profile;
  try {
    profile = ReadDiscreetly<Profile>(response.Payload());
  } catch (...) {
    if (tellsFaults) Log::Exception();
  }
  // A profile may be readable and still no use, as with a uid of " ".
  if (profile && (IsEmpty(profile->ApiHost) || !profile->User.IsValid())) {
    if (tellsFaults) Log::Error("Invalid profile config");
    profile.reset();
  }
  co_return profile;
}

UserUpdateResult NoUser(std::string message) {
  return {.ErrorName = std::string(UserUpdateRequest::Name), .ErrorMessage = std::move(message)};
}

// The log and the caller get the same text unless a separate message is given for the caller.
UserUpdateResult SendError(std::string_view logged, std::string_view message = "") {
  Log::Error("{} send error: {}", UserUpdateRequest::Name, logged);
  return NoUser(std::string(message.empty() ? logged : message));
}

UserUpdateResult ReadRefusal(const NativeMessageError& error) {
  UserUpdateResult result{.ErrorName = error.Name.value_or(""), .ErrorMessage = error.Description.value_or("")};
  Log::Error("{} send error: {} - {}", UserUpdateRequest::Name, result.ErrorName, result.ErrorMessage);
  // The log has the name as it came; the caller gets the request's own name in place of a blank
  // one. A name of " " with the description "why" becomes "UserUpdateRequest" and "why".
  return IsEmpty(result.ErrorName) ? NoUser(result.ErrorMessage) : result;
}

UserUpdateResult ReadUser(const Json& data) {
  if (data.is_null()) return SendError("response payload user is null");
  try {
    auto user = ReadDiscreetly<ProfileUser>(data);
    if (!user.IsValid()) return SendError("response payload user has no token or uid");
    return {.User = std::move(user)};
  } catch (const BadData&) {
    // The reader has already replaced the original failure text, so this description names the
    // record type and not the payload.
    return SendError("convert user exception: " + Describe(std::current_exception()));
  }
}

Task<UserUpdateResult> ReadUserUpdate(Task<NativeMessage> asked) {
  NativeMessage response = co_await asked;
  // Comes before the payload checks, because a refusal may have a null payload and its own name
  // and description would be lost.
  if (response.Error()) co_return ReadRefusal(*response.Error());
  if (response.Payload().is_null()) co_return SendError("response payload is null");
  // A missing key reads as null too, so {} ends here.
  if (response.At("result").is_null()) co_return SendError("response payload result is null");

  auto result = ParseEnum<UserUpdateResponseResult>(TextOf(response.At("result")));
  if (!result) {
    co_return SendError("response payload result is invalid", "can't parse payload result as UserUpdateResponseResult");
  }
  // Fail and Cancel are answers that could be read, so they are logged as a warning and not as an
  // error.
  if (result != UserUpdateResponseResult::Success) {
    Log::Warning("{} send warn: result ({}) isn't success", UserUpdateRequest::Name, NameOf(*result));
    co_return NoUser("result isn't success");
  }
  co_return ReadUser(response.At("user"));
}

}  // namespace

Task<std::optional<Profile>> ConfigurationRequest::Send(bool tellsFaults) const {
  return ReadProfile(Ask(HostOutgoingMessages::Configuration, {}, OutputMessenger::InfiniteTimeout), _afterSuccessSend,
                     tellsFaults);
}

Task<UserUpdateResult> UserUpdateRequest::Send() const { return ReadUserUpdate(Ask(HostOutgoingMessages::UserUpdate)); }

}  // namespace host
