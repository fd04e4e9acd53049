/*
 * Reads the payloads of the host's requests and passes them on through commands and a property.
 * Payloads that don't fit are logged and replaced by a fallback, so the game still hears of the
 * request and the host still gets its answer. A deep link with a null payload is the exception.
 */
#include "game/host/handlers/Handlers.h"

#include "engine/data/Records.h"

namespace host {

namespace {

struct StatusObject {
  std::string Status;

  void Fields(engine::Fields& f) { f("status", Status); }
};

struct StepsStatus {
  bool Enabled = false;

  void Fields(engine::Fields& f) { f("Enabled", Enabled); }
};

struct DeepLinkObject {
  std::string DeepLink;

  void Fields(engine::Fields& f) { f("deeplink", DeepLink); }
};

template <class Record>
std::optional<Record> ReadOrLog(const NativeMessage& request) {
  try {
    return FromJson<Record>(request.Payload());
  } catch (const BadData&) {
    Log::Error("can't parse message payload to deeplink object, payload: {}, exception: {}", request.PayloadText(),
               Describe(std::current_exception()));
    return {};
  }
}

}  // namespace

void SubscriptionStatusHandler::HandleMessage(const NativeMessage& request, const OnComplete& onComplete) {
  auto told = ReadOrLog<StatusObject>(request);
  // Numbers are accepted besides exact names: "0" gives NO_SUBSCRIPTION, while
  // "subscription_glintra" gives nothing and ends as UNKNOWN.
  auto status = told ? ParseEnum<SubscriptionStatus>(told->Status, LetterCase::Exact) : std::nullopt;
  _subscriptionStatus->Execute(status.value_or(SubscriptionStatus::UNKNOWN));
  Answer(request, onComplete);
}

void StepsStatusHandler::HandleMessage(const NativeMessage& request, const OnComplete& onComplete) {
  StepsStatus status;
  try {
    status = FromJson<StepsStatus>(request.Payload());
  } catch (const BadData& failure) {
    // Thrown anew to log the payload's text along with the reason. The status keeps its default
    // false, which is set below.
    LogFailures([&] { throw BadData(fmt::format("{}, message: {}", failure.what(), request.PayloadText())); });
  }
  _isStepsEnabled->Set(status.Enabled);
  LogFailures([&] { Answer(request, onComplete); });
}

void GameDeepLinkHandler::HandleMessage(const NativeMessage& request, const OnComplete& onComplete) {
  // Ends the request before the command runs or an answer is given.
  if (request.Payload().is_null()) throw NullReference("A deep link came without a payload");
  auto link = ReadOrLog<DeepLinkObject>(request);
  // A payload that isn't a readable object is itself taken for the link.
  _setRawDeeplink->Execute(link ? link->DeepLink : request.PayloadText());
  LogFailures([&] { Answer(request, onComplete); });
}

}  // namespace host
