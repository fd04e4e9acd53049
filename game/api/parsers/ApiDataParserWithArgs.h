#pragma once

#include "game/api/parsers/ApiDataParser.h"

namespace api {

// Keeps data that depends on what one asks for, such as the card of a minigame, and each answer apart. `TArgs` is a
// plain value; equal ones get the same answer. For the rest, see `ApiDataParser`, from which it differs in more than
// that:
//
// - A forced or dirty request is used up when it is made, not when it is answered.
// - `DataChanged` also tells of failures, which leave no data.
// - Aggregators are told first.
template <class T, class TArgs>
class ApiDataParserWithArgs : public BaseDisposable, public IApiDataParser {
 public:
  using Record = T;
  using Args = TArgs;
  using Callback = typename WaitingCallbacks<T>::Callback;
  using AggregatorCallback = typename WaitingCallbacks<T>::AggregatorCallback;

  void RequestData(bool forceApiRequest, const TArgs& args, Callback callback = {});
  void AggregateData(bool forceApiRequest, const TArgs& args, AggregatorCallback callback);

  std::optional<T> GetLoadedData(const TArgs& args) { return GetToken(args)->Data; }
  void SetData(T data, const TArgs& args, bool setLastRequestTime, bool invokeDataChangeEvent);

  // The next request is sent, whatever it asks for.
  void SetDirty() override { _dirtyBackend = true; }
  void SetDirty(const TArgs& args) { GetToken(args)->Dirty = true; }
  void SetAllTokensDirty();
  void ClearData() override { _tokens.clear(); }
  // What was known of one is from now on known of the other.
  void ReplaceTokenKey(const TArgs& source, const TArgs& target);

  Observable<std::optional<T>, TArgs> DataChanged() const { return _dataChanged; }

 protected:
  // With `dontSaveData`, every request is sent: for those that do something.
  explicit ApiDataParserWithArgs(float cooldownSeconds, bool dontSaveData = false)
      : CooldownSeconds(cooldownSeconds), DontSaveData(dontSaveData) {}

  virtual bool CustomDirtyCondition() const { return false; }
  // Sends the request, mostly through `Receive`.
  virtual void OnRequestData(const TArgs&) {}
  // Stores an answer with `SetDataInternal`. If it throws, the request has failed.
  virtual void OnParseJson(const Json&, const TArgs&) {}

  template <class TResponse>
  Task<> Receive(Task<Ref<TResponse>> answer, TArgs args);
  void SetDataInternal(std::optional<T> data, const TArgs& args, bool setLastRequestTime = false);
  void DataIsReady(TArgs args, bool isSuccess);

  const float CooldownSeconds;
  const bool DontSaveData;

 private:
  // All that belongs to one value of the arguments.
  struct ApiDataParserToken : Object {
    bool IsIdle() const { return !RequestInProgress && Waiting.IsEmpty(); }

    std::optional<T> Data;
    bool RequestInProgress = false, WaitsForNetwork = false;
    double LastRequestTime = 0;
    WaitingCallbacks<T> Waiting;
    bool Dirty = false;
    bool LastRequestSuccess = false;
  };
  using Token = Ref<ApiDataParserToken>;

  auto FindToken(const TArgs& args) { return std::ranges::find(_tokens, args, &std::pair<TArgs, Token>::first); }
  Token GetToken(const TArgs& args);
  void Request(bool isForced, TArgs args, Token token);
  Task<> RequestWhenReachable(TArgs args, Token token);
  bool IsOutdated(const ApiDataParserToken& token) const;
  void ForgetData();

