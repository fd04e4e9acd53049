/*
 * Hands functions from other threads to the frame loop through one mailbox behind a lock. Posts
 * are kept only between opening and closing. Taking them empties the mailbox, unless it is held:
 * then they stay for later.
 */
#include "engine/base/MainThread.h"

namespace engine {

namespace {

using Work = std::vector<std::function<void()>>;

// Other threads can't ask the running game for its modules, so this is none.
struct Mailbox {
  std::mutex Lock;
  Work Posted;
  bool IsOpen = false;
  bool IsHeld = false;

  // What opening or closing discards is destroyed by the caller, after the lock is released, so
  // its destructors may post.
  Work Empty(bool isOpen) {
    std::lock_guard lock(Lock);
    IsOpen = isOpen;
    IsHeld = false;
    return std::exchange(Posted, {});
  }
};

Mailbox& TheMailbox() {
  static Mailbox mailbox;
  return mailbox;
}

}  // namespace

void MainThread::Post(std::function<void()> work) {
  auto& mailbox = TheMailbox();
  std::lock_guard lock(mailbox.Lock);
  if (mailbox.IsOpen) mailbox.Posted.push_back(std::move(work));
}

void MainThread::Open() { TheMailbox().Empty(true); }

void MainThread::Close() { TheMailbox().Empty(false); }

void MainThread::SetHeld(bool isHeld) { TheMailbox().IsHeld = isHeld; }

bool MainThread::IsHeld() { return TheMailbox().IsHeld; }

Work MainThread::TakePosted() { return IsHeld() ? Work() : TheMailbox().Empty(true); }

}  // namespace engine
