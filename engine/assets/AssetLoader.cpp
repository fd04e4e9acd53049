#include "engine/assets/AssetLoader.h"

#include "engine/assets/CatalogFile.h"
#include "engine/assets/ReadAhead.h"
#include "engine/base/Log.h"
#include "engine/tasks/Waits.h"

namespace engine {

void AssetHandle::Dispose() {
  _isValid = false;
  _asset = nullptr;
}

void AssetHandle::Load() {
  try {
    if (_isValid) _asset = The<Assets>().Load(*_target, _key);
  } catch (...) {
    _end.Fail(std::current_exception());
    return;
  }
  TellProgress(1);
  _end.Complete();
}

void AssetHandle::TellProgress(float share) {
  _share = std::max(_share, share);
  if (_progress && _isValid) LogFailures([this] { _progress(_share); });
}

AssetLoader::AssetLoader() {
  The<FrameLoop>().Always(FramePhase::Waits, [this] { LoadSome(); });
}

Ref<AssetHandle> AssetLoader::Load(const Target& target, std::string key, std::function<void(float)> progress) {
  auto handle = New<AssetHandle>();
  handle->_target = &target;
  handle->_key = std::move(key);
  handle->_progress = std::move(progress);
  _waiting.push_back(handle);
  return handle;
}

void AssetLoader::LoadSome() {
  for (size_t i = 0; i < _waiting.size(); ++i) _waiting[i]->TellProgress(0);
  using Clock = std::chrono::steady_clock;
  auto start = Clock::now(), last = start;
  // For one more that takes as long as the last.
  auto hasTime = [&] {
    auto before = std::exchange(last, Clock::now());
    return std::chrono::duration<double>((last - start) + (last - before)).count() < TimePerFrame;
  };
  // Whoever waited for one may go on with the next.
  do {
    if (_waiting.empty()) return;
    auto next = std::move(_waiting.front());
    _waiting.pop_front();
    if (auto download = next->IsValid() ? The<Catalogs>().Fetch(next->_key) : std::nullopt) {
      LoadAfter(*std::move(download), next);
    } else {
      next->Load();
    }
  } while (hasTime());
}

Task<> AssetLoader::LoadAfter(AssetDownload download, Ref<AssetHandle> handle) {
  constexpr float shareOfDownload = 0.9f;
  while (!download.End.IsDone()) {
    co_await DelayFrames(1);
    handle->TellProgress(download.Progress() * shareOfDownload);
  }
  try {
    download.End.Result();
  } catch (...) {
    if (handle->IsValid()) handle->_end.Fail(std::current_exception());
  }
  if (handle->_end.IsDone()) co_return;

  std::vector<ReadAhead::Reading> readings;
  for (auto& file : download.Files) readings.push_back(The<ReadAhead>().Begin(file->Place()));
  auto isDone = [](auto& reading) { return !reading || reading->IsDone(); };
  // They get a frame in any case: whether one is read within this one is up to the threads, and a run shouldn't be.
  do co_await DelayFrames(1);
  while (!std::ranges::all_of(readings, isDone));
  _waiting.push_back(handle);
  // They are held until it has had its turn.
  while (!handle->_end.IsDone()) co_await DelayFrames(1);
}

}  // namespace engine