  std::vector<std::pair<TArgs, Token>> _tokens;
  Subject<std::optional<T>, TArgs> _dataChanged{this};
  bool _dirtyBackend = false;
};

template <class T, class TArgs>
void ApiDataParserWithArgs<T, TArgs>::RequestData(bool forceApiRequest, const TArgs& args, Callback callback) {
  auto token = GetToken(args);
  token->Waiting.Results.push_back(std::move(callback));
  Request(forceApiRequest, args, token);
}

template <class T, class TArgs>
void ApiDataParserWithArgs<T, TArgs>::AggregateData(bool forceApiRequest, const TArgs& args,
                                                    AggregatorCallback callback) {
  auto token = GetToken(args);
  token->Waiting.Aggregators.push_back(std::move(callback));
  Request(forceApiRequest, args, token);
}

template <class T, class TArgs>
void ApiDataParserWithArgs<T, TArgs>::Request(bool isForced, TArgs args, Token token) {
  bool isAnyDirty = std::exchange(_dirtyBackend, false), isDirty = std::exchange(token->Dirty, false);
  if (!isForced && !isAnyDirty && !isDirty && !IsOutdated(*token)) return DataIsReady(args, true);
  if (token->RequestInProgress) return;

  token->LastRequestTime = The<Clock>().Time();
  if (!The<ApiData>().ParsersSendRequests) return DataIsReady(args, true);
  if (!InternetMonitor::Ping()) return void(RequestWhenReachable(args, token));

  token->RequestInProgress = true;
  try {
    OnRequestData(args);
  } catch (...) {
    Log::Exception();
    SetDataInternal({}, args);
    DataIsReady(args, false);
  }
}

// Whoever waits is told with the next answer, which nobody else may ask for.
template <class T, class TArgs>
Task<> ApiDataParserWithArgs<T, TArgs>::RequestWhenReachable(TArgs args, Token token) {
  if (std::exchange(token->WaitsForNetwork, true)) co_return;
  co_await InternetMonitor::WhenReachable();
  token->WaitsForNetwork = false;
  if (!IsDisposed() && !token->Waiting.IsEmpty()) Request(true, args, token);
}

template <class T, class TArgs>
bool ApiDataParserWithArgs<T, TArgs>::IsOutdated(const ApiDataParserToken& token) const {
  if (!token.Data || !token.LastRequestSuccess) return true;
  bool isOld = CooldownSeconds > 0 && The<Clock>().Time() - token.LastRequestTime > CooldownSeconds;
  return isOld || CustomDirtyCondition();
}

template <class T, class TArgs>
template <class TResponse>
Task<> ApiDataParserWithArgs<T, TArgs>::Receive(Task<Ref<TResponse>> answer, TArgs args) {
  Ref<ApiResponse> response = co_await answer;
  if (IsDisposed()) co_return;
  auto read = [&](const Json& data) { OnParseJson(data, args); };
  bool isRead = response->Success && ReadJson(response->Bytes, ShortTypeName(typeid(*this)), read);
  if (!isRead) SetDataInternal({}, args);
  DataIsReady(args, isRead);
}

template <class T, class TArgs>
void ApiDataParserWithArgs<T, TArgs>::DataIsReady(TArgs args, bool isSuccess) {
  auto token = GetToken(args);
  token->LastRequestSuccess = isSuccess;
  token->RequestInProgress = false;
  // A callback may ask again, which is a new request, or change the data.
  auto waiting = std::exchange(token->Waiting, {});
  auto data = token->Data;
  waiting.TellAggregators(data, isSuccess);
  waiting.TellResults(data);
  _dataChanged.OnNextEach(data, args);
  if (DontSaveData) ForgetData();
}

template <class T, class TArgs>
void ApiDataParserWithArgs<T, TArgs>::ForgetData() {
  // Who still waits for another answer must not be forgotten with it.
  std::erase_if(_tokens, [](auto& entry) { return entry.second->IsIdle(); });
  for (auto& [args, token] : _tokens) token->Data.reset();
}

template <class T, class TArgs>
void ApiDataParserWithArgs<T, TArgs>::SetDataInternal(std::optional<T> data, const TArgs& args,
                                                      bool setLastRequestTime) {
  auto token = GetToken(args);
  token->Data = std::move(data);
  if (setLastRequestTime) token->LastRequestTime = The<Clock>().Time();
}

template <class T, class TArgs>
void ApiDataParserWithArgs<T, TArgs>::SetData(T data, const TArgs& args, bool setLastRequestTime,
                                              bool invokeDataChangeEvent) {
  SetDataInternal(data, args, setLastRequestTime);
  if (invokeDataChangeEvent) _dataChanged.OnNextEach(std::move(data), args);
}

template <class T, class TArgs>
void ApiDataParserWithArgs<T, TArgs>::SetAllTokensDirty() {
  for (auto& [args, token] : _tokens) token->Dirty = true;
}

template <class T, class TArgs>
void ApiDataParserWithArgs<T, TArgs>::ReplaceTokenKey(const TArgs& source, const TArgs& target) {
  auto moved = FindToken(source);
  if (moved == _tokens.end()) return void(GetToken(target));
  auto token = moved->second;
  _tokens.erase(moved);
  auto replaced = FindToken(target);
  if (replaced == _tokens.end()) {
    _tokens.emplace_back(target, token);
  } else {
    replaced->second = token;
  }
}

template <class T, class TArgs>
typename ApiDataParserWithArgs<T, TArgs>::Token ApiDataParserWithArgs<T, TArgs>::GetToken(const TArgs& args) {
  auto known = FindToken(args);
  return known == _tokens.end() ? _tokens.emplace_back(args, New<ApiDataParserToken>()).second : known->second;
}

}  // namespace api
