#include "engine/frame/MainThread.h"

#include "engine/base/Log.h"

namespace engine {

namespace {

// Other threads can't ask the running game for its modules, so what they post goes through here.
struct Mailbox {
  std::mutex Lock;
  std::vector<std::function<void()>> Work;
  bool IsOpen = false;

  std::vector<std::function<void()>> Empty(bool isOpen) {
    std::lock_guard lock(Lock);
    IsOpen = isOpen;
    return std::exchange(Work, {});
  }
};

Mailbox& TheMailbox() {
  static Mailbox mailbox;
  return mailbox;
}

}  // namespace

MainThread::MainThread() { TheMailbox().Empty(true); }

MainThread::~MainThread() { TheMailbox().Empty(false); }

void MainThread::Post(std::function<void()> work) {
  auto& mailbox = TheMailbox();
  std::lock_guard lock(mailbox.Lock);
  if (mailbox.IsOpen) mailbox.Work.push_back(std::move(work));
}

void MainThread::RunPosted() {
  for (auto& work : TheMailbox().Empty(true)) {
    try {
      work();
    } catch (...) {
      Log::Exception();
    }
  }
}

}  // namespace engine
