/*
 * Runs HTTP requests on a thread of its own, with one libcurl multi handle. The main thread puts
 * orders into a locked list and wakes the thread, which carries them out between two rounds of
 * network work. So the transfers and the multi handle are used without a lock while it runs. For
 * stepped frames, `Pace` leaves a piece of `OutsideWork` with the thread, which lets it go when
 * the requests are done or a frame's time is over.
 */
#include "engine/net/curl/CurlClient.h"

#include "engine/base/OutsideWork.h"
#include "engine/frame/FrameLoop.h"
#include "engine/net/curl/CurlTransfer.h"

namespace engine {

// What the thread works with. The main thread only leaves orders.
class CurlClient::Worker {
 public:
  explicit Worker(std::filesystem::path trusted) : _trusted(std::move(trusted)) {}
  ~Worker() { curl_multi_cleanup(_multi); }

  void Start(int id, std::shared_ptr<CurlTransfer> transfer) {
    // Counted here and not in the order, so that `Pace` sees the request even before the thread
    // has taken it up.
    ++_unfinished;
    Order([this, id, transfer = std::move(transfer)] { (_transfers[id] = transfer)->Start(_multi, _trusted); });
  }
  void Abort(int id) {
    Order([this, id] { Drop(id); });
  }
  // Where frames are stepped, the next one waits for the requests, but no longer than a real one would take. So a
  // time-out neither beats a quick server nor fails to come.
  void Pace() {
    if (_unfinished == 0) return;
    Order([this, work = OutsideWork("HTTP requests")] {
      _awaited = work;
      _awaitedUntil = Clock::now() + FrameTime;
    });
  }
  void End() {
    Order([this] { _isEnding = true; });
  }

  void Run() {
    while (!_isEnding) {
      curl_multi_poll(_multi, nullptr, 0, MillisecondsToSleep(), nullptr);
      // The orders have been taken out of the list, so they run without the lock and the main
      // thread can add more meanwhile.
      for (auto& order : TakeOrders()) order();
      int running = 0;
      curl_multi_perform(_multi, &running);
      TellNews();
      // After the news has been told, so a waiting frame doesn't go on before the answers are on
      // their way.
      if (_transfers.empty() || Clock::now() >= _awaitedUntil) _awaited.reset();
    }
    // The transfers take their handles out of `_multi`, which must happen before `~Worker` cleans
    // it up.
    _transfers.clear();
  }

 private:
  using Clock = std::chrono::steady_clock;
  static constexpr std::chrono::milliseconds FrameTime{17};

  int MillisecondsToSleep() const {
    if (!_awaited) return 60'000;
    // Rounded up, as 0.4 ms left would otherwise become 0 and the loop would spin until the time
    // is over. A time already past gives 0.
    return std::max(0, int(std::chrono::ceil<std::chrono::milliseconds>(_awaitedUntil - Clock::now()).count()));
  }

  void Order(std::function<void()> order) {
    std::lock_guard lock(_lock);
    _orders.push_back(std::move(order));
    // Ends a poll under way, or makes the next one return at once, so an order doesn't wait out
    // the 60 seconds.
    curl_multi_wakeup(_multi);
  }

  std::vector<std::function<void()>> TakeOrders() {
    std::lock_guard lock(_lock);
    return std::exchange(_orders, {});
  }

  // `erase` gives 1 or 0, so an abort that comes after the end isn't counted twice.
  void Drop(int id) { _unfinished -= int(_transfers.erase(id)); }

  void TellNews() {
    for (auto& [id, transfer] : _transfers) transfer->TellProgress();
    int left = 0;
    while (auto* news = curl_multi_info_read(_multi, &left)) {
      auto done = std::ranges::find(_transfers, news->easy_handle, [](auto& entry) { return entry.second->Handle(); });
      done->second->Finish(news->data.result);
      // Last, because removing the handle also makes `news` invalid.
      Drop(done->first);
    }
  }

  const std::filesystem::path _trusted;
  CURLM* const _multi = curl_multi_init();
  std::map<int, std::shared_ptr<CurlTransfer>> _transfers;
  std::optional<OutsideWork> _awaited;
  Clock::time_point _awaitedUntil;
  bool _isEnding = false;
  std::atomic<int> _unfinished = 0;
  std::mutex _lock;
  std::vector<std::function<void()>> _orders;
};

CurlClient::CurlClient(std::filesystem::path trusted) {
  // Static, so libcurl is set up once for the process, however many clients are made.
  static const CURLcode setUp = curl_global_init(CURL_GLOBAL_DEFAULT);
  if (setUp != CURLE_OK) throw TransportFailure(curl_easy_strerror(setUp));
  _worker = std::make_shared<Worker>(std::move(trusted));
  _thread = std::thread(&Worker::Run, _worker.get());
  _pacing = The<FrameLoop>().On(FramePhase::CleanUp, [this] { _worker->Pace(); });
}

CurlClient::~CurlClient() {
  // No more pacing, then the order to end, then the wait for the thread, which works with a plain
  // pointer to the worker.
  _pacing->Dispose();
  _worker->End();
  _thread.join();
}

void CurlClient::Send(HttpLine& line) {
  int id = ++_lastId;
  // Held weakly, so a line that outlives the client can still be hung up.
  DistantLine distant(line, [id, worker = std::weak_ptr(_worker)] {
    if (auto alive = worker.lock()) alive->Abort(id);
  });
  _worker->Start(id, std::make_shared<CurlTransfer>(line.Request(), std::move(distant)));
}

}  // namespace engine
