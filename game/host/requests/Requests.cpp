/*
 * Carries out the requests that need more than a name and a record: a gate, a clamp, an endless
 * wait or a look at the answer. Where the answer matters, a free coroutine awaits it and owns the
 * task, so the request object may be a temporary that is gone by then.
 */
#include "game/host/requests/Requests.h"

namespace host {

namespace {

struct OpenWebScreenResponsePayload {
  OpenWebScreenResult Result = OpenWebScreenResult::success;

  void Fields(engine::Fields& f) { f("result", Result, FieldOption::EnumByName); }
};

Task<bool> IsErrorShown(Task<NativeMessage> asked) {
  NativeMessage response = co_await asked;
  if (response.Error()) Log::Error("ShowErrorRequest: {}", ToText(response.Error()->ToJson()));
  // False stands for an error in the answer. A request that gets no answer in time throws from the
  // wait above instead.
  co_return !response.Error();
}

Task<OpenWebScreenResult> ReadWebScreenResult(Task<NativeMessage> asked) {
  NativeMessage response = co_await asked;
  // Stays as it is when reading the payload throws, since the assignment below is then never
  // reached.
  auto result = OpenWebScreenResult::fail;
  LogFailures([&] { result = FromJson<OpenWebScreenResponsePayload>(response.Payload()).Result; });
  co_return result;
}

}  // namespace

GatedRequest::GatedRequest(Ref<OutputMessenger> output, Ref<ReadOnlyProperty<bool>> canSend)
    : BaseRequest(std::move(output)), _canSend(std::move(canSend)) {
  // Looks at the member, as the parameter has already been moved from.
  if (!_canSend) throw ArgumentNull("canSend");
}

Task<> GatedRequest::TellIfOpen(std::string_view name, Json payload) const {
  // The gate is read at each send. When it is closed, the caller gets a finished task and can
  // await it as usual, though nothing was sent.
  return _canSend->Value() ? Tell(name, std::move(payload)) : Task<>::Done();
}

Task<> AppLoadingProgressRequest::Send(int progress) const {
  // A progress of 130 goes out as 100, and one of -5 as 0.
  return TellIfOpen(HostOutgoingMessages::AppLoadingProgress, ToJson(AppLoadingProgress{std::clamp(progress, 0, 100)}));
}

Task<> UserLogoutRequest::Send() const {
  return Tell(HostOutgoingMessages::UserLogout, {}, OutputMessenger::InfiniteTimeout);
}

Task<> HapticRequest::Send(NativeHapticType type) const {
  Log::Info("Sent haptic {}", NameOf(type));
  return Tell(HostOutgoingMessages::Haptic, {{"feedbackType", NameOf(type)}});
}

Task<bool> ShowErrorRequest::Send(std::string_view buttonText, std::string_view bodyText,
                                  std::string_view headerText) const {
  Json payload{
      {"errorType", ErrorType}, {"buttonText", buttonText}, {"bodyText", bodyText}, {"headerText", headerText}};
  return IsErrorShown(Ask(HostOutgoingMessages::ShowError, std::move(payload)));
}

Task<OpenWebScreenResult> OpenWebScreenRequest::Send(std::string_view url) const {
  return ReadWebScreenResult(
      Ask(HostOutgoingMessages::OpenWebScreen, {{"url", url}}, OutputMessenger::InfiniteTimeout));
}

}  // namespace host
