/*
 * Keeps a ledger of unfinished work, shared by all threads. Copies of one announcement share an
 * entry, which signs itself in when made and out when the last copy lets go. Waiting sleeps until
 * the ledger is empty or patience runs out.
 */
#include "engine/base/OutsideWork.h"

#include "engine/base/Log.h"

namespace engine {

namespace {

// Other threads can't ask the running game for its modules, so this is none.
struct Ledger {
  std::mutex Lock;
  std::condition_variable Emptied;
  std::map<const void*, std::string> InFlight;
};

Ledger& TheLedger() {
  static Ledger ledger;
  return ledger;
}

}  // namespace

class OutsideWork::Entry {
 public:
  explicit Entry(std::string name) {
    auto& ledger = TheLedger();
    std::lock_guard lock(ledger.Lock);
    ledger.InFlight.emplace(this, std::move(name));
  }

  ~Entry() {
    auto& ledger = TheLedger();
    std::lock_guard lock(ledger.Lock);
    ledger.InFlight.erase(this);
    if (ledger.InFlight.empty()) ledger.Emptied.notify_all();
  }
};

OutsideWork::OutsideWork(std::string name) : _entry(std::make_shared<Entry>(std::move(name))) {}

void OutsideWork::WaitForAll(std::chrono::milliseconds patience) {
  auto& ledger = TheLedger();
  std::unique_lock lock(ledger.Lock);
  if (ledger.InFlight.empty() || ledger.Emptied.wait_for(lock, patience, [&] { return ledger.InFlight.empty(); }))
    return;
  // Emptied here, so the next wait doesn't stall on the same work. An entry that ends later finds
  // nothing to erase, which is harmless.
  auto stuck = std::exchange(ledger.InFlight, {});
  lock.unlock();
  for (auto& [entry, name] : stuck) Log::Error("Outside work doesn't end: {}", name);
}

void OutsideWork::ForgetAll() {
  auto& ledger = TheLedger();
  std::lock_guard lock(ledger.Lock);
  ledger.InFlight.clear();
}

}  // namespace engine
