#pragma once

#include "game/api/errors/InternetMonitor.h"
#include "game/api/parsers/ApiData.h"
#include "game/api/responses/ApiResponse.h"
#include "game/core/entity/BaseDisposable.h"

namespace api {

// Keeps records by their ids, such as the descriptions of items, and asks the backend once for each. They never get
// old.
template <class T, class TD>
class ApiDataParserInstances : public BaseDisposable, public IApiDataParser {
 public:
  // An id without a record is one that the backend didn't tell.
  using Records = tsl::ordered_map<T, std::optional<TD>>;
  using Callback = std::function<void(const Records&)>;

  // Calls back once with all of them: at once when they are known, and not before there is a network.
  void RequestData(const std::vector<T>& requestedIds, Callback callback);

  const tsl::ordered_map<T, TD>& GetData() const { return Data; }
  void SetData(tsl::ordered_map<T, TD> data) { Data = std::move(data); }

  void SetDirty() override {}
  void ClearData() override { Data.clear(); }

 protected:
  // Sends one request for all of these, mostly through `Receive`.
  virtual void OnRequestData(const std::vector<T>&) {}
  // Stores an answer in `Data`. If it throws, the request has failed.
  virtual void OnParseJson(const Json&) {}

  template <class TResponse>
  Task<> Receive(Task<Ref<TResponse>> answer, std::vector<T> ids);

  tsl::ordered_map<T, TD> Data;

 private:
  // One who waits until each of some ids has an answer.
  struct Order : Object {
    Records Found;
    size_t Count = 0;
    Callback Ready;
  };

  Task<> RequestWhenReachable(std::vector<T> ids, Callback callback);
  std::optional<TD> Find(const T& id) const;
  static void Deliver(const Ref<Order>& order, const T& id, std::optional<TD> record);
  void TellAll(const std::vector<T>& ids, bool isSuccess);

  std::map<T, std::vector<Ref<Order>>> _idsInProgress;
};

template <class T, class TD>
void ApiDataParserInstances<T, TD>::RequestData(const std::vector<T>& requestedIds, Callback callback) {
  tsl::ordered_set<T> unique(requestedIds.begin(), requestedIds.end());
  bool canSend = The<ApiData>().ParsersSendRequests;
  if (unique.empty() || !canSend) {
    Records known;
    for (auto& id : unique) {
      if (auto record = Find(id)) known.emplace(id, record);
    }
    return TryInvoke(callback, known);
  }
  if (!InternetMonitor::Ping()) return void(RequestWhenReachable(requestedIds, std::move(callback)));

  auto order = New<Order>();
  order->Count = unique.size();
  order->Ready = std::move(callback);
  std::vector<T> toRequest;
  for (auto& id : unique) {
    if (auto record = Find(id)) {
      Deliver(order, id, std::move(record));
      continue;
    }
    auto [waiting, isNew] = _idsInProgress.try_emplace(id);
    waiting->second.push_back(order);
    if (isNew) toRequest.push_back(id);
  }
  if (toRequest.empty()) return;
  try {
    OnRequestData(toRequest);
  } catch (...) {
    Log::Exception();
    TellAll(toRequest, false);
  }
}

template <class T, class TD>
Task<> ApiDataParserInstances<T, TD>::RequestWhenReachable(std::vector<T> ids, Callback callback) {
  co_await InternetMonitor::WhenReachable();
  if (!IsDisposed()) RequestData(ids, std::move(callback));
}

template <class T, class TD>
std::optional<TD> ApiDataParserInstances<T, TD>::Find(const T& id) const {
  auto known = Data.find(id);
  return known == Data.end() ? std::nullopt : std::optional<TD>(known->second);
}

template <class T, class TD>
void ApiDataParserInstances<T, TD>::Deliver(const Ref<Order>& order, const T& id, std::optional<TD> record) {
  order->Found.emplace(id, std::move(record));
  if (order->Found.size() == order->Count) TryInvoke(order->Ready, order->Found);
}

template <class T, class TD>
template <class TResponse>
Task<> ApiDataParserInstances<T, TD>::Receive(Task<Ref<TResponse>> answer, std::vector<T> ids) {
  Ref<ApiResponse> response = co_await answer;
  if (IsDisposed()) co_return;
  auto read = [this](const Json& data) { OnParseJson(data); };
  TellAll(ids, response->Success && ReadJson(response->Bytes, ShortTypeName(typeid(*this)), read));
}

template <class T, class TD>
void ApiDataParserInstances<T, TD>::TellAll(const std::vector<T>& ids, bool isSuccess) {
  for (auto& id : ids) {
    auto waiting = _idsInProgress.extract(id);
    if (waiting.empty()) continue;
    for (auto& order : waiting.mapped()) Deliver(order, id, isSuccess ? Find(id) : std::nullopt);
  }
}

}  // namespace api
