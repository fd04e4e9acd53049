#pragma once

#include "engine/streams/Subject.h"
#include "engine/tasks/Combine.h"
#include "engine/tasks/CompletionSource.h"
#include "engine/tasks/IgnoreFailure.h"
#include "engine/tasks/UntilAnswered.h"
#include "game/api/errors/ErrorHandler.h"
#include "game/api/requests/BaseApiRequest.h"
#include "game/api/responses/ApiResponse.h"
#include "game/config/game/GameConfig.h"
#include "game/network/client/IsInVain.h"

namespace api {

// For endpoints that ask for nothing.
struct RequestBodyEmpty {};

// Whether `ErrorHandler` hears when the server refuses or can't be reached.
enum class Failures : uint8_t { Reported, Silent };

// One endpoint of the first generation's API. There is one object for each, which lasts and can be executed any number
// of times, also side by side:
//
//     auto response = co_await The<Api>().Get<ApiLevelUpReward>()->Execute({.Level = 4});
//     if (IsDisposed() || !response->Success) co_return;
//
// `TRequestBody` is what the endpoint is told. If it has a method `Fields`, it is sent as JSON.
template <class TRequestBody = RequestBodyEmpty, class TResponse = ApiResponse>
class ApiRequest : public BaseApiRequest {
 public:
  using Response = Ref<TResponse>;

  // What it was told last.
  TRequestBody Body;

  // Brings all responses to this request, each before the one who asked for it gets it.
  Observable<Response> Callback() const { return _callback; }

  // Ends with a response in any case, also without one from the server; only one who has signed out meanwhile gets
  // none. What can't even be sent is thrown at once.
  Task<Response> Execute(TRequestBody requestBody, Failures failures = Failures::Reported) {
    Body = std::move(requestBody);
    return Execute(failures);
  }
  // Tells the endpoint the same as the last time.
  Task<Response> Execute(Failures failures = Failures::Reported) {
    CompletionSource<Response> answered(Completion::Certain);
    Answer(Send(MakeRequest()), {answered, failures, GetApiResponsePreprocessor(), Body});
    return answered.GetTask();
  }

  // The same for those who go on only after a success: throws `TransportFailure` for all else.
  Task<Response> GetAsync(TRequestBody requestBody, Failures failures = Failures::Reported) {
    return Successful(Name(), Execute(std::move(requestBody), failures));
  }
  Task<Response> GetAsync() { return GetAsync(Body); }

  // For what the game asks of its own accord: tries it until the backend itself has answered, be it with a refusal.
  // Tells nobody of failures, and is cancelled when its owner has ended or the user has signed out.
  Task<Response> ExecuteUntilAnswered(const Object& owner, TRequestBody requestBody = {}) {
    return UntilAnswered(owner, [self = Ref(this), body = std::move(requestBody),
                                 user = config::GameConfig::Instance()] { return self->ExecuteOnce(body, user); });
  }

  // Tries it up to so many times, at least once, with so many seconds for each. Throws what the last one has failed
  // with.
  Task<Response> ExecuteWithTimeOut(int retryCount, float timeOutInSeconds) {
    return ExecuteWithTimeOut(retryCount, timeOutInSeconds, Body);
  }
  Task<Response> ExecuteWithTimeOut(int retryCount, float timeOutInSeconds, TRequestBody requestBody,
                                    Failures failures = Failures::Reported) {
    for (;; --retryCount) {
      auto attempt = GetAsync(requestBody, failures);
      // It isn't called off, and may still fail when it is too late.
      IgnoreFailure(attempt);
      try {
        co_return co_await WithTimeout(attempt, timeOutInSeconds);
      } catch (const OperationCancelled&) {
        throw;
      } catch (const Failure& failure) {
        if (retryCount <= 1) throw;
        Log::Warning("Request return {}", failure.what());
      }
    }
  }

 protected:
  using Preprocessor = std::function<void(TResponse&)>;

  // What is to be done with the response to the next execution before anyone sees it.
  virtual Preprocessor GetApiResponsePreprocessor() const { return {}; }

  std::string Content() const override {
    if constexpr (TellsFields<TRequestBody>) {
      return ToJsonText(Body);
    } else {
      return {};
    }
  }

 private:
  struct Execution {
    CompletionSource<Response> Answered;
    api::Failures Failures;
    Preprocessor Preprocess;
    TRequestBody Body;
  };

  Task<> Answer(Task<std::optional<Exchange>> sending, Execution execution) {
    auto exchange = co_await sending;
    if (!exchange) {
      execution.Answered.Cancel();
      co_return;
    }
    auto response = New<TResponse>(exchange->Response, exchange->Message);
    if (execution.Preprocess) execution.Preprocess(*response);
    response->RepeatRequest = [self = Ref(this), body = execution.Body] { self->Execute(body); };
    Log::Info("Response [{}][{}]: {}", Name(), response->ErrorMessage, response->ToStringTrimmed());

    _callback.OnNextEach(response);
    execution.Answered.Complete(response);
    if (execution.Failures == Failures::Reported) The<ErrorHandler>().ParseError(Name(), *response);
  }

  // Nothing when it was in vain.
  Task<Response> ExecuteOnce(TRequestBody requestBody, Ref<config::GameConfig> user) {
    if (config::GameConfig::Instance() != user) throw OperationCancelled();
    auto response = co_await Execute(std::move(requestBody), Failures::Silent);
    auto& bytes = response->Bytes;
    if (!response->Success) co_return network::IsInVain(response->StatusCode, bytes) ? nullptr : response;
    // Of some answers only the first half comes, as if it were all.
    bool isJson = bytes.starts_with('{') || bytes.starts_with('[');
    co_return isJson && !ReadJson(bytes, Name(), [](auto&) {}) ? nullptr : response;
  }

  static Task<Response> Successful(std::string name, Task<Response> execution) {
    auto response = co_await execution;
    if (response->Success) co_return response;
    throw TransportFailure(fmt::format("{} return {}: {}", name, response->StatusCode, response->ErrorMessage));
  }

  Subject<Response> _callback;
};

}  // namespace api
