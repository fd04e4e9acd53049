#pragma once

#include "engine/frame/Clock.h"
#include "engine/streams/Subject.h"
#include "engine/tasks/CompletionSource.h"
#include "engine/tasks/UntilAnswered.h"
#include "game/api/errors/InternetMonitor.h"
#include "game/api/parsers/ApiData.h"
#include "game/api/parsers/WaitingCallbacks.h"
#include "game/api/requests/ApiRequest.h"
#include "game/api/responses/ApiResponse.h"
#include "game/core/entity/BaseDisposable.h"

namespace api {

// Keeps one set of the player's data, and asks the backend only when that is out of date. After a failure it asks again
// by itself until there is an answer. `ApiData` has the one parser of each kind:
//
//     The<ApiData>().Get<ResourcesParser>()->RequestData(false, OnBehalfOf(this, [this](auto& resources) {...}));
//
// `T` is a plain record. A parser says what it sends, and how it reads the answer:
//
//     class ResourcesParser final : public ApiDataParser<UserResourcesData> {
//      public:
//       ResourcesParser() : ApiDataParser(30) {}
//
//      private:
//       void OnRequestData() override { Receive(The<Api>().Get<ApiUserResources>()->Execute(OnFailure())); }
//       void OnParseJson(const Json& data) override { Data = FromJson<UserResourcesData>(data); }
//     };
//
template <class T>
class ApiDataParser : public BaseDisposable, public IApiDataParser {
 public:
  using Record = T;
  using Callback = typename WaitingCallbacks<T>::Callback;
  using AggregatorCallback = typename WaitingCallbacks<T>::AggregatorCallback;

  // Calls back once with the data, at once when it is up to date. Forced, it always asks the backend.
  void RequestData(bool forceApiRequest, Callback callback = {});
  // For whoever has just changed something at the backend. A forced question would join one that is under way, whose
  // answer may be from before that. Tells whether one from after it has come. `Silent` is for what the game does of its
  // own accord.
  Task<bool> RequestAnew(Failures onFailure = Failures::Reported);
  // The same as the first for `Ask` and `ParsedDataAggregator`, which also want to know whether it has come.
  void AggregateData(bool forceApiRequest, AggregatorCallback callback);

  // What there is, however old; empty when there is nothing.
  const std::optional<T>& GetLoadedData() const { return Data; }

  // Takes over what the game knows by itself. With the flag, it stays fresh as long as an answer.
  void SetData(T data, bool setLastRequestTime);
  // An answer that is under way is followed by another question.
  void SetDirty() override;
  void ClearData() override { Data.reset(); }

  // Whether there is nothing, or the server's data has changed.
  bool IsRequestNeed() const { return !Data || _dirtyBackend; }
  // The same, or the last answer was none, or is too old.
  virtual bool IsRequestResultOutdated() const;

  // Each answer, also one that is the same as before, and whatever else has changed the data.
  Observable<T> DataChanged() const { return _dataChanged; }

 protected:
  // How long an answer stays fresh, by the game's time; 0 or less is for ever.
  explicit ApiDataParser(float cooldownSeconds) : CooldownSeconds(cooldownSeconds) {}

  // For parsers with a reason of their own to call their data outdated.
  virtual bool CustomDirtyCondition() const { return false; }
  // Also while `ApiData::ParsersSendRequests` is off.
  virtual bool AlwaysSendRequest() const { return false; }

  // Sends the request. When it is answered, `DataIsReady` must be called once; `Receive` sees to all that.
  virtual void OnRequestData() {}
  // For the request that is sent: whether somebody waits for its answer.
  Failures OnFailure() { return std::exchange(_isAwaited, false) ? Failures::Reported : Failures::Silent; }
  // Stores an answer in `Data`. If it throws, the request has failed.
  virtual void OnParseJson(const Json&) {}
  // Decides what there is after a failure: what was known, or else nothing but a blank record.
  virtual void OnRequestFailed() {
    if (!Data) Data.emplace();
  }

  template <class TResponse>
  Task<> Receive(Task<Ref<TResponse>> answer);
  void DataIsReady(bool isSuccess);
  virtual void InvokeDataChangedEvent();

  const float CooldownSeconds;
  std::optional<T> Data;

 private:
  bool IsCoolDownRemoved() const;
  void Request(bool isForced);
  Task<> RequestWhenReachable();
  Task<> CatchUp();

  WaitingCallbacks<T> _waiting;
  std::vector<CompletionSource<bool>> _askedAnew;
  Subject<T> _dataChanged{this};
  double _lastRequestTime = 0;
  bool _apiRequestProcessing = false, _waitsForNetwork = false;
  bool _dirtyBackend = false;
  // By a change at the backend, since the question under way was asked.
  bool _isAnswerOvertaken = false;
  bool _lastRequestSuccess = false;
  // By somebody who is to hear of a failure, with the next request if this one is silent.
  bool _isAwaited = false;
  bool _isCatchingUp = false;
};

template <class T>
void ApiDataParser<T>::RequestData(bool forceApiRequest, Callback callback) {
  _waiting.Results.push_back(std::move(callback));
  _isAwaited = true;
  Request(forceApiRequest);
}

template <class T>
Task<bool> ApiDataParser<T>::RequestAnew(Failures onFailure) {
  CompletionSource<bool> answered;
  _askedAnew.push_back(answered);
  if (onFailure == Failures::Reported) _isAwaited = true;
  SetDirty();
  Request(false);
  return answered.GetTask();
}

template <class T>
void ApiDataParser<T>::SetDirty() {
  _dirtyBackend = true;
  _isAnswerOvertaken = _apiRequestProcessing;
}

template <class T>
void ApiDataParser<T>::AggregateData(bool forceApiRequest, AggregatorCallback callback) {
  _waiting.Aggregators.push_back(std::move(callback));
  _isAwaited = true;
  Request(forceApiRequest);
}

template <class T>
void ApiDataParser<T>::Request(bool isForced) {
  _dirtyBackend = _dirtyBackend || isForced;
  if (!IsRequestResultOutdated()) return DataIsReady(true);
  if (_apiRequestProcessing) return;

  _lastRequestTime = The<Clock>().Time();
  if (!The<ApiData>().ParsersSendRequests && !AlwaysSendRequest()) return DataIsReady(true);
  if (!InternetMonitor::Ping()) return void(RequestWhenReachable());

  _apiRequestProcessing = true;
  try {
    OnRequestData();
  } catch (...) {
    Log::Exception();
    OnRequestFailed();
    DataIsReady(false);
  }
}

// Whoever waits is told with the next answer, which nobody else may ask for.
template <class T>
Task<> ApiDataParser<T>::RequestWhenReachable() {
  if (std::exchange(_waitsForNetwork, true)) co_return;
  co_await InternetMonitor::WhenReachable();
  _waitsForNetwork = false;
  if (!IsDisposed() && (_dirtyBackend || !_waiting.IsEmpty())) Request(false);
}

template <class T>
bool ApiDataParser<T>::IsRequestResultOutdated() const {
  return IsRequestNeed() || !_lastRequestSuccess || IsCoolDownRemoved() || CustomDirtyCondition();
}

template <class T>
bool ApiDataParser<T>::IsCoolDownRemoved() const {
  return CooldownSeconds > 0 && The<Clock>().Time() - _lastRequestTime > CooldownSeconds;
}

template <class T>
template <class TResponse>
Task<> ApiDataParser<T>::Receive(Task<Ref<TResponse>> answer) {
  Ref<ApiResponse> response = co_await answer;
  if (IsDisposed()) co_return;
  auto read = [this](const Json& data) { OnParseJson(data); };
  bool isRead = response->Success && ReadJson(response->Bytes, ShortTypeName(typeid(*this)), read);
  if (!isRead) OnRequestFailed();
  DataIsReady(isRead);
}

template <class T>
void ApiDataParser<T>::DataIsReady(bool isSuccess) {
  _apiRequestProcessing = false;
  bool isOvertaken = std::exchange(_isAnswerOvertaken, false);
  // A callback may ask again, which is a new request, or change the data.
  auto waiting = std::exchange(_waiting, {});
  auto askedAnew = isOvertaken ? std::vector<CompletionSource<bool>>() : std::exchange(_askedAnew, {});
  auto data = Data;
  waiting.TellResults(data);
  waiting.TellAggregators(data, isSuccess);

  _dirtyBackend = isOvertaken;
  _lastRequestSuccess = isSuccess;
  if (isSuccess && !isOvertaken) _isAwaited = false;
  if (isSuccess) InvokeDataChangedEvent();
  for (auto& answered : askedAnew) answered.Complete(isSuccess);
  if (isOvertaken && !IsDisposed()) Request(false);
  if (!isSuccess) CatchUp();
}

// What the game shows of it would be missing until somebody asks.
template <class T>
Task<> ApiDataParser<T>::CatchUp() {
  if (std::exchange(_isCatchingUp, true)) co_return;
  co_await Delay(PauseAfter(1), TimeKind::Real);
  co_await UntilAnswered(
      *this, [this] { return _lastRequestSuccess ? Task<bool>::Done(true) : RequestAnew(Failures::Silent); });
  _isCatchingUp = false;
}

template <class T>
void ApiDataParser<T>::SetData(T data, bool setLastRequestTime) {
  Data = std::move(data);
  if (setLastRequestTime) _lastRequestTime = The<Clock>().Time();
  InvokeDataChangedEvent();
}

template <class T>
void ApiDataParser<T>::InvokeDataChangedEvent() {
  if (!Data) return;
  T data = *Data;
  _dataChanged.OnNextEach(data);
}

}  // namespace api
